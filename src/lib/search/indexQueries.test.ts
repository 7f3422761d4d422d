/*
 * Checks which indexes are asked under which filter, and when definitions are weighted. The
 * filters are compared as the finished strings that the search service gets.
 */
import { SEARCH_TAB_INDEXES } from '@veltrana/shared/search/indexes';
import { expect, test } from 'vitest';

import { NO_SEARCH_FILTERS } from './filters';
import { applyFederationWeights, buildIndexQueries } from './indexQueries';

/**
 * Keyed by index, so an index that is left out shows as a missing key. The order of the queries is
 * not compared.
 */
const asked = (filters: Partial<typeof NO_SEARCH_FILTERS>) =>
  Object.fromEntries(
    buildIndexQueries('Raub', { ...NO_SEARCH_FILTERS, ...filters }, SEARCH_TAB_INDEXES.all).map(
      ({ filter, indexUid }) => [indexUid, filter],
    ),
  );

test('without filters every index is asked for everything', () => {
  expect(asked({})).toEqual(Object.fromEntries(SEARCH_TAB_INDEXES.all.map((index) => [index, ''])));
});

// Definitions are missing from both rows, as they have to know every filter that is set and lack
// topics and tags. Forum questions have no tags either, but stay in the second row because they
// know the main category; the tag is dropped from their filter.
test.each([
  [
    'legal areas and a topic',
    { legalArea: ['a1', 'a2'], topic: ['t1'] },
    {
      articles: `(legalArea.id = 'a1' OR legalArea.id = 'a2') AND (topic.id = 't1')`,
      cases: `(legalArea.id = 'a1' OR legalArea.id = 'a2') AND (topic.id = 't1')`,
      'forum-questions': `(subfields.id = 'a1' OR subfields.id = 'a2') AND (topics.id = 't1')`,
    },
  ],
  [
    'a main category and a tag, which definitions do not have',
    { mainCategory: ['m1'], tag: ['g1'] },
    {
      articles: `(mainCategory.id = 'm1') AND (tags.id = 'g1')`,
      cases: `(mainCategory.id = 'm1') AND (tags.id = 'g1')`,
      flashcards: `(tags.id = 'g1')`,
      'forum-questions': `(legalFields.id = 'm1')`,
    },
  ],
])('filters by %s, and leaves out what has none of them', (_what, filters, queries) => {
  expect(asked(filters)).toEqual(queries);
});

test('definitions stand back only where they are mixed with the rest', () => {
  const queries = buildIndexQueries('Raub', NO_SEARCH_FILTERS, ['cases', 'definitions']);
  expect(applyFederationWeights(queries, 'all').map(({ federationOptions }) => federationOptions)).toEqual([
    undefined,
    { weight: 0.85 },
  ]);
  // In their own tab the definitions keep their queries unchanged.
  expect(applyFederationWeights(queries, 'definitions')).toEqual(queries);
});
