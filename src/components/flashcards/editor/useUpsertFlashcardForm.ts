import type { FlashcardContent, FlashcardType } from '@veltrana/shared/flashcards/content';
import {
  type FlashcardCreatedBy,
  type FlashcardCreationLocation,
  type FlashcardUpsertInput,
  flashcardUpsertInputSchema,
} from '@veltrana/shared/flashcards/inputs';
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
  type FlashcardFormValues,
  prepareFlashcardForSave,
} from '@/lib/flashcards/cardForm';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { getIds } from '@/lib/flashcards/selection';
import {
  type FlashcardEditorState,
  toEditorCard,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';

import { usePicturesOnTheirWay } from './text/picturesOnTheirWay';
import { toWrittenValues, useCardChanges } from './useCardChanges';
import { useUpsertFlashcardMutation, watchEditedCard } from './useUpsertFlashcardMutation';

export type FlashcardUpsertFormApi = ReturnType<typeof useUpsertFlashcardForm>;

type UpsertFlashcardForm = {
  editorState: Exclude<FlashcardEditorState, { state: 'closed' }>;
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
    schema: flashcardUpsertInputSchema,
    place: null,
    // As handed over: a card by the AI brings its texts along, and counts as changed from the start.
    defaultValues: { ...toWrittenValues(flashcard), createdBy, creationLocation },
    mode: 'all',
    delayError: 200,
  });
  const { reset, setValue } = form;
  const { isPending, mutateAsync } = useUpsertFlashcardMutation();
  const isAwaitingPicture = usePicturesOnTheirWay((count) => count > 0);
  const [isFullscreen, setIsFullscreen] = useState(false);

  const { hasTypeContent, isDirty, isOutdatedBy } = useCardChanges(form, originalFlashcard);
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

  // The list that it was opened from may be days old: a text corrected elsewhere must not come back with the next save.
  const { id } = originalFlashcard;
  const takeOver = useEffectEvent((item: FlashcardOverviewItem | null) => {
    const card = item && toEditorCard(item);
    if (card && isOutdatedBy(card)) useFlashcardEditorStore.getState().setEditFlashcardState(card);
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

  // Sets and tags are chosen in the store, where a new set joins them, too.
  const { sets, tags } = flashcard;
  useEffect(() => {
    setValue('setIds', getIds(sets), { shouldValidate: true });
    setValue('tagIds', getIds(tags), { shouldValidate: true });
  }, [sets, setValue, tags]);

  /** What the card held is lost; its sets and tags stay. */
  function handleTypeChange(type: FlashcardType) {
    const { content, setIds, tagIds } = form.getValues();
    if (content.type === type) return;
    reset({
      ...emptyFormValues(type, { contentPieceId, contentPieceType, createdBy, creationLocation }),
      setIds,
      tagIds,
    });
  }

  async function handleSubmit(values: FlashcardUpsertInput, shouldClose: boolean) {
    const isStillOpen = watchEditedCard();
    await mutateAsync(prepareFlashcardForSave(values), { shouldClose, tempId: flashcard.tempId });
    if (!shouldClose && isStillOpen()) useFlashcardEditorStore.getState().beginNextCard(values.content.type);
  }

  /** The editor with what stands in the form by now. */
  function readEditor() {
    const content = form.getValues('content') as FlashcardContent;
    return { ...editorState, flashcard: { ...flashcard, content } };
  }

  return {
    form,
    editorState,
    readEditor,
    isDirty,
    toggleSet,
    toggleTag,
    isFullscreen,
    setIsFullscreen,
    hasTypeContent,
    handleTypeChange,
    handleSubmit,
    handleEditorClose: onRequestClose,
    isSubmitDisabled: !form.formState.isValid || !isDirty || isPending || isAwaitingPicture,
    isUpsertFlashcardInProgress: isPending,
    /** Counts the cards that were written in this form: fields begin anew with each. */
    round,
  };
}
