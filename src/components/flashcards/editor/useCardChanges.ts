import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { UseFormReturn } from 'react-hook-form';

import {
  type FlashcardFormOutput,
  type FlashcardFormValues,
  hasTypeContent,
  toComparableFormSnapshot,
} from '@/lib/flashcards/cardForm';
import { getIds } from '@/lib/flashcards/selection';
import type { FlashcardEditorCard } from '@/stores/flashcards/flashcardEditor.store';
import { isSameJson } from '@/utils/isSameJson';

type CardForm = Pick<
  UseFormReturn<FlashcardFormValues, unknown, FlashcardFormOutput>,
  'getValues' | 'subscribe'
>;
type EditedCard = { flashcard: FlashcardEditorCard; originalFlashcard: FlashcardEditorCard };

/** What a card holds by now that it did not when it was opened: its texts in the form, its sets and tags in the store. */
export function useCardChanges(
  { getValues, subscribe }: CardForm,
  { flashcard, originalFlashcard }: EditedCard,
) {
  const { sets, tags } = flashcard;
  const original = useMemo(() => snapshotOf(originalFlashcard), [originalFlashcard]);
  const readState = () => {
    const content = getValues('content');
    return {
      hasTypeContent: hasTypeContent(content),
      isRewritten: snapshotOf({ ...originalFlashcard, content }) !== original,
    };
  };
  const [state, setState] = useState(readState);
  const sent = useRef(new Set<string>());
  const compare = useEffectEvent(() => {
    const next = readState();
    setState((last) => (isSameJson(last, next) ? last : next));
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
    hasTypeContent: state.hasTypeContent,
    isDirty: state.isRewritten || snapshotOf({ ...originalFlashcard, sets, tags }) !== original,
    isAsOpened: (card: FlashcardEditorCard) => snapshotOf(card) === original,
    /** Before it is sent: its answer may get lost, and what is saved then is nobody else's. */
    rememberSent: () => void sent.current.add(snapshotOf({ sets, tags, content: getValues('content') })),
    wasSent: (card: FlashcardEditorCard) => sent.current.has(snapshotOf(card)),
  };
}

type ComparedCard = Pick<FlashcardEditorCard, 'sets' | 'tags'> & Pick<FlashcardFormValues, 'content'>;

const snapshotOf = ({ content, sets, tags }: ComparedCard) =>
  toComparableFormSnapshot({ content, setIds: getIds(sets), tagIds: getIds(tags) });
