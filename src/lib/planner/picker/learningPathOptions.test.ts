/*
 * Checks how learning paths turn into options and what of them reaches a goal. A small library of
 * two contents and a path of three lessons are built once and shared by the tests, which read them
 * without changing them. The path mixes known, unknown and repeated contents, so one fixture
 * reaches several fallbacks.
 */
import type { LearningPath } from '@veltrana/shared/learning-paths/records';
import { expect, test } from 'vitest';

import { buildLearningPathOptions, chooseLessons, filterLearningPaths } from './learningPathOptions';
import { itemOf } from './pickerItems.testing';

const contents = [
  itemOf({ id: 'kauf', title: 'Der Kauf', minutes: 60, estimated: false }),
  itemOf({ id: 'urteil', kind: 'methodSchool', title: 'Gutachtenstil', minutes: 10 }),
];
const contentById = new Map(contents.map((item) => [item.id, item]));

/**
 * Lesson one has a title equal to its label, an article and a ruling that the library lacks, and a
 * type without a kind. Lesson two has no id, a padded title and a null before its test, and
 * repeats the case of lesson one. Lesson three holds nothing.
 */
const path: LearningPath = {
  id: 'path',
  title: 'Kaufrecht',
  mainCategoryField: [{ id: 'z', slug: 'zivilrecht', mainCategory: 'Zivilrecht' }],
  allUnits: [
    {
      id: 'first',
      title: 'Lektion 1',
      contentPieces: [
        { __typename: 'Case', id: 'kauf' },
        { __typename: 'Article', id: 'fehlt' },
        { __typename: 'RecentRulingCase', id: 'urteil' },
        { __typename: 'RecentRulingCase', id: 'unbekannt' },
        { __typename: 'Podcast', id: 'podcast' } as never, // of a newer CMS
      ],
    },
    {
      title: ' Gewährleistung ',
      contentPieces: [{ __typename: 'Case', id: 'kauf' }],
      caseLearningTests: [null, { __typename: 'Case', id: 'test' }],
    },
    { id: 'empty', title: 'Ausblick' },
  ],
};
const [option] = buildLearningPathOptions([path], contentById);
/**
 * Reduces the choices to states and counts, one for each lesson in the order of the path.
 */
const choose = (existing: string[], deselected: string[] = []) => {
  const { choices, ...rest } = chooseLessons(option!, new Set(existing), new Set(deselected));
  return { ...rest, states: choices.map(({ state }) => state), counts: choices.map(({ count }) => count) };
};

test('a lesson becomes its contents, as the library knows them, and its test', () => {
  // 60 for the case, 15 for the missing article, 10 for the ruling and 20 for the test make 105.
  // The repeated case counts once.
  expect(option).toMatchObject({ mainCategory: 'Zivilrecht', count: 4, minutes: 105, estimated: true });
  const [first, second] = option!.lessons;
  expect(first).toMatchObject({ label: 'Lektion 1', title: null });
  expect(first!.items).toMatchObject([
    { contentId: 'kauf', kind: 'case', title: 'Der Kauf', minutes: 60, estimated: false },
    { contentId: 'fehlt', kind: 'article', title: 'Artikel', minutes: 15, estimated: true },
    { contentId: 'urteil', kind: 'methodSchool', title: 'Gutachtenstil', minutes: 10 },
  ]);
  // Without an id of its own, the lesson is named after the path and its index, counted from 0.
  expect(second).toMatchObject({ id: 'path-1', title: 'Gewährleistung' });
  expect(second!.items[1]).toEqual({
    contentId: 'test',
    kind: 'test',
    title: 'Testfragen Gewährleistung',
    minutes: 20,
    estimated: true,
    lesson: { index: 1, title: 'Gewährleistung' },
  });
});

test('a content of two lessons is added once, with the first that is taken', () => {
  // Lesson two brings just its test here, as lesson one has taken the case.
  expect(choose([])).toMatchObject({ counts: [3, 1, 0], states: ['selected', 'selected', 'empty'] });
  const without = choose([], ['first']);
  expect(without).toMatchObject({ counts: [3, 2, 0], states: ['deselected', 'selected', 'empty'] });
  expect(without.items.map(({ contentId }) => contentId)).toEqual(['kauf', 'test']);
});

test('what the goal has already is left out', () => {
  // 'other' is in the goal but not in the path, so existingCount is 2 and not 3.
  expect(choose(['kauf', 'test', 'other'])).toMatchObject({
    counts: [2, 2, 0],
    existingCount: 2,
    states: ['selected', 'inGoal', 'empty'],
  });
});

test('paths come by main category, then in their own order, and unfinished ones not at all', () => {
  const named = (title: string, facts: Partial<LearningPath> = {}) => ({ id: title, title, ...facts });
  const strafrecht = [{ id: 's', slug: 'strafrecht', mainCategory: 'Strafrecht' }];
  const options = buildLearningPathOptions(
    [
      named('Sonstiges'),
      named('Teil 10', { mainCategoryField: strafrecht }),
      named('Teil 2', { mainCategoryField: strafrecht }),
      named('Grundlagen', { mainCategoryField: strafrecht, sorting: 1 }),
      named('Bald', { comingSoon: true }),
      path,
    ],
    contentById,
  );
  // Within Strafrecht, the path with a sorting leads; the two without one are compared by title,
  // with 2 before 10.
  expect(options.map(({ title }) => title)).toEqual([
    'Kaufrecht',
    'Grundlagen',
    'Teil 2',
    'Teil 10',
    'Sonstiges',
  ]);
  expect(options.at(-1)!.mainCategory).toBe('Weitere Lernpfade');
});

// 'lektion' finds nothing because a title that equals its label is stored as null.
test.each([
  ['', 1],
  ['zivilrecht GEWÄHR', 1],
  ['kaufrecht strafrecht', 0],
  ['lektion', 0],
])('a search for "%s" finds %i', (search, count) => {
  expect(filterLearningPaths([option!], search)).toHaveLength(count);
});
