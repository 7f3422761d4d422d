import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { useEffect, useMemo, useRef, useState } from 'react';

import { showErrorToast } from '@/lib/errorHandling/toast';

export type CardPages = {
  currentFlashcardsForReview: FlashcardOverviewItem[];
  fetchNextPage: () => Promise<{ error: unknown }>;
  hasNextPage?: boolean;
  isFetchingNextPage: boolean;
};

export type Walk = ReturnType<typeof useWalk>;

const CARDS_AHEAD = 3;

/** The way through the cards: each keeps its place on it, even when the list is sorted anew or a card disappears. */
export function useWalk({
  currentFlashcardsForReview: cards,
  fetchNextPage,
  hasNextPage = false,
  isFetchingNextPage,
}: CardPages) {
  const [walk, setWalk] = useState({ cards, order: extendOrder([], cards) });
  if (walk.cards !== cards) setWalk({ cards, order: extendOrder(walk.order, cards) });
  const { order } = walk;
  const cardsById = useMemo(() => new Map(cards.map((card) => [card.id, card])), [cards]);

  const [position, setPosition] = useState(0);
  const isLastKnown = position >= order.length - 1;

  const canLoadMore = hasNextPage && !isFetchingNextPage;
  const isNearEnd = position >= order.length - 1 - CARDS_AHEAD;
  const askedAt = useRef<number>(undefined); // with how many cards
  useEffect(() => {
    const isFirst = askedAt.current === undefined; // the second page comes at once
    const hasFailed = askedAt.current === cards.length; // the button asks again, or this would never end
    if (!canLoadMore || hasFailed || !(isFirst || isNearEnd)) return;
    askedAt.current = cards.length;
    void fetchNextPage();
  }, [canLoadMore, cards.length, fetchNextPage, isNearEnd]);

  function goNext() {
    if (!isLastKnown) setPosition(position + 1);
    else if (canLoadMore) void loadMore();
  }

  async function loadMore() {
    const { error } = await fetchNextPage();
    if (error) showErrorToast(error, { fallbackTitle: 'Die nächsten Karten konnten nicht geladen werden' });
  }

  return {
    card: cardsById.get(order[position] ?? ''),
    position,
    knownCount: order.length,
    canGoBack: position > 0,
    canGoNext: !isLastKnown || hasNextPage,
    /** The next card is on its way. */
    isWaiting: isLastKnown && isFetchingNextPage,
    goBack: () => setPosition((current) => Math.max(current - 1, 0)),
    goNext,
  };
}

function extendOrder(order: readonly string[], cards: readonly FlashcardOverviewItem[]) {
  return [...new Set([...order, ...cards.map(({ id }) => id)])];
}
