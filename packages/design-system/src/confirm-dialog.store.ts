import type { ComponentType, ReactNode } from 'react';
import { create } from 'zustand';

import { returnFocus } from './focus-return';

export type ConfirmDialogRequest = {
  title: ReactNode;
  description: ReactNode;
  confirmButton: {
    title: string;
    /** While a returned promise is pending, the question stays and takes no other answer. */
    onConfirm: () => unknown;
    /** `danger` for what cannot be undone. */
    variant?: 'brand' | 'danger' | 'primary';
    icon?: ComponentType;
  };
  cancelButton?: { title?: string; onCancel?: () => void };
  /** Focused again when the question is left without a confirmation. */
  returnFocusTo?: HTMLElement | null;
};

type ConfirmDialogStore = {
  dialogState: { state: 'closed' } | ({ state: 'open' } & Omit<ConfirmDialogRequest, 'returnFocusTo'>);
  actions: {
    openDialog: (request: ConfirmDialogRequest) => void;
    closeDialog: (options?: { isConfirmed?: boolean }) => void;
  };
};

// Beside the store: nothing on the screen depends on it.
let elementToRefocus: HTMLElement | null = null;

/** The app's one open question to the user, asked from anywhere, also from outside components. */
export const useConfirmDialogStore = create<ConfirmDialogStore>((set) => ({
  dialogState: { state: 'closed' },
  actions: {
    openDialog: ({ returnFocusTo, ...request }) => {
      elementToRefocus = returnFocusTo ?? null;
      set({ dialogState: { state: 'open', ...request } });
    },
    closeDialog: ({ isConfirmed = false } = {}) => {
      if (isConfirmed) elementToRefocus = null;
      set({ dialogState: { state: 'closed' } });
    },
  },
}));

export const useConfirmDialogState = () => useConfirmDialogStore((store) => store.dialogState);
export const useConfirmDialogActions = () => useConfirmDialogStore((store) => store.actions);

/** Without an element to go back to, the focus is left to the closing dialog. */
export function restoreConfirmDialogFocus(event: Event) {
  const element = elementToRefocus;
  elementToRefocus = null;
  returnFocus(event, element);
}
