import type { ForumAudience, ForumQuestion } from '@veltrana/shared/forum/records';

import { createUserStore } from './userStore';

/** What a new question starts with. */
export type AskQuestionPreset = { audience: ForumAudience; legalFieldId?: string };

export type AskQuestionRequest =
  | { mode: 'create'; preset: AskQuestionPreset }
  | { mode: 'edit'; question: ForumQuestion };

type AskQuestionDialog = {
  isOpen: boolean;
  /** Stays after closing, while the dialog fades. */
  request: AskQuestionRequest | null;
  /** Every opening counts, so that each starts a fresh form. */
  session: number;
  actions: {
    /** Without an opener, the focus returns to where it is now. */
    openDialog: (request: AskQuestionRequest, opener?: HTMLElement | null) => void;
    closeDialog: () => void;
  };
};

/** Gets the focus back when the dialog has closed. */
let opener: HTMLElement | null = null;

/** The dialog in which people ask a question or change one. */
export const useAskQuestionDialogStore = createUserStore<AskQuestionDialog>((set) => ({
  isOpen: false,
  request: null,
  session: 0,
  actions: {
    openDialog: (request, openedBy) => {
      opener = openedBy ?? focusedElement();
      set(({ session }) => ({ isOpen: true, request, session: session + 1 }));
    },
    closeDialog: () => set({ isOpen: false }),
  },
}));

/** Once for each opening. @public */
export function takeAskQuestionOpener() {
  const taken = opener;
  opener = null;
  return taken;
}

function focusedElement() {
  const { activeElement } = document;
  return activeElement instanceof HTMLElement && activeElement !== document.body ? activeElement : null;
}
