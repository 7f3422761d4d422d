import type { FlashcardUpsertInput } from '@veltrana/shared/flashcards/inputs';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { UseFormReturn } from 'react-hook-form';

import {
  type FlashcardFormValues,
  hasTypeContent,
  toComparableFormSnapshot,
} from '@/lib/flashcards/cardForm';
import { getIds } from '@/lib/flashcards/selection';
import type { FlashcardEditorCard } from '@/stores/flashcards/flashcardEditor.store';

type CardForm = UseFormReturn<FlashcardFormValues, unknown, FlashcardUpsertInput>;

/** What a form holds that its card, as opened, did not. */
export function useCardChanges({ getValues, subscribe }: CardForm, opened: FlashcardEditorCard) {
  const original = useMemo(() => snapshotOf(opened), [opened]);
  const readState = () => {
    const values = getValues();
    return {
      hasTypeContent: hasTypeContent(values.content),
      isDirty: toComparableFormSnapshot(values) !== original,
    };
  };
  const [state, setState] = useState(readState);
  const compare = useEffectEvent(() => {
    const next = readState();
    setState((last) =>
      last.isDirty === next.isDirty && last.hasTypeContent === next.hasTypeContent ? last : next,
    );
  });
  useEffect(() => {
    // Once for all that a key changes, and after the letter is there to be seen.
    let timer: ReturnType<typeof setTimeout> | undefined;
    const compareSoon = () => {
      clearTimeout(timer);
      timer = setTimeout(() => compare());
    };
    const unsubscribe = subscribe({ formState: { values: true }, callback: compareSoon });
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [subscribe]);

  return {
    ...state,
    /** Whether that is a newer state of the card, and nothing written here would be lost with the older one. */
    isOutdatedBy: (card: FlashcardEditorCard) => !readState().isDirty && snapshotOf(card) !== original,
  };
}

export function toWrittenValues(card: FlashcardEditorCard) {
  const { sets, tags, tempId: _tempId, ...values } = card;
  return { ...values, setIds: getIds(sets), tagIds: getIds(tags) };
}

const snapshotOf = (card: FlashcardEditorCard) => toComparableFormSnapshot(toWrittenValues(card));
