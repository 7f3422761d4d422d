/*
 * Checks how the slugs of an address lead to a level of the catalog, how definitions are counted
 * for such a level, and how terms are grouped and searched. The address tests share one sample
 * catalog, which they only read; the others bring their own small inputs.
 */
import { describe, expect, test } from 'vitest';

import {
  definitionCountFor,
  groupDefinitionsByLetter,
  matchesDefinitionQuery,
  resolveDefinitionsLevel,
} from './definitions';
import { catalogOf, lawCase, obligations, possession, property } from './sampleCatalog.testing';

const breach = { id: 'topic-breach', topicName: 'Pflichtverletzung' };
const catalog = catalogOf({ cases: [lawCase('breach', { legalArea: obligations, topic: [breach] })] });

describe('the level of an address', () => {
  test.each([
    ['zivilrecht', undefined, undefined, { scope: 'mainCategory', id: 'main-zr' }, 'zivilrecht'],
    [
      'zivilrecht',
      'sachenrecht',
      undefined,
      { scope: 'legalArea', id: property.id },
      'zivilrecht/sachenrecht',
    ],
    [
      'zivilrecht',
      'sachenrecht',
      'besitz',
      { scope: 'topic', id: possession.id, legalAreaId: property.id },
      'zivilrecht/sachenrecht/besitz',
    ],
  ])('%s, %s, %s', (legalAreaSlug, subAreaSlug, topicSlug, level, nodeId) => {
    const found = resolveDefinitionsLevel(catalog, { legalAreaSlug, subAreaSlug, topicSlug });
    expect(found).toMatchObject({ level, nodeId });
    // The last crumb has to be the place itself, since name and nodeId are taken from it.
    expect(found?.trail.at(-1)).toEqual({ label: found?.name, nodeId });
  });

  test.each([
    ['a category that the CMS lacks', { legalAreaSlug: 'strafrecht' }],
    [
      'a topic of another legal area',
      { legalAreaSlug: 'zivilrecht', subAreaSlug: 'schuldrecht-at', topicSlug: 'besitz' },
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
  // Counts aren't added up from below: the topic in "bgb-at" has 4, yet the area has no entry of
  // its own and yields 0.
  expect(definitionCountFor(counts, { scope: 'legalArea', id: 'bgb-at' })).toBe(0);
  expect(definitionCountFor(counts, null)).toBe(0);
});

test('terms stand from A to Z as in a German dictionary, signs in front left out of account', () => {
  // Sorting and grouping use a key without its leading signs, while the title stays as it was.
  // "„Anspruch“" is thus filed under A, and "§ 218-Lösung" becomes "218-Lösung", whose digit puts
  // it under "#".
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
  // Only case and outer blanks are evened out; umlauts keep their dots here, although grouping
  // files "Ü" under "U".
  expect(matchesDefinitionQuery('Übereignung', 'uber')).toBe(false);
});
