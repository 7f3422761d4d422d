import type { ComponentType, ReactNode } from 'react';
import { create } from 'zustand';

import { runWhenBottomBarReleased } from './bottom-bar-hold';

export type ConfirmDialogRequest = {
  title: ReactNode;
  description: ReactNode;
  confirmButton: {
    title: string;
    onConfirm: () => void;
    /** `danger` for what cannot be undone. */
    variant?: 'danger' | 'primary';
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

/** Takes over from the closing dialog, which would focus what asked: after a confirmation that may be leaving. */
export function restoreConfirmDialogFocus(event: Event) {
  event.preventDefault();
  const element = elementToRefocus;
  elementToRefocus = null;
  if (!element?.isConnected) return;

  runWhenBottomBarReleased(() => {
    const isFocusFree = !document.activeElement || document.activeElement === document.body;
    if (element.isConnected && isFocusFree) element.focus({ preventScroll: true });
  });
}
