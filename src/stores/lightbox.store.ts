import { createUserStore } from './userStore';

export type LightboxImage = {
  url: string;
  alt: string;
  width?: number | null;
  height?: number | null;
};

type LightboxState = {
  /** The last image stays in place while the lightbox fades out. */
  modalState: { isOpened: true; image: LightboxImage } | { isOpened: false; lastImage?: LightboxImage };
  openModal: (image: LightboxImage) => void;
  closeModal: () => void;
};

/** The picture that is enlarged over the whole window. Any part of the page may open one. */
export const useLightboxStore = createUserStore<LightboxState>((set) => ({
  modalState: { isOpened: false },
  openModal: (image) => set({ modalState: { isOpened: true, image } }),
  closeModal: () =>
    set(({ modalState }) => ({
      modalState: { isOpened: false, lastImage: modalState.isOpened ? modalState.image : undefined },
    })),
}));
