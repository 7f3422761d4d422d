import { expect, test } from 'vitest';

import { useFlashcardsSidebarStore } from './flashcardsSidebar.store';

const SETS = new Map([
  ['zivilrecht', { path: [] }],
  ['bgb-at', { path: [{ id: 'zivilrecht' }] }],
  ['anfechtung', { path: [{ id: 'zivilrecht' }, { id: 'bgb-at' }] }],
]);

test('the tree opens down to the set of the page, and what is closed then stays so until the next visit', () => {
  const { setExpandedIds, updateExpansionForRoute } = useFlashcardsSidebarStore.getState();
  const opened = () => [...useFlashcardsSidebarStore.getState().expandedIds];

  updateExpansionForRoute('/flashcards/sets/anfechtung', new Map()); // the tree is still on its way
  updateExpansionForRoute('/flashcards/sets/anfechtung', SETS);
  expect(opened()).toEqual(['zivilrecht', 'bgb-at']);

  setExpandedIds([]);
  updateExpansionForRoute('/flashcards/sets/anfechtung', new Map(SETS)); // fetched anew
  expect(opened()).toEqual([]);

  updateExpansionForRoute('/flashcards/my-sets', SETS);
  updateExpansionForRoute('/flashcards/sets/anfechtung', SETS);
  expect(opened()).toEqual(['zivilrecht', 'bgb-at']);
});
