import { createUserStore } from '../userStore';

type ShownFile = { fileKey: string; fileName: string; mimeType: string };

type FileViewer = Partial<ShownFile> & {
  isOpen: boolean;
  actions: {
    openFileViewer: (file: ShownFile) => void;
    /** The file stays until the next one, so that it is still there while the dialog closes. */
    closeFileViewer: () => void;
  };
};

/** The file of the personal space that somebody looks at. */
export const useFileViewerStore = createUserStore<FileViewer>((set) => ({
  isOpen: false,
  actions: {
    openFileViewer: ({ fileKey, fileName, mimeType }) => set({ fileKey, fileName, mimeType, isOpen: true }),
    closeFileViewer: () => set({ isOpen: false }),
  },
}));
