import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';

import { api } from '@/lib/api';
import { isMissing } from '@/lib/api/loadable';
import { libraryQueries, useMainCategories, useSeenArticles } from '@/lib/library/queries';

import {
  groupLearningPathsByArea,
  joinLearningPathProgress,
  type LearningPathArea,
} from './learningPathAreas';

export const learningPathQueries = {
  all: () => api.caisy.app.getAllLearningPaths.queryOptions(),
  /** With the games of its tests; null where there is none. */
  path: (id: string) => api.caisy.app.getLearningPathById.queryOptions({ id }),
  /** By the ids of the paths. */
  progress: () => api.learningPath.getAllLearningPathsProgressForOverview.queryOptions(),
};

type QueryOptions = { enabled?: boolean };

export function useCasesProgress(options?: QueryOptions) {
  return useQuery({ ...libraryQueries.casesProgress(), ...options });
}

export function useReadArticles(options?: QueryOptions) {
  return useQuery({ ...libraryQueries.readArticles(), ...options });
}

export function useRecentRulingCasesProgress() {
  return useQuery(libraryQueries.rulingsProgress());
}

/** Every path, in the order of the CMS, with what the platform keeps of somebody's way through it. @public */
export function useAllLearningPathsWithProgressForOverview() {
  const pathsQuery = useQuery(learningPathQueries.all());
  const progressQuery = useQuery(learningPathQueries.progress());
  const paths = pathsQuery.data;
  const progressById = progressQuery.data;

  const allLearningPathsWithProgressForOverview = useMemo(
    () => paths && joinLearningPathProgress(paths, progressById),
    [paths, progressById],
  );
  return {
    allLearningPathsWithProgressForOverview,
    // What has arrived once stays on the screen when it can't be refreshed.
    isError: isMissing(pathsQuery) || isMissing(progressQuery),
    isPending: pathsQuery.isPending || progressQuery.isPending,
  };
}

const NO_AREAS: LearningPathArea[] = [];

/** The paths as cards, by legal area. What somebody did in the library counts as soon as it arrives. */
export function useLearningPathsByLegalArea() {
  const { allLearningPathsWithProgressForOverview: paths, ...joined } =
    useAllLearningPathsWithProgressForOverview();
  const categoriesQuery = useMainCategories();
  const { data: recentRulingCasesProgress, isPending: isRulingsProgressPending } =
    useRecentRulingCasesProgress();
  const { data: casesProgress } = useCasesProgress();
  const { data: readArticles } = useReadArticles();
  const { data: seenArticles } = useSeenArticles();

  const mainCategories = categoriesQuery.data;
  const areas = useMemo(
    () =>
      paths && mainCategories
        ? groupLearningPathsByArea(paths, mainCategories, {
            casesProgress,
            readArticles,
            recentRulingCasesProgress,
            seenArticles,
          })
        : NO_AREAS,
    [paths, mainCategories, casesProgress, readArticles, recentRulingCasesProgress, seenArticles],
  );
  return {
    areas,
    isError: joined.isError || isMissing(categoriesQuery),
    isPending: joined.isPending || categoriesQuery.isPending || isRulingsProgressPending,
  };
}
