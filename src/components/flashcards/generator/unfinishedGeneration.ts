import type { GeneratedFlashcard } from '@veltrana/shared/flashcards/generated';
import { useEffect, useLayoutEffect } from 'react';

import { askToConfirm, discardQuestion } from '@/lib/askToConfirm';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { onForgetUnsavedText } from '@/lib/userData';
import {
  type FlashcardAiGeneratorDialogState,
  useAiFlashcardGeneratorStore,
} from '@/stores/flashcards/aiFlashcardGenerator.store';

/** Where the text for the AI and its cards wait for their user: beside a content, or for all pages of the flashcards. */
export function placesOfGeneration(contentPieceId: string | null) {
  const whole = `generation:${contentPieceId ?? 'all'}`;
  return { whole, text: `${whole}/text`, cards: `${whole}/cards` };
}

/** What the AI is writing, by the place of its cards. */
export const cardsUnderWay = new Map<string, Promise<readonly GeneratedFlashcard[]>>();
onForgetUnsavedText(() => cardsUnderWay.clear());

type OpenGenerator = Extract<FlashcardAiGeneratorDialogState, { state: 'open' }>;

/** Cards that nobody has saved yet outlive the generator. */
export function useKeptCards(place: string, dialogState: FlashcardAiGeneratorDialogState) {
  useLayoutEffect(() => {
    const kept = unsavedTexts.read<OpenGenerator>(place);
    if (!kept) return;
    const { dialogState: opened } = useAiFlashcardGeneratorStore.getState();
    const setId = opened.state === 'open' && opened.preSelectedSet?.id;
    // Whoever comes from another set by now wants the cards there.
    const isForOtherSet = setId && setId !== kept.preSelectedSet?.id;
    useAiFlashcardGeneratorStore.setState({
      dialogState: isForOtherSet ? { ...opened, generatedCards: kept.generatedCards } : kept,
    });
  }, [place]);

  useEffect(() => {
    if (dialogState.state === 'closed') return;
    const hasUnsaved = dialogState.generatedCards.some((card) => !card.isSaved);
    unsavedTexts.keep(place, () => (hasUnsaved ? dialogState : undefined));
  }, [dialogState, place]);
}

function isUnfinished(contentPieceId: string) {
  const { cards, text } = placesOfGeneration(contentPieceId);
  return cardsUnderWay.has(cards) || [cards, text].some((place) => unsavedTexts.read(place) !== undefined);
}

/** For whoever comes back from a look at something else, which closes the generator beside a content. */
export function reopenGenerator(contentPieceId: string) {
  const { dialogState, openDialog } = useAiFlashcardGeneratorStore.getState();
  if (dialogState.state === 'closed' && isUnfinished(contentPieceId)) openDialog();
}

export async function giveUpGeneration(contentPieceId: string) {
  if (isUnfinished(contentPieceId) && !(await askToConfirm(DISCARD_QUESTION))) return;
  dropGeneration(contentPieceId);
  useAiFlashcardGeneratorStore.getState().closeDialog();
}

export function dropGeneration(contentPieceId: string | null) {
  const { cards, whole } = placesOfGeneration(contentPieceId);
  unsavedTexts.drop(whole);
  cardsUnderWay.delete(cards);
}

const DISCARD_QUESTION = discardQuestion(
  'Dein Text und die Karten, die noch nicht gespeichert sind, gehen verloren.',
);
