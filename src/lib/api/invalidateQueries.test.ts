/*
 * Fills the shared query cache with one entry per kind of key, runs a named invalidation and
 * compares which entries are marked as outdated. Entries that a row does not list must stay fresh,
 * so matching too much fails as well as matching too little.
 */
import { beforeEach, expect, test } from 'vitest';

import { api, queryClient } from '.';
import { invalidateQueries } from './invalidateQueries';

const cached = {
  'progress of case a': api.casesProgress.getCaseProgress.queryKey({ caseId: 'a' }),
  'progress of case b': api.casesProgress.getCaseProgress.queryKey({ caseId: 'b' }),
  planner: api.lernplaner.getAll.queryKey(),
  'system messages, paged': api.systemMessages.getSystemMessages.infiniteQueryKey(),
  'cases found': ['searchResults', 'case', 'Anspruch'],
  'articles found': ['searchResults', 'article', 'Anspruch'],
};

beforeEach(() => {
  queryClient.clear();
  // Nothing observes these entries, so an invalidation only marks them and sends no request.
  for (const key of Object.values(cached)) queryClient.setQueryData(key, 'fresh');
});

// The expected names must stand in the order of `cached`, because the comparison below keeps that
// order.
test.each<[string, () => Promise<void>, (keyof typeof cached)[]]>([
  [
    'a procedure',
    () => invalidateQueries.invalidateCaseProgress(),
    ['progress of case a', 'progress of case b'],
  ],
  [
    'a procedure with one input',
    () => invalidateQueries.invalidateCaseProgress({ caseId: 'a' }),
    ['progress of case a'],
  ],
  [
    'what depends on access to content',
    () => invalidateQueries.invalidateContentAccess(),
    ['planner', 'system messages, paged'],
  ],
  ['searches', () => invalidateQueries.invalidateSearchResults(), ['cases found', 'articles found']],
  ['searches of one kind', () => invalidateQueries.invalidateSearchResults('case'), ['cases found']],
  [
    'everything',
    () => invalidateQueries.invalidateEverything(),
    Object.keys(cached) as (keyof typeof cached)[],
  ],
])('%s', async (_what, invalidate, outdated) => {
  await invalidate();

  const names = Object.entries(cached).filter(([, key]) => queryClient.getQueryState(key)?.isInvalidated);
  expect(names.map(([name]) => name)).toEqual(outdated);
});
