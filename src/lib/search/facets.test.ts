/*
 * Checks which queries the menus need, how their answers are merged and what the menus then offer.
 * Queries are written as one line each, so that index, text, filter and facets are compared
 * together. The answers further down are matched to their queries by position.
 */
import { SEARCH_TAB_INDEXES } from '@veltrana/shared/search/indexes';
import { expect, test } from 'vitest';

import { buildFacetOptions, buildFacetQueries, mergeFacetDistributions } from './facets';
import { NO_SEARCH_FILTERS } from './filters';

const none = NO_SEARCH_FILTERS;
/**
 * Without a filter two blanks stand before the arrow, as the empty filter still has its place.
 */
const asked = (filters: typeof none, tab: keyof typeof SEARCH_TAB_INDEXES) =>
  buildFacetQueries(filters, SEARCH_TAB_INDEXES[tab], ['civil', 'criminal'], 'Raub').map(
    ({ query: { facets, filter, indexUid, q } }) => `${indexUid} "${q}" ${filter} → ${facets.join(', ')}`,
  );

// Two indexes times two main categories make the four queries at the end. Their text is empty
// because they ask about the catalogue.
test('every index tells all its categories at once, and articles and cases where legal areas belong', () => {
  const content = 'mainCategory.id, legalArea.id, topic.id';
  expect(asked(none, 'all')).toEqual([
    `articles "Raub"  → ${content}`,
    `cases "Raub"  → ${content}`,
    'definitions "Raub"  → mainCategory.id, legalArea.id',
    'forum-questions "Raub"  → legalFields.id, subfields.id, topics.id',
    ...['articles', 'cases'].flatMap((index) =>
      ['civil', 'criminal'].map((id) => `${index} "" (mainCategory.id = '${id}') → legalArea.id`),
    ),
  ]);
});

// The main category menu is asked without the selection and the other two with it, hence two
// queries. With exactly one main category selected, no parents are asked for.
test('the selection of a menu narrows the other menus, not its own', () => {
  expect(asked({ ...none, mainCategory: ['civil'] }, 'cases')).toEqual([
    'cases "Raub"  → mainCategory.id',
    `cases "Raub" (mainCategory.id = 'civil') → legalArea.id, topic.id`,
  ]);
});

test.each([
  ['flashcards have no categories', none, 'flashcards'],
  ['definitions have no topics', { ...none, topic: ['t'] }, 'definitions'],
] as const)('nothing is asked where %s', (_why, filters, tab) => {
  // The rows are constant, which makes their topic list readonly; the copy fits the filters' type.
  expect(asked({ ...filters, topic: [...filters.topic] }, tab)).toEqual([]);
});

const categories = {
  allLegalFields: [
    { id: 'criminal', name: 'Strafrecht' },
    { id: 'civil', name: 'Zivilrecht' },
  ],
  allSubFields: [
    { id: 'torts', name: 'Deliktsrecht' },
    { id: 'theft', name: 'Ärgernisse' },
    { id: 'gone', name: 'Seerecht' },
  ],
  allTopics: [],
};
/**
 * Five groups: the hits in cases, then civil and criminal for articles, then both for cases. The
 * answers below follow this order.
 */
const groups = buildFacetQueries(none, ['cases'], ['civil', 'criminal'], '');
const found = mergeFacetDistributions(groups, [
  {
    facetDistribution: {
      'mainCategory.id': { civil: 2, criminal: 0 },
      'legalArea.id': { torts: 1, theft: 1 },
    },
  },
  { facetDistribution: { 'legalArea.id': { torts: 4 } } },
  {}, // refused
  { facetDistribution: { 'legalArea.id': { torts: 1 } } },
  { facetDistribution: { 'legalArea.id': { theft: 1 } } },
]);
const labels = (filters: typeof none, distribution?: typeof found) =>
  buildFacetOptions(categories, filters, distribution).legalArea.map(({ label }) => label);

test('menus offer what occurs or is selected, legal areas beside their main categories', () => {
  // Criminal has a count of 0 and is not offered.
  expect(buildFacetOptions(categories, none, found).mainCategory).toEqual([
    { label: 'Zivilrecht', value: 'civil' },
  ]);
  // Theft keeps its parent although articles refused to answer, since cases named it too. Torts
  // has civil from both indexes but shows it once.
  expect(labels(none, found)).toEqual(['Ärgernisse (Strafrecht)', 'Deliktsrecht (Zivilrecht)']);
  // The selected area is offered without a hit. With one main category selected the labels carry
  // no parents.
  expect(labels({ ...none, mainCategory: ['civil'], legalArea: ['gone'] }, found)).toEqual([
    'Ärgernisse',
    'Deliktsrecht',
    'Seerecht',
  ]);
});

test('without an answer menus offer everything', () => {
  // The order of the catalogue is kept here.
  expect(labels(none)).toEqual(['Deliktsrecht', 'Ärgernisse', 'Seerecht']);
});
