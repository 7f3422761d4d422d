/*
 * Checks three text builders of the personal space with fixed inputs: dates as they read beside a
 * given moment, folder options, and breadcrumb trails. The current moment is an argument, so the
 * date cases give the same answer on whatever day they run.
 */
import { expect, test } from 'vitest';

import { buildCollectionBreadcrumbs } from './breadcrumbs';
import { buildFolderOptions } from './folderOptions';
import { formatCollectionItemDate } from './itemDate';

// Months count from 0, so 11 is December, and now is 3 December, 09:05. The day before at 09:05 is
// exactly 24 hours back and still "Gestern"; a day to come gets its plain date.
test.each([
  [new Date(2026, 11, 3, 0, 0), 'Heute, 00:00'],
  [new Date(2026, 11, 2, 9, 5), 'Gestern, 09:05'],
  [new Date(2026, 11, 1, 23, 59), '1. Dez. 2026'],
  [new Date(2026, 11, 4, 8, 0), '4. Dez. 2026'],
])('%s reads "%s"', (date, text) => {
  expect(formatCollectionItemDate(date, new Date(2026, 11, 3, 9, 5))).toBe(text);
});

test('a folder that is left out takes along what lies inside, and nothing else', () => {
  const skripte = { id: 'skripte', name: 'Skripte', children: [] };
  const tree = [
    { id: 'uni', name: 'Uni', children: [{ id: 'zivilrecht', name: 'Zivilrecht', children: [skripte] }] },
    { id: 'privat', name: 'Privat', children: [] },
  ];
  // Only `zivilrecht` is in the set: `skripte` is disabled through its parent, while `uni` above
  // it stays open.
  expect(buildFolderOptions(tree, new Set(['zivilrecht']))).toEqual([
    { value: 'uni', label: 'Uni', disabled: false },
    { value: 'zivilrecht', label: 'Uni › Zivilrecht', disabled: true },
    { value: 'skripte', label: 'Uni › Zivilrecht › Skripte', disabled: true },
    { value: 'privat', label: 'Privat', disabled: false },
  ]);
});

test('in the trash the way to a folder stays in the trash', () => {
  // The chain starts at the folder itself and climbs; the trail has to come out the other way
  // round.
  const chain = [
    { id: 'b', name: 'Zivilrecht' },
    { id: 'a', name: 'Uni' },
  ];
  const trail = buildCollectionBreadcrumbs(chain, 'trashCollection');
  expect(trail.map(({ label }) => label)).toEqual(['Papierkorb', 'Uni', 'Zivilrecht']);
  expect(trail.map(({ link }) => 'search' in link && link.search.view)).toEqual([
    { type: 'trashRoot' },
    { type: 'trashCollection', collectionId: 'a' },
    { type: 'trashCollection', collectionId: 'b' },
  ]);
});
