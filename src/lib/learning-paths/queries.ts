import { useQuery } from '@tanstack/react-query';
import type { LearningPath } from '@veltrana/shared/learning-paths/records';
import { useMemo } from 'react';

import { api, CHANGES_ELSEWHERE } from '@/lib/api';
import { isAwaited, isMissing } from '@/lib/api/loadable';
import { libraryQueries, useMainCategories, useSeenArticles } from '@/lib/library/queries';
import { onceFor } from '@/utils/onceFor';

import {
  groupLearningPathsByArea,
  joinLearningPathProgress,
  type LearningPathArea,
} from './learningPathAreas';
import { computeLearningPathPageProgress } from './pageProgress';
import type { ContentProgress } from './unitProgress';

export const learningPathQueries = {
  all: () => api.caisy.app.getAllLearningPaths.queryOptions(),
  /** With the games of its tests; null where there is none. */
  path: (id: string) => api.caisy.app.getLearningPathById.queryOptions({ id }),
  /** By the ids of the paths. */
  progress: () =>
    api.learningPath.getAllLearningPathsProgressForOverview.queryOptions(undefined, CHANGES_ELSEWHERE),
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

const joinProgress = onceFor(joinLearningPathProgress);

/** Every path, in the order of the CMS, with what the platform keeps of somebody's way through it. */
export function useAllLearningPathsWithProgressForOverview() {
  const pathsQuery = useQuery(learningPathQueries.all());
  const progressQuery = useQuery(learningPathQueries.progress());
  const paths = pathsQuery.data;
  const progressById = progressQuery.data;

  return {
    allLearningPathsWithProgressForOverview: paths && joinProgress(paths, progressById),
    // What has arrived once stays on the screen when it can't be refreshed.
    isError: isMissing(pathsQuery) || isMissing(progressQuery),
    isPending: isAwaited(pathsQuery) || isAwaited(progressQuery),
  };
}

const gatherContents = onceFor(
  (
    casesProgress: ContentProgress['casesProgress'],
    recentRulingCasesProgress: ContentProgress['recentRulingCasesProgress'],
    readArticles: ContentProgress['readArticles'],
    seenArticles: ContentProgress['seenArticles'],
  ): ContentProgress => ({ casesProgress, recentRulingCasesProgress, readArticles, seenArticles }),
);

/** What somebody did in the library. As long as something of it is missing, it counts as nothing done. */
export function useContentProgress() {
  const casesQuery = useCasesProgress();
  const rulingsQuery = useRecentRulingCasesProgress();
  const readQuery = useReadArticles();
  const seenQuery = useSeenArticles();

  const queries = [casesQuery, rulingsQuery, readQuery, seenQuery];
  return {
    contents: gatherContents(casesQuery.data, rulingsQuery.data, readQuery.data, seenQuery.data),
    isError: queries.some(isMissing),
    isPending: queries.some(isAwaited),
  };
}

/** How far somebody is with one path, counted anew whenever something they did arrives. */
export function useLearningPathPageProgress(learningPath: LearningPath) {
  const { id } = learningPath;
  if (!id) throw new Error('Learning path ID is required');
  const progressQuery = useQuery(learningPathQueries.progress());
  const progressById = progressQuery.data;
  const { contents, ...contentsQuery } = useContentProgress();
  const progress = useMemo(
    () => computeLearningPathPageProgress(learningPath, progressById?.[id], contents),
    [learningPath, progressById, id, contents],
  );
  return {
    ...progress,
    isError: isMissing(progressQuery) || contentsQuery.isError,
    isPending: isAwaited(progressQuery) || contentsQuery.isPending,
  };
}

const NO_AREAS: LearningPathArea[] = [];
const groupByArea = onceFor(groupLearningPathsByArea);

/** The paths as cards, by legal area. */
export function useLearningPathsByLegalArea() {
  const { allLearningPathsWithProgressForOverview: paths, ...joined } =
    useAllLearningPathsWithProgressForOverview();
  const categoriesQuery = useMainCategories();
  const { contents, ...contentsQuery } = useContentProgress();

  const mainCategories = categoriesQuery.data;
  return {
    areas: paths && mainCategories ? groupByArea(paths, mainCategories, contents) : NO_AREAS,
    isError: joined.isError || isMissing(categoriesQuery) || contentsQuery.isError,
    isPending: joined.isPending || isAwaited(categoriesQuery) || contentsQuery.isPending,
  };
}
