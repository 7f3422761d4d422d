/*
 * Tests how learning paths are grouped into areas, given a status, picked for continuing and
 * summed up, and how a rich-text description becomes plain text. The grouping tests go through
 * joinLearningPathProgress with no progress at all, so a status there comes from the read articles
 * alone; the later ones use ready-made cards.
 */
import type { LearningPath } from '@veltrana/shared/learning-paths/records';
import { expect, test } from 'vitest';

import {
  formatLessonsCompletedSummary,
  groupLearningPathsByArea,
  joinLearningPathProgress,
  type LearningPathCardData,
  pickContinueLearningPath,
  richTextToPlainText,
} from './learningPathAreas';

const civil = { id: 'civil', mainCategory: 'Zivilrecht' };
const criminal = { id: 'criminal', mainCategory: 'Strafrecht' };
const lesson = { contentPieces: [{ __typename: 'Article', id: 'article' }] } as const;

function group(paths: LearningPath[], readArticles: string[] = []) {
  return groupLearningPathsByArea(joinLearningPathProgress(paths, {}), [criminal, civil], { readArticles });
}

test('paths stand by their main category, the others at the end', () => {
  // Sorted paths lead, and those without `sorting` follow in the given order. 'second' stands only
  // under civil, the first of its two categories. The path without an id is dropped, and as
  // criminal has no other, that area is missing from the result.
  const areas = group([
    { id: 'unsorted', mainCategoryField: [civil] },
    { id: 'also-unsorted', mainCategoryField: [civil] },
    { id: 'second', mainCategoryField: [civil, criminal], sorting: 2 },
    { id: 'first', mainCategoryField: [civil], sorting: 1 },
    { id: 'of-a-lost-category', mainCategoryField: [{ id: 'gone' }] },
    { id: 'of-none' },
    { title: 'Ohne Id', mainCategoryField: [criminal] },
  ]);
  expect(areas.map(({ id, paths, title }) => [id, title, paths.map((path) => path.id)])).toEqual([
    ['civil', 'Zivilrecht', ['first', 'second', 'unsorted', 'also-unsorted']],
    ['weitere', 'Weitere Lernpfade', ['of-a-lost-category', 'of-none']],
  ]);
});

test('a path is done with its lessons, whether it was started or not', () => {
  const paths = [
    { id: 'path', allUnits: [lesson] },
    { id: 'empty', allUnits: [] },
  ];
  const statuses = (readArticles: string[]) =>
    group(paths, readArticles)[0]?.paths.map(({ status }) => status);
  // Reading the one article completes the first path. The empty path stays not-started, although
  // none of its lessons is open.
  expect(statuses([])).toEqual(['not-started', 'not-started']);
  expect(statuses(['article'])).toEqual(['completed', 'not-started']);
});

/**
 * Each card has 1 of 4 units completed, whatever its status, so sums depend only on which cards
 * are counted.
 */
const card = (
  id: string,
  status: LearningPathCardData['status'],
  comingSoon = false,
): LearningPathCardData => ({
  id,
  status,
  comingSoon,
  title: id,
  description: '',
  completedUnitsCount: 1,
  unitsCount: 4,
});

// In the last case the announced path is passed over although it is in progress, and a completed
// one is no substitute, so nothing is picked.
test.each([
  ['what was begun', [card('new', 'not-started'), card('begun', 'in-progress')], 'begun'],
  ['else something new', [card('done', 'completed'), card('new', 'not-started')], 'new'],
  ['nothing announced', [card('soon', 'in-progress', true), card('done', 'completed')], undefined],
])('goes on with %s', (_rule, paths, expected) => {
  expect(pickContinueLearningPath(paths)?.id).toBe(expected);
});

test('announced paths have no lessons to complete yet', () => {
  // The first two cards give 1 + 1 of 4 + 4; counting the announced one would make it 3 of 12.
  const paths = [card('a', 'in-progress'), card('b', 'not-started'), card('soon', 'not-started', true)];
  expect(formatLessonsCompletedSummary(paths)).toBe('2 von 8 Lektionen abgeschlossen');
});

test('a description is read without its marks', () => {
  const text = (words: string) => ({ type: 'text', text: words });
  const paragraph = (...words: string[]) => ({ type: 'paragraph', content: words.map(text) });
  // Pieces within a paragraph join without an added space, since 'Von der ' brings its own.
  // Paragraphs are parted by a space, and the line break inside the text becomes one.
  const document = {
    type: 'doc',
    content: [paragraph('Von der ', 'Einigung'), paragraph('bis\nzur Anfechtung')],
  };
  expect(richTextToPlainText(document)).toBe('Von der Einigung bis zur Anfechtung');
});
