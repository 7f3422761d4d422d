import type { GeneratedFlashcard } from '@veltrana/shared/flashcards/generated';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';

import { onFlashcardSaved } from '@/lib/flashcards/savedFlashcards';
import { toggleItem } from '@/lib/flashcards/selection';

import { createUserStore } from '../userStore';

/** A card that the AI has written, with what has become of it. */
export type AiGeneratedFlashcard = GeneratedFlashcard & {
  isSaved: boolean;
  /** Absent when the backend didn't say. */
  saved?: SavedCard;
};

type SavedCard = { flashcardId: string; sets: FlashcardSetRef[] };

export type FlashcardAiGeneratorDialogState =
  | { state: 'closed' }
  | {
      state: 'open';
      generatedCards: AiGeneratedFlashcard[];
      preSelectedSet?: FlashcardSetRef;
      /** Where every card goes that is saved from now on. */
      selectedSets: FlashcardSetRef[];
    };

type AiFlashcardGenerator = {
  dialogState: FlashcardAiGeneratorDialogState;
  openDialog: (preSelectedSet?: FlashcardSetRef) => void;
  closeDialog: () => void;
  addGeneratedCards: (cards: readonly GeneratedFlashcard[]) => void;
  removeGeneratedCard: (tempId: string) => void;
  resetCards: () => void;
  markCardAsSaved: (tempId: string, saved?: SavedCard) => void;
  setSavedCardSets: (tempId: string, sets: FlashcardSetRef[]) => void;
  toggleSet: (set: FlashcardSetRef) => void;
};

export const useAiFlashcardGeneratorStore = createUserStore<AiFlashcardGenerator>((set, get) => {
  type Open = Extract<FlashcardAiGeneratorDialogState, { state: 'open' }>;
  function change(update: (open: Open) => Partial<Open>) {
    const { dialogState } = get();
    if (dialogState.state === 'open') set({ dialogState: { ...dialogState, ...update(dialogState) } });
  }
  const changeCard = (tempId: string, update: (card: AiGeneratedFlashcard) => AiGeneratedFlashcard) =>
    change(({ generatedCards }) => ({
      generatedCards: generatedCards.map((card) => (card.tempId === tempId ? update(card) : card)),
    }));

  return {
    dialogState: { state: 'closed' },

    openDialog(preSelectedSet) {
      const selectedSets = preSelectedSet ? [{ id: preSelectedSet.id, name: preSelectedSet.name }] : [];
      set({ dialogState: { state: 'open', generatedCards: [], preSelectedSet, selectedSets } });
    },
    closeDialog: () => set({ dialogState: { state: 'closed' } }),

    addGeneratedCards: (cards) =>
      change(() => ({ generatedCards: cards.map((card) => ({ ...card, isSaved: false })) })),
    removeGeneratedCard: (tempId) =>
      change(({ generatedCards }) => ({
        generatedCards: generatedCards.filter((card) => card.tempId !== tempId),
      })),
    resetCards: () => change(() => ({ generatedCards: [] })),

    markCardAsSaved: (tempId, saved) => changeCard(tempId, (card) => ({ ...card, isSaved: true, saved })),
    setSavedCardSets: (tempId, sets) =>
      changeCard(tempId, (card) => (card.saved ? { ...card, saved: { ...card.saved, sets } } : card)),

    toggleSet: ({ id, name }) =>
      change(({ selectedSets }) => ({ selectedSets: toggleItem(selectedSets, { id, name }) })),
  };
});

// The editor saves some of them, after the user has changed them.
onFlashcardSaved(({ card, tempId }) => {
  if (tempId === undefined) return;
  const saved = card ? { flashcardId: card.id, sets: card.sets } : undefined;
  useAiFlashcardGeneratorStore.getState().markCardAsSaved(tempId, saved);
});
