/*
 * Turns the written learning paths into records and joins their lessons to articles, rulings and
 * cases by key. The list is built once, when the module loads; a single path is built anew on each
 * call, so that its tests carry their games and the images the right address. Both builds derive
 * the same ids from keys and titles, which is how an id from the list finds its test in the full
 * path.
 */
import { type LearningPath, type LearningPathUnit, unitsOf } from '@veltrana/shared/learning-paths/records';
import type { Case } from '@veltrana/shared/library/records';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import { contentId } from './contentId';
import { readField } from './fields';
import { bgbAt } from './learningPaths/bgbAt';
import { grundrechte } from './learningPaths/grundrechte';
import { klausurtechnik } from './learningPaths/klausurtechnik';
import { staatsorganisationsrecht } from './learningPaths/staatsorganisationsrecht';
import { strafrechtAt } from './learningPaths/strafrechtAt';
import { zivilrechtAmFall } from './learningPaths/zivilrechtAmFall';
import { articles, cases } from './library';
import { rulings } from './rulings';
import { mainCategories } from './subjects';
import type { LearningPathText, LessonText } from './texts';

/**
 * The position in this array is the sorting value and also leads from a record in learningPaths
 * back to its text, so both must keep the same order.
 */
const PATHS: readonly LearningPathText[] = [
  bgbAt,
  zivilrechtAmFall,
  klausurtechnik,
  strafrechtAt,
  staatsorganisationsrecht,
  grundrechte,
];

/** In the list the tests come without their games. */
export const learningPaths = PATHS.map((path, sorting) => toRecord(path, sorting));

/** With the games of its tests; images come from the given address. */
export function readLearningPath(id: string, imageService: string): LearningPath | null {
  const index = learningPaths.findIndex((path) => path.id === id);
  // For an unknown id the index is -1, which yields undefined here and null for the caller.
  const source = PATHS[index];
  return source ? toRecord(source, index, imageService) : null;
}

/** The test of a lesson is a case that the library doesn't list. */
export function readUnitTest(id: string, imageService = '') {
  // The list already knows the ids of all tests, so only the one path that holds the test is built
  // with its games. The default address matters too: toUnit takes undefined as the sign to leave
  // the games out, and readGames passes no address.
  const path = learningPaths.find(({ allUnits }) =>
    allUnits.some(({ caseLearningTests }) => caseLearningTests.some((test) => test.id === id)),
  );
  return unitsOf(readLearningPath(path?.id ?? '', imageService) ?? {})
    .flatMap(({ caseLearningTests }) => caseLearningTests ?? [])
    .find((test) => test?.id === id);
}

function toRecord(path: LearningPathText, sorting: number, imageService?: string) {
  const allUnits = path.lessons.map((lesson) => toUnit(path, lesson, imageService));
  return {
    id: contentId('learning-path', path.key),
    title: path.title,
    description: readField(`lernpfad-${path.key}`, path.description, imageService ?? ''),
    comingSoon: path.isComingSoon ?? false,
    sorting,
    mainCategoryField: mainCategories.filter(({ mainCategory }) => mainCategory === path.mainCategory),
    allUnits,
    unitsCount: allUnits.length,
    totalTasks: allUnits.reduce(
      (count, unit) => count + unit.contentPieces.length + unit.caseLearningTests.length,
      0,
    ),
  } satisfies LearningPath;
}

function toUnit({ key }: LearningPathText, lesson: LessonText, imageService?: string) {
  // Keeps the order of the keys, not that of the library. Each key must name an entry of the list:
  // the assertion hides a miss from the type check.
  const pick = <Entry extends { id: string }>(
    type: 'article' | 'case' | 'ruling',
    entries: readonly Entry[],
    keys: readonly string[] = [],
  ) => keys.map((name) => entries.find(({ id }) => id === contentId(type, name))!);

  return {
    id: uuidFromKey(`lesson:${key}:${lesson.title}`),
    title: lesson.title,
    contentPieces: [
      ...pick('article', articles, lesson.articles),
      ...pick('ruling', rulings, lesson.rulings),
      ...pick('case', cases, lesson.cases),
    ],
    caseLearningTests: (lesson.tests ?? []).map((games, index) => {
      // The third part is the lesson's title, as in test-strafrecht-at-Notwehr-1. A new title or
      // another order of the tests therefore changes their ids.
      const name = `test-${key}-${lesson.title}-${index + 1}`;
      return {
        __typename: 'Case' as const,
        id: uuidFromKey(name),
        title: lesson.title,
        isLearningPathTest: true,
        fullTextTasks: imageService === undefined ? null : readField(name, games, imageService),
      } satisfies Case;
    }),
  } satisfies LearningPathUnit;
}
