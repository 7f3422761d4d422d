import type { DefinitionCounts } from '@veltrana/shared/library/records';
import { expect, test } from 'vitest';

import type { LibraryCatalog } from '@/lib/library/catalog';

import {
  buildLibraryTree,
  findNodeIdForContent,
  type LibraryTreeNode,
  resolveActiveNodeId,
} from './libraryTree';

const introduction = { id: 'einfuehrung', kind: 'article', title: 'Überblick' };
const fence = { id: 'zaun', kind: 'case', title: 'Der Zaun' };
const ruling = { id: 'urteil', kind: 'recentRuling', title: 'Ein Urteil' };

const catalog = {
  areas: [
    {
      slug: 'zivilrecht',
      name: 'Zivilrecht',
      mainCategoryId: 'main',
      items: [introduction, fence],
      subAreas: [
        {
          id: 'area',
          slug: 'sachenrecht',
          name: 'Sachenrecht',
          overviewArticle: introduction,
          topics: [
            { slug: 'besitz', name: 'Besitz', items: [fence] },
            { slug: 'eigentum', name: 'Eigentum', items: [fence] },
          ],
        },
      ],
    },
  ],
  rulingYears: [{ year: 2026, items: [ruling] }],
  methodAreas: [],
} as unknown as LibraryCatalog;

const counts: DefinitionCounts = { mainCategories: { main: 0 }, legalAreas: { area: 3 }, topics: {} };

const tree = buildLibraryTree(catalog, counts);
const idsBelow = (nodes: readonly LibraryTreeNode[] = []): string[] =>
  nodes.flatMap(({ id, children }) => [id, ...idsBelow(children)]);

test('the tree leads from the areas to each content, and to definitions only where there are any', () => {
  const [civilLaw, rulings] = tree;
  expect(idsBelow([civilLaw!, rulings!])).toEqual([
    'zivilrecht',
    'zivilrecht/sachenrecht',
    'zivilrecht/sachenrecht/einfuehrung',
    'zivilrecht/sachenrecht/definitionen',
    'zivilrecht/sachenrecht/besitz',
    'zivilrecht/sachenrecht/besitz/zaun',
    'zivilrecht/sachenrecht/eigentum',
    'zivilrecht/sachenrecht/eigentum/zaun',
    'recht-aktuell',
    'recht-aktuell/2026',
    'recht-aktuell/2026/urteil',
  ]);
  expect(idsBelow(buildLibraryTree(catalog))).not.toContain('zivilrecht/sachenrecht/definitionen');
});

test('a content that stands in two places is marked in the first', () => {
  expect(findNodeIdForContent(tree, 'zaun')).toBe('zivilrecht/sachenrecht/besitz/zaun');
  expect(findNodeIdForContent(tree, 'gone')).toBeUndefined();
});

test.each([
  ['a place', 'zivilrecht/sachenrecht/besitz', 'zivilrecht/sachenrecht/besitz'],
  ['definitions in the tree', 'zivilrecht/sachenrecht/definitionen', 'zivilrecht/sachenrecht/definitionen'],
  ['definitions of a topic', 'zivilrecht/sachenrecht/besitz/definitionen', 'zivilrecht/sachenrecht/besitz'],
  ['an area without definitions', 'zivilrecht/definitionen', 'zivilrecht'],
])('%s is marked by its address', (_, subPath, nodeId) => {
  expect(resolveActiveNodeId(tree, subPath)).toBe(nodeId);
});
