/*
 * Checks how library entries and flashcard sets become picker items: their minutes, their order
 * and their groups. Rulings are built with the title as id, so an expected order can be read from
 * the titles alone. The expected numbers put the bounds of a task at 5 and 600 minutes.
 */
import type { RecentRulingCase } from '@veltrana/shared/library/records';
import { expect, test } from 'vitest';

import {
  caseAndArticleItems,
  flashcardSetItems,
  methodSchoolItems,
  readingMinutes,
  recentRulingItems,
} from './pickerItems';

const rulingOf = (title: string, facts: Partial<RecentRulingCase> = {}): RecentRulingCase => ({
  __typename: 'RecentRulingCase',
  id: title,
  title,
  ...facts,
});
const titles = (items: readonly { title: string }[]) => items.map(({ title }) => title);

test('a case takes as long as its authors say, and some time if they do not', () => {
  const minutesOf = (durationToCompleteInMinutes?: number) => {
    const [item] = caseAndArticleItems([{ __typename: 'Case', id: 'a', durationToCompleteInMinutes }], []);
    return [item!.minutes, item!.estimated];
  };
  expect(minutesOf(120)).toEqual([120, false]);
  // 900 is cut to the longest task, yet isn't marked as an estimate, since a duration was given.
  expect(minutesOf(900)).toEqual([600, false]);
  expect(minutesOf()).toEqual([45, true]);
});

test('a case comes before the article of the same title', () => {
  const items = caseAndArticleItems(
    [{ __typename: 'Case', id: 'case', title: 'Ölfleck' }],
    [
      { __typename: 'Article', id: 'article', title: 'Ölfleck' },
      { __typename: 'Article', id: 'first', title: 'Anfechtung' },
    ],
  );
  expect(items.map(({ id }) => id)).toEqual(['first', 'case', 'article']);
});

test('rulings come by date, and those without one last and in no year', () => {
  // 'bald' is no date, so that ruling counts as undated, and the two undated ones follow by title.
  const items = recentRulingItems([
    rulingOf('B'),
    rulingOf('A', { date: 'bald' }),
    rulingOf('Alt', { date: '2023-05-02T12:00:00Z' }),
    rulingOf('Neu', { date: '2025-03-24T12:00:00Z' }),
  ]);
  expect(titles(items)).toEqual(['Neu', 'Alt', 'A', 'B']);
  expect(items[0]).toMatchObject({ detail: '24.03.2025', legalArea: '2025', groupRank: -2025 });
  expect(items[3]).toMatchObject({ detail: '', legalAreaId: '' });
});

test('the Methodenschule keeps the order of its areas', () => {
  // Puts spaces around the name, which the items must lose.
  const area = (sorting: number | null) => [{ id: `area-${sorting}`, name: ` Bereich ${sorting} `, sorting }];
  // 'Später' has no sorting and so follows 'Erster' in area 1; the ruling without an area comes
  // last despite its sorting of 1.
  const items = methodSchoolItems([
    rulingOf('Ohne Bereich', { sorting: 1 }),
    rulingOf('Zweiter', { sorting: 1, methodSchoolArea: area(2) }),
    rulingOf('Später', { methodSchoolArea: area(1) }),
    rulingOf('Erster', { sorting: 4, methodSchoolArea: area(1) }),
  ]);
  expect(titles(items)).toEqual(['Erster', 'Später', 'Zweiter', 'Ohne Bereich']);
  expect(items[0]).toMatchObject({ detail: 'Bereich 1', legalArea: 'Bereich 1' });
});

// A set without cards still gets the shortest task.
test.each([
  [0, '0 Karten', 5],
  [1, '1 Karte', 5],
  [30, '30 Karten', 30],
  [900, '900 Karten', 600],
])('a set of %i cards takes a minute for each, within reason', (directCardsCount, detail, minutes) => {
  expect(flashcardSetItems([{ id: 's', name: 'Set', directCardsCount }])).toMatchObject([
    { detail, minutes },
  ]);
});

// 0 and Infinity count as unknown and give the default of 15, while 2 is known and is raised to 5.
test.each([
  [null, 15],
  [0, 15],
  [Infinity, 15],
  [2, 5],
  [12.4, 12],
  [700, 600],
])('reading for %s minutes is planned with %i', (estimate, minutes) => {
  expect(readingMinutes(estimate)).toBe(minutes);
});
