/*
 * Times how long it takes to join stored progress to 60 learning paths and group them by area,
 * with 2,000 contents spread among the paths. The paths, the progress by path id and the content
 * progress are built once, before the clock starts, so a run covers only the join and the
 * grouping.
 */
import type { LearningPath } from '@veltrana/shared/learning-paths/records';

import {
  groupLearningPathsByArea,
  joinLearningPathProgress,
} from '../src/lib/learning-paths/learningPathAreas';
import { medianMs } from './times';

const PATHS = 60;
const PIECES = 2000;

/** All paths are counted anew after every article that is read and every test that is passed. */
export default function measure() {
  const ids = Array.from({ length: PIECES }, (_, index) => `content-${index}`);
  const paths = Array.from({ length: PATHS }, (_, index) => samplePath(index, ids));
  // The completed test of path 3 is `test-path-3-0`, the very id that samplePath gives to the test
  // in that path's first unit. The two patterns have to change together, or the completion matches
  // no test.
  const progressById = Object.fromEntries(
    paths.map(({ id }) => [
      id,
      {
        progress: { progressState: 'in-progress', updatedAt: new Date() },
        unitCompletions: [{ learningPathUnitTestId: `test-${id}-0`, completedAt: new Date() }],
        unitEarlyStarts: [],
      },
    ]),
  );
  const contentProgress = {
    casesProgress: ids.map((caseId) => ({ caseId, progressState: 'completed' as const })),
    readArticles: ids,
    recentRulingCasesProgress: [],
    seenArticles: ids,
  };
  const count = () =>
    groupLearningPathsByArea(joinLearningPathProgress(paths, progressById), [], contentProgress);
  return [
    {
      name: `Progress of ${PATHS} paths with ${PIECES} contents`,
      value: medianMs(count),
      goal: 'under 10 ms',
    },
  ];
}

function samplePath(index: number, ids: readonly string[]) {
  // Deals the contents out in turn, so each belongs to exactly one path: path 0 gets contents 0,
  // 60, 120 and so on. As 2,000 is 33 times 60 and 20 more, paths 0 to 19 get 34 and the others
  // 33.
  const own = ids.filter((_, place) => place % PATHS === index);
  return {
    id: `path-${index}`,
    title: `Lernpfad ${index}`,
    allUnits: Array.from({ length: 8 }, (_, unit) => ({
      id: `unit-${index}-${unit}`,
      contentPieces: own
        .filter((_, place) => place % 8 === unit)
        .map((id, place) => ({ __typename: place % 2 ? ('Article' as const) : ('Case' as const), id })),
      caseLearningTests: [{ __typename: 'Case' as const, id: `test-path-${index}-${unit}` }],
    })),
  } satisfies LearningPath;
}
