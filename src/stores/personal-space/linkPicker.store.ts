import { createUserStore } from '../userStore';

type LinkPicker = {
  /** What can be linked; none while the picker is closed. */
  type: 'article' | 'case' | null;
  open: (type: 'article' | 'case') => void;
  close: () => void;
};

export const useLinkPickerStore = createUserStore<LinkPicker>((set) => ({
  type: null,
  open: (type) => set({ type }),
  close: () => set({ type: null }),
}));
