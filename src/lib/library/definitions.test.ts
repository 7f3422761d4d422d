import { describe, expect, test } from 'vitest';

import type { LibraryCatalog } from './catalog';
import {
  definitionCountFor,
  groupDefinitionsByLetter,
  matchesDefinitionQuery,
  resolveDefinitionsLevel,
} from './definitions';

const catalog = {
  areas: [
    {
      slug: 'zivilrecht',
      name: 'Zivilrecht',
      mainCategoryId: 'zr',
      subAreas: [
        {
          id: 'bgb-at',
          slug: 'bgb-at',
          name: 'BGB AT',
          topics: [{ id: 'agency', slug: 'stellvertretung', name: 'Stellvertretung' }],
        },
        { id: 'property', slug: 'sachenrecht', name: 'Sachenrecht', topics: [] },
      ],
    },
    { slug: 'strafrecht', name: 'Strafrecht', mainCategoryId: null, subAreas: [] },
  ],
} as unknown as LibraryCatalog;

describe('the level of an address', () => {
  test.each([
    ['zivilrecht', undefined, undefined, { scope: 'mainCategory', id: 'zr' }, 'zivilrecht'],
    ['zivilrecht', 'bgb-at', undefined, { scope: 'legalArea', id: 'bgb-at' }, 'zivilrecht/bgb-at'],
    [
      'zivilrecht',
      'bgb-at',
      'stellvertretung',
      { scope: 'topic', id: 'agency', legalAreaId: 'bgb-at' },
      'zivilrecht/bgb-at/stellvertretung',
    ],
  ])('%s, %s, %s', (legalAreaSlug, subAreaSlug, topicSlug, level, nodeId) => {
    const found = resolveDefinitionsLevel(catalog, { legalAreaSlug, subAreaSlug, topicSlug });
    expect(found).toMatchObject({ level, nodeId });
    expect(found?.trail.at(-1)).toEqual({ label: found?.name, nodeId });
  });

  test.each([
    ['a category that the CMS lacks', { legalAreaSlug: 'strafrecht' }],
    [
      'a topic of another legal area',
      { legalAreaSlug: 'zivilrecht', subAreaSlug: 'sachenrecht', topicSlug: 'stellvertretung' },
    ],
  ])('%s has none', (_, slugs) => {
    expect(resolveDefinitionsLevel(catalog, slugs)).toBeNull();
  });
});

test('a count is unknown until the counts are there, then it may be none', () => {
  const topic = { scope: 'topic', id: 'agency', legalAreaId: 'bgb-at' } as const;
  const counts = { mainCategories: {}, legalAreas: {}, topics: { 'bgb-at': { agency: 4 } } };
  expect(definitionCountFor(undefined, topic)).toBeUndefined();
  expect(definitionCountFor(counts, topic)).toBe(4);
  expect(definitionCountFor(counts, { scope: 'legalArea', id: 'bgb-at' })).toBe(0);
  expect(definitionCountFor(counts, null)).toBe(0);
});

test('terms stand from A to Z as in a German dictionary, signs in front left out of account', () => {
  const titles = ['Übereignung', 'Unfall', '„Anspruch“', 'Ärgernis', '§ 218-Lösung', 'Zession', 'Urkunde'];
  const groups = groupDefinitionsByLetter(titles.map((title) => ({ title })));
  expect(groups.map(({ letter, items }) => [letter, items.map(({ title }) => title)])).toEqual([
    ['A', ['„Anspruch“', 'Ärgernis']],
    ['U', ['Übereignung', 'Unfall', 'Urkunde']],
    ['Z', ['Zession']],
    ['#', ['§ 218-Lösung']],
  ]);
});

test('a search finds a word in any case and between any blanks', () => {
  expect(matchesDefinitionQuery('Übereignung', ' ÜBER ')).toBe(true);
  expect(matchesDefinitionQuery('Übereignung', 'uber')).toBe(false);
});
