import { returnFocus } from '@veltrana/design-system/focus-return';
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

export const useAskQuestionDialogOpen = () => useAskQuestionDialogStore((state) => state.isOpen);
export const useAskQuestionDialogRequest = () => useAskQuestionDialogStore((state) => state.request);
export const useAskQuestionDialogSession = () => useAskQuestionDialogStore((state) => state.session);
export const useAskQuestionDialogActions = () => useAskQuestionDialogStore((state) => state.actions);

/** For the desktop menu. Whoever is writing already goes on. */
export function openAskQuestionDialog() {
  const { actions, isOpen } = useAskQuestionDialogStore.getState();
  if (!isOpen) actions.openDialog({ mode: 'create', preset: { audience: 'legal_field' } });
}

/** Once for each opening. */
export function restoreAskQuestionFocus(event: Event) {
  const element = opener;
  opener = null;
  returnFocus(event, element);
}

function focusedElement() {
  const { activeElement } = document;
  return activeElement instanceof HTMLElement && activeElement !== document.body ? activeElement : null;
}
