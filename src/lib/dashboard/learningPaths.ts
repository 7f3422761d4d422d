/*
 * Prepares the dashboard's two views of the learning paths: up to four that are in progress, and
 * the selection for the first semester with its totals. The hooks fetch paths, content progress
 * and selection and pass them to pickPathsInProgress and joinFirstSemester, which are pure and can
 * be called without React. Both index the content progress once and count finished units against
 * that index. useDashboardLearningPaths builds on useFirstSemesterLearningPaths and decides
 * whether the selection is shown at all.
 */
import { useQuery } from '@tanstack/react-query';
import { unitsOf } from '@veltrana/shared/learning-paths/records';

import { isAwaited } from '@/lib/api/loadable';
import type { LearningPathWithProgress } from '@/lib/learning-paths/learningPathAreas';
import { useAllLearningPathsWithProgressForOverview, useContentProgress } from '@/lib/learning-paths/queries';
import {
  type ContentProgress,
  countCompletedUnits,
  indexContentProgress,
} from '@/lib/learning-paths/unitProgress';
import { onceFor } from '@/utils/onceFor';

import { dashboardQueries } from './queries';

export type DashboardLearningPath = {
  id: string;
  title: string;
  completedUnitsCount: number;
  unitsCount: number;
};

/** Everything that somebody begins the first semester with. */
export type FirstSemester = {
  learningPaths: FirstSemesterPath[];
  methodenschule: FirstSemesterPath | null;
  completedUnitsCount: number;
  unitsCount: number;
};
export type FirstSemesterPath = LearningPathWithProgress & {
  id: string;
  unitsCount: number;
  progressPercentage: number;
};

const DASHBOARD_PATHS_LIMIT = 4;
/**
 * One shared array as the default, so that the functions wrapped in onceFor get the same argument
 * from render to render while there is no data; a literal in the destructuring would be new each
 * time.
 */
const NO_PATHS: LearningPathWithProgress[] = [];
const pickPaths = onceFor(pickPathsInProgress);
const joinSelection = onceFor(joinFirstSemester);

/** The paths that somebody has begun, and what the platform chose for their first semester, if that is where they are. */
export function useDashboardLearningPaths() {
  const { allLearningPathsWithProgressForOverview: all = NO_PATHS, ...joined } =
    useAllLearningPathsWithProgressForOverview();
  const { contents, ...contentsQuery } = useContentProgress();
  // This isPending covers paths, content progress and selection together, so it serves for the
  // whole dashboard result.
  const { data: firstSemester, isComplete, isPending } = useFirstSemesterLearningPaths();

  const paths = pickPaths(all, contents);
  const isError = joined.isError || contentsQuery.isError;
  // A method school path alone is not enough: without an entry in learningPaths, ersti stays null.
  // Until a selection is there, isComplete is false, which has the same effect.
  const hasFirstSemester = !isPending && !isError && isComplete && firstSemester.learningPaths.length > 0;
  return { paths, ersti: hasFirstSemester ? firstSemester : null, isError, isPending };
}

export type DashboardLearningPaths = ReturnType<typeof useDashboardLearningPaths>;

/** Whether or not anybody chose: `isComplete` says whether it counts. */
export function useFirstSemesterLearningPaths() {
  const { allLearningPathsWithProgressForOverview: all = NO_PATHS, isPending: arePathsPending } =
    useAllLearningPathsWithProgressForOverview();
  const { contents, isPending: areContentsPending } = useContentProgress();
  const selectionQuery = useQuery(dashboardQueries.firstSemesterSelection());
  const selection = selectionQuery.data;

  const data = joinSelection(all, selection, contents);
  return {
    data,
    isComplete: selection?.isComplete ?? false,
    isPending: arePathsPending || areContentsPending || isAwaited(selectionQuery),
  };
}

/** Those with the latest finished test first. */
export function pickPathsInProgress(
  paths: readonly LearningPathWithProgress[],
  contentProgress: ContentProgress,
): DashboardLearningPath[] {
  const contents = indexContentProgress(contentProgress);
  // Filtering comes before the cut, so paths not yet begun take none of the four places. It also
  // guarantees the id and title that the mapping asserts below.
  return paths
    .filter(
      ({ id, progress, title }) =>
        id && title && progress && progress.progress.progressState !== 'not-started',
    )
    .toSorted((a, b) => latestCompletion(b) - latestCompletion(a))
    .slice(0, DASHBOARD_PATHS_LIMIT)
    .map((path) => {
      const units = unitsOf(path);
      return {
        id: path.id!,
        title: path.title!,
        completedUnitsCount: countCompletedUnits(contents, units, path.progress),
        unitsCount: units.length,
      };
    });
}

function latestCompletion({ progress }: LearningPathWithProgress) {
  // The leading 0 gives a path without finished tests a finite value. Without it Math.max would
  // return -Infinity, and the difference of two such paths would be NaN, which is no usable sort
  // result.
  return Math.max(
    0,
    ...(progress?.unitCompletions ?? []).map(({ completedAt }) => completedAt?.getTime() ?? 0),
  );
}

type Selection = { learningPathIds: readonly string[]; methodSchoolPathId: string | null };
/**
 * Stands in while the selection is undefined, so the result is then an empty semester with both
 * counts at 0.
 */
const NO_SELECTION: Selection = { learningPathIds: [], methodSchoolPathId: null };

export function joinFirstSemester(
  paths: readonly LearningPathWithProgress[],
  { learningPathIds, methodSchoolPathId }: Selection = NO_SELECTION,
  contentProgress: ContentProgress,
): FirstSemester {
  const contents = indexContentProgress(contentProgress);
  // Returns a list so that an id without a path vanishes in the flatMap below. A null id finds
  // nothing, even among paths that lack an id themselves.
  const find = (wantedId: string | null) =>
    paths
      .filter(({ id }) => id && id === wantedId)
      .map((path): FirstSemesterPath => {
        const units = unitsOf(path);
        const completedUnitsCount = countCompletedUnits(contents, units, path.progress);
        // The new count replaces the one spread from the path. For 2 of 3 units the percentage is
        // 67; a path without units divides by 1 instead of 0 and gets 0.
        return {
          ...path,
          id: path.id!,
          completedUnitsCount,
          unitsCount: units.length,
          progressPercentage: Math.round((100 * completedUnitsCount) / (units.length || 1)),
        };
      });

  const methodenschule = find(methodSchoolPathId)[0] ?? null;
  // The method school path has its own field, so it is taken out here even if the selection lists
  // it; otherwise its units would enter the totals twice.
  const learningPaths = learningPathIds.filter((id) => id !== methodSchoolPathId).flatMap(find);
  // The empty array in place of null disappears in flat, so the sums need no case for a missing
  // method school.
  const all = [methodenschule ?? [], learningPaths].flat();
  return {
    learningPaths,
    methodenschule,
    completedUnitsCount: all.reduce((sum, path) => sum + path.completedUnitsCount, 0),
    unitsCount: all.reduce((sum, path) => sum + path.unitsCount, 0),
  };
}
