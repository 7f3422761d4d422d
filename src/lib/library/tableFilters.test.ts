/*
 * Tests the filter of the library tables in three steps: whether a content matches, which values
 * can still be chosen and which choices are pruned, and how filters stored by the old table are
 * converted. The helpers complete partial contents and filters, so each case shows only the fields
 * it is about.
 */
import { describe, expect, test } from 'vitest';

import type { LibraryItem } from './catalog';
import {
  convertLegacyLibraryFilters,
  EMPTY_LIBRARY_FILTER,
  facetOptions,
  type LibraryTableFilter,
  matchesLibraryFilter,
  pruneLibraryFilters,
  sortFacetLabels,
} from './tableFilters';

/**
 * Has no legal area by default, which the case about a missing one relies on.
 */
const item = (fields: Partial<LibraryItem>) =>
  ({ kind: 'case', status: 'open', tags: [], topicIds: [], seen: false, ...fields }) as LibraryItem;
/**
 * Starts from the empty filter, in which no facet narrows anything.
 */
const filter = (fields: Partial<LibraryTableFilter>) => ({ ...EMPTY_LIBRARY_FILTER, ...fields });

describe('matching', () => {
  const readArticle = item({ kind: 'article', status: 'completed', seen: true });
  const openCase = item({ topicIds: ['besitz', 'eigentum'], mainCategorySlug: 'zivilrecht' });

  // Within a facet one matching value is enough, while the facets among each other must all match.
  // A facet that doesn't apply to a kind is passed over: a case matches although `read` is chosen,
  // and an article although `status` is.
  test.each([
    ['one of several values is enough', openCase, { topic: ['hypothek', 'eigentum'] }, true],
    ['all facets must agree', openCase, { topic: ['besitz'], area: ['strafrecht'] }, false],
    ['the kind decides', openCase, { kind: 'article' }, false],
    ['cases are neither read nor unread', openCase, { read: ['read'], seen: ['seen'] }, true],
    ['articles have no status', readArticle, { status: ['open'] }, true],
    ['an article is read', readArticle, { read: ['unread'] }, false],
    ['an article is seen', readArticle, { seen: ['not-seen'] }, false],
    ['no legal area is none of those chosen', openCase, { subArea: ['sachenrecht'] }, false],
  ] as const)('%s', (_, content, fields, isShown) => {
    expect(matchesLibraryFilter(content, filter(fields as Partial<LibraryTableFilter>))).toBe(isShown);
  });
});

describe('options', () => {
  // Two contents share `bgb-at` but differ in kind and topic. The tests below need this to tell
  // facets checked one by one from facets checked together.
  const items = [
    item({ kind: 'article', legalAreaId: 'bgb-at', topicIds: ['anfechtung'], tags: ['Irrtum'] }),
    item({ kind: 'case', legalAreaId: 'bgb-at', topicIds: ['vertretung'], tags: ['Vollmacht'] }),
    item({ kind: 'case', legalAreaId: 'stgb', topicIds: ['diebstahl'], tags: ['Gewahrsam'] }),
  ];

  test('a value stays as long as kind and topic, each alone, leave something with it', () => {
    // The kind alone leaves `bgb-at` and `stgb`, the topic alone leaves `bgb-at`, and both have
    // `bgb-at` in common. No single content is a case about `anfechtung`, so a joint check would
    // give an empty set.
    expect(facetOptions(items, filter({ kind: 'case', topic: ['anfechtung'] }), 'subArea')).toEqual(
      new Set(['bgb-at']),
    );
  });

  test('all tags are always on offer', () => {
    const narrow = filter({ kind: 'article', topic: ['anfechtung'] });
    // The spread into an array also checks the order, which follows the items. Comparing sets
    // would ignore it.
    expect([...facetOptions(items, narrow, 'tag')]).toEqual(['Irrtum', 'Vollmacht', 'Gewahrsam']);
  });

  test('what excludes each other goes, and what only that had excluded stays', () => {
    // `stgb` has no content about `anfechtung`, so each of the two rules out the other and both
    // go. `Irrtum` belongs to the article in `bgb-at`, which only `stgb` had excluded, and stays.
    // No content has the tag `gelöscht`, so it goes, too.
    const pruned = pruneLibraryFilters(
      items,
      filter({ subArea: ['stgb'], topic: ['anfechtung'], tag: ['Irrtum', 'gelöscht'] }),
    );
    expect(pruned).toEqual(filter({ tag: ['Irrtum'] }));
  });

  test('a filter that can match stays the same object', () => {
    const possible = filter({ subArea: ['stgb'], status: ['open'] });
    // `toBe` compares the reference, so callers can tell by identity that nothing was pruned.
    expect(pruneLibraryFilters(items, possible)).toBe(possible);
  });

  test('paragraphs stand below the words', () => {
    // A plain comparison of character codes would put "Übereignung" after the paragraphs, since
    // "§" has a lower code than "Ü".
    const labels = ['§ 985 BGB', 'Übereignung', '§ 433 BGB', 'Besitz'].map((label) => ({ label }));
    expect(labels.sort(sortFacetLabels).map(({ label }) => label)).toEqual([
      'Besitz',
      'Übereignung',
      '§ 433 BGB',
      '§ 985 BGB',
    ]);
  });
});

describe('filters of the old table', () => {
  // Builds the stored text in the old shape. The label is the value in quotation marks, so an
  // expectation shows which of the two was taken.
  const stored = (entries: Record<string, readonly (string | number)[]>) =>
    JSON.stringify({
      state: Object.entries(entries).map(([key, options]) => ({
        key,
        filterOptions: options.map((value) => ({ value, label: `„${value}“` })),
      })),
    });

  // Numbers become strings, as 12 does in the second case, and tags are taken by label where other
  // facets use the value. A main category adds a table of its own, `area:strafrecht`, which gets
  // the same choices as `all`.
  test.each([
    ['one kind', { __typename: ['Article'] }, { all: { kind: 'article' } }],
    [
      'both kinds are no choice',
      { __typename: ['Article', 'Case'], topic: [12] },
      { all: { topic: ['12'] } },
    ],
    ['tags go by their names', { tags: ['a1'] }, { all: { tag: ['„a1“'] } }],
    [
      'unknown states are dropped',
      {
        progressStateFilterable: ['open', 'lost'],
        hasReadFilterable: ['read'],
        wasSeenFilterable: ['maybe'],
      },
      { all: { status: ['open'], read: ['read'] } },
    ],
    [
      'a main category has a table of its own now',
      { mainCategory: ['Strafrecht'], legalArea: ['at'] },
      { all: { subArea: ['at'] }, 'area:strafrecht': { subArea: ['at'] } },
    ],
  ])('%s', (_, entries, tables) => {
    // The cases name only the fields that differ, so each expected table is completed to a whole
    // filter before comparing.
    const expected = Object.entries(tables).map(([key, fields]) => [key, filter(fields as object)]);
    expect(convertLegacyLibraryFilters(stored(entries))).toEqual(Object.fromEntries(expected));
  });

  // A main category alone gives nothing, because it only says for which table the other choices
  // hold. Text that can't be parsed or has another shape gives null instead of throwing.
  test.each([
    ['nothing chosen', stored({ topic: [], mainCategory: ['Strafrecht'] })],
    ['torn text', '{"state":['],
    ['another shape', '{"state":{}}'],
  ])('%s gives nothing', (_, text) => {
    expect(convertLegacyLibraryFilters(text)).toBeNull();
  });
});
