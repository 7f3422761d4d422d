/*
 * Checks which facets a table offers for given contents and what is left of a stored filter. Each
 * test goes through `applyStoredFilter`, so offering, pruning and the narrowing of options are
 * tested together.
 */
import { expect, test } from 'vitest';

import type { LibraryItem } from './catalog';
import { applyStoredFilter } from './tableFacets';
import { EMPTY_LIBRARY_FILTER, type LibraryTableFilter } from './tableFilters';

/**
 * The cast lets a test leave out fields that the filters don't read.
 */
const item = (fields: Partial<LibraryItem>) =>
  ({ kind: 'case', status: 'open', tags: [], topicIds: [], legalAreaId: 'bgb', ...fields }) as LibraryItem;

const lawCase = item({ topicIds: ['besitz'] });
const article = item({ kind: 'article', topicIds: ['eigentum'], tags: ['§ 985 BGB', 'Vindikation'] });
const topics = [
  { id: 'eigentum', name: 'Eigentum' },
  { id: 'besitz', name: 'Besitz' },
  { id: 'besitz', name: 'Besitz' }, // of a second legal area
  { id: 'leer', name: 'Noch leer' },
];

/**
 * With a single legal area the `subArea` facet is not offered, since it takes at least two places.
 */
const apply = (items: LibraryItem[], stored: Partial<LibraryTableFilter> = {}) =>
  applyStoredFilter(
    items,
    { ...EMPTY_LIBRARY_FILTER, ...stored },
    { topics, subAreas: [{ id: 'bgb', name: 'BGB' }] },
  );

test.each([
  ['all of them', [lawCase, article], {}, ['topic', 'tag', 'status', 'read', 'seen']],
  ['cases only', [lawCase], {}, ['topic', 'status']],
  ['articles only', [article], {}, ['topic', 'tag', 'read', 'seen']],
  ['articles among others', [lawCase, article], { kind: 'article' }, ['topic', 'tag', 'read', 'seen']],
] as const)('%s: the facets tell these contents apart', (_, items, stored, keys) => {
  // The topics come from the sources and not from the items, so the topic facet appears in each
  // case. Tags need an item that has some, and the last case drops `status` because the chosen
  // kind leaves only articles.
  expect(apply([...items], stored).facets.map(({ key }) => key)).toEqual(keys);
});

// "Besitz" is given twice under one id and comes out once. "Noch leer" is missing because no item
// has that topic.
test('a facet offers what its contents have, once each, words before paragraphs', () => {
  const [topic, tag] = apply([lawCase, article]).facets;
  expect(topic!.options.map(({ label }) => label)).toEqual(['Besitz', 'Eigentum']);
  expect(tag!.options.map(({ label }) => label)).toEqual(['Vindikation', '§ 985 BGB']);
});

// Of `leer` and `besitz` only the second is found among the items, so the choice shrinks to it
// rather than being dropped.
test.each([
  ['a kind that is not here', { kind: 'recentRuling' }, {}],
  ['a facet that is not offered', { subArea: ['bgb'] }, {}],
  ['a value that nothing has', { topic: ['leer', 'besitz'] }, { topic: ['besitz'] }],
  ['a read mark among cases', { kind: 'case', read: ['read'] }, { kind: 'case' }],
] as const)('%s narrows nothing', (_, stored, remaining) => {
  const { filter } = apply([lawCase, article], stored as Partial<LibraryTableFilter>);
  expect(filter).toEqual({ ...EMPTY_LIBRARY_FILTER, ...remaining });
});
