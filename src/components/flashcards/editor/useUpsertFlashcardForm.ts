import type { FlashcardContent, FlashcardType } from '@veltrana/shared/flashcards/content';
import type { FlashcardCreatedBy, FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';
import type {
  FlashcardOverviewItem,
  FlashcardSetRef,
  FlashcardTagRef,
} from '@veltrana/shared/flashcards/records';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { useDataLossProtection } from '@/hooks/useDataLossProtection';
import { useForm } from '@/hooks/useForm';
import { queryClient } from '@/lib/api';
import {
  emptyFormValues,
  type FlashcardFormOutput,
  flashcardFormSchema,
  type FlashcardFormValues,
  prepareFlashcardForSave,
} from '@/lib/flashcards/cardForm';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { getIds } from '@/lib/flashcards/selection';
import { mayReplaceSaved } from '@/lib/mayReplaceSaved';
import { unsavedTexts } from '@/lib/unsavedTexts';
import {
  type FlashcardEditorCard,
  toEditorCard,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';

import { usePicturesOnTheirWay } from './text/picturesOnTheirWay';
import { type OpenFlashcardEditor, placeOfCard, reopenUnfinishedCard } from './unfinishedCard';
import { useCardChanges } from './useCardChanges';
import { useUpsertFlashcardMutation, watchEditedCard } from './useUpsertFlashcardMutation';

export type FlashcardUpsertFormApi = ReturnType<typeof useUpsertFlashcardForm>;

type UpsertFlashcardForm = {
  editorState: OpenFlashcardEditor;
  contentPieceId: string | null;
  contentPieceType: FlashcardFormValues['contentPieceType'];
  createdBy: FlashcardCreatedBy;
  creationLocation: FlashcardCreationLocation;
  onDirtyStateChange?: (isDirty: boolean) => void;
  onRequestClose: () => void;
  toggleSet: (set: FlashcardSetRef) => void;
  toggleTag: (tag: FlashcardTagRef) => void;
};

/**
 * The form in which one card is written. Whoever shows it places its title, header, fields and footer, and gives each
 * of them what this returns. A key in a field redraws that field alone.
 */
export function useUpsertFlashcardForm({
  editorState,
  onDirtyStateChange,
  onRequestClose,
  toggleSet,
  toggleTag,
  contentPieceId,
  contentPieceType,
  createdBy,
  creationLocation,
}: UpsertFlashcardForm) {
  const { flashcard, originalFlashcard } = editorState;
  const form = useForm({
    schema: flashcardFormSchema,
    place: null, // the whole editor is kept, with what the store has of the card
    // As handed over: a card by the AI brings its texts along, and counts as changed from the start.
    defaultValues: { ...toWrittenValues(flashcard), createdBy, creationLocation },
    mode: 'all',
    delayError: 200,
  });
  const { reset, subscribe } = form;
  const { isPending, mutateAsync } = useUpsertFlashcardMutation();
  const isSaving = isPending || form.formState.isSubmitting; // it looks first whether there is a newer card
  const isAwaitingPicture = usePicturesOnTheirWay((count) => count > 0);
  const [isFullscreen, setIsFullscreen] = useState(false);

  const { hasTypeContent, isDirty, isAsOpened, rememberSent, wasSent } = useCardChanges(form, editorState);
  const readCard = () => ({ ...flashcard, content: form.getValues('content') as FlashcardContent });
  const reportDirtyState = useEffectEvent((dirty: boolean) => onDirtyStateChange?.(dirty));
  useEffect(() => reportDirtyState(isDirty), [isDirty]);
  useEffect(() => () => reportDirtyState(false), []);
  useDataLossProtection(isDirty);

  // ————— Another card in the same form —————

  const [round, setRound] = useState(0);
  const shownCard = useRef(originalFlashcard);
  const showCard = useEffectEvent(() => {
    if (shownCard.current === originalFlashcard) return;
    shownCard.current = originalFlashcard;
    reset({ ...toWrittenValues(flashcard), createdBy, creationLocation });
    setRound((last) => last + 1);
  });
  useLayoutEffect(() => showCard(), [originalFlashcard]);

  const { id } = originalFlashcard;
  useNewerCard(id, (card) => {
    if (isAsOpened(readCard()) && !isAsOpened(card))
      useFlashcardEditorStore.getState().setEditFlashcardState(card);
  });

  // ————— What is written here outlives its form —————

  const place = placeOfCard(editorState, contentPieceId);
  useLayoutEffect(() => reopenUnfinishedCard(place), [place]);

  const keep = useEffectEvent(() => {
    const card = readCard(); // by the time that it is written, the form may hold another one
    unsavedTexts.keep(place, () => (isAsOpened(card) ? undefined : { ...editorState, flashcard: card }));
  });
  const { sets, tags } = flashcard;
  useEffect(() => keep(), [sets, tags]);
  useEffect(() => subscribe({ formState: { values: true }, callback: () => keep() }), [subscribe]);

  /** What the card held is lost; its sets and tags stay. */
  function handleTypeChange(type: FlashcardType) {
    if (form.getValues('content').type === type) return;
    reset(emptyFormValues(type, { contentPieceId, contentPieceType, createdBy, creationLocation }));
  }

  /** False: another device has a newer card, which shall stay. */
  async function handleSubmit(values: FlashcardFormOutput, shouldClose: boolean) {
    const isStillOpen = watchEditedCard();
    rememberSent();
    if (id && !(await mayReplaceCard(id))) return false;
    const card = prepareFlashcardForSave({ ...values, setIds: getIds(sets), tagIds: getIds(tags) });
    await unsavedTexts.send(place, () => mutateAsync(card, { shouldClose, tempId: flashcard.tempId }));
    if (!shouldClose && isStillOpen()) useFlashcardEditorStore.getState().beginNextCard(values.content.type);
    return true;
  }

  const mayReplaceCard = (cardId: string) =>
    mayReplaceSaved(flashcardQueries.card(cardId), {
      isKnown(item) {
        const card = item && toEditorCard(item);
        return !card || isAsOpened(card) || wasSent(card);
      },
      what: 'Die Karteikarte',
    });

  return {
    form,
    editorState,
    isDirty,
    toggleSet,
    toggleTag,
    isFullscreen,
    setIsFullscreen,
    hasTypeContent,
    handleTypeChange,
    handleSubmit,
    handleEditorClose: onRequestClose,
    isSubmitDisabled: !form.formState.isValid || !isDirty || isSaving || isAwaitingPicture,
    isUpsertFlashcardInProgress: isSaving,
    /** Counts the cards that were written in this form: fields begin anew with each. */
    round,
  };
}

/** The list that it was opened from may be days old: a text corrected elsewhere must not come back with the next save. */
function useNewerCard(id: string | undefined, onArrival: (card: FlashcardEditorCard) => void) {
  const takeOver = useEffectEvent((item: FlashcardOverviewItem | null) => {
    const card = item && toEditorCard(item);
    if (card) onArrival(card);
  });
  useEffect(() => {
    if (!id) return undefined;
    let isShown = true;
    queryClient.fetchQuery({ ...flashcardQueries.card(id), staleTime: 0 }).then(
      (item) => isShown && takeOver(item),
      () => {}, // then it is as known
    );
    return () => {
      isShown = false;
    };
  }, [id]);
}

function toWrittenValues(card: FlashcardEditorCard) {
  const { sets: _sets, tags: _tags, tempId: _tempId, ...values } = card;
  return values;
}
