/*
 * Checks three things about the sidebar tree: the ids of its nodes and their order, the search for
 * the node of a content, and the step from an address to the node to mark. A small sample catalog
 * and one set of counts feed a single tree that the tests share and only read.
 */
import type { DefinitionCounts } from '@veltrana/shared/library/records';
import { expect, test } from 'vitest';

import {
  article,
  catalogOf,
  lawCase,
  overview,
  ownership,
  possession,
  property,
  ruling,
} from '@/lib/library/sampleCatalog.testing';

import {
  buildLibraryTree,
  findNodeIdForContent,
  type LibraryTreeNode,
  resolveActiveNodeId,
} from './libraryTree';

const catalog = catalogOf({
  articles: [article('einfuehrung', { topic: [overview] })],
  cases: [lawCase('zaun', { topic: [possession, ownership] })],
  rulings: [ruling('urteil', { date: '2026-05-04' })],
});
/**
 * The sub-area has 3 definitions and gets a node for them. The count of 0 and the empty `topics`
 * give none, which the address tests further down rely on.
 */
const counts: DefinitionCounts = {
  mainCategories: { 'main-zr': 0 },
  legalAreas: { [property.id]: 3 },
  topics: {},
};

const tree = buildLibraryTree(catalog, counts);
/**
 * Lists a parent before its children, depth first, so that comparing the flat list checks the
 * order as well as the nesting.
 */
const idsBelow = (nodes: readonly LibraryTreeNode[] = []): string[] =>
  nodes.flatMap(({ id, children }) => [id, ...idsBelow(children)]);

test('the tree leads from the areas to each content, and to definitions only where there are any', () => {
  expect(idsBelow(tree)).toEqual([
    'zivilrecht',
    'zivilrecht/sachenrecht',
    'zivilrecht/sachenrecht/einfuehrung',
    'zivilrecht/sachenrecht/definitionen',
    'zivilrecht/sachenrecht/besitz',
    'zivilrecht/sachenrecht/besitz/zaun',
    'zivilrecht/sachenrecht/eigentum',
    'zivilrecht/sachenrecht/eigentum/zaun',
    'oeffentlichesrecht',
    'strafrecht',
    'recht-aktuell',
    'recht-aktuell/2026',
    'recht-aktuell/2026/urteil',
    'methodenschule',
  ]);
  expect(idsBelow(buildLibraryTree(catalog))).not.toContain('zivilrecht/sachenrecht/definitionen');
});

test('a content that stands in two places is marked in the first', () => {
  // "zaun" has two topics and so two nodes; the one below "besitz" comes first in the tree.
  expect(findNodeIdForContent(tree, 'zaun')).toBe('zivilrecht/sachenrecht/besitz/zaun');
  expect(findNodeIdForContent(tree, 'gone')).toBeUndefined();
});

// Two of the addresses end in "definitionen" without having a node, so the ending is dropped and
// the place itself is marked.
test.each([
  ['a place', 'zivilrecht/sachenrecht/besitz', 'zivilrecht/sachenrecht/besitz'],
  ['definitions in the tree', 'zivilrecht/sachenrecht/definitionen', 'zivilrecht/sachenrecht/definitionen'],
  ['definitions of a topic', 'zivilrecht/sachenrecht/besitz/definitionen', 'zivilrecht/sachenrecht/besitz'],
  ['an area without definitions', 'zivilrecht/definitionen', 'zivilrecht'],
])('%s is marked by its address', (_, subPath, nodeId) => {
  expect(resolveActiveNodeId(tree, subPath)).toBe(nodeId);
});
