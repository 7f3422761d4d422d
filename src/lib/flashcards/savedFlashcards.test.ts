import { expect, test } from 'vitest';

import { findCardsToRefreshAfterSave } from './savedFlashcards';

test('a changed cloze text changes the cards of all its gaps, each once', () => {
  const queue = [
    ['a', 'text'],
    ['b', null],
    ['c', 'text'],
    ['a', 'text'],
  ].map(([id, clozeDeletionCardId]) => ({
    fullCard: { id: id!, clozeDeletionCardId: clozeDeletionCardId! },
  }));
  expect(findCardsToRefreshAfterSave('text', queue, 'a')).toEqual(['a', 'c']);
  expect(findCardsToRefreshAfterSave(undefined, queue, 'b')).toEqual(['b']);
  expect(findCardsToRefreshAfterSave(undefined, queue, undefined)).toEqual([]);
});
