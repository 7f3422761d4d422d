/*
 * Joins the learning paths with the library's items and rebuilds the options when either changes.
 * Rulings without a library entry are left out of a path, so the result counts as pending while
 * either source is.
 */
import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';

import { isMissing } from '@/lib/api/loadable';
import { learningPathQueries } from '@/lib/learning-paths/queries';

import { buildLearningPathOptions } from './learningPathOptions';
import { refetchFailed, useLibraryPickerItems } from './usePickerItems';

/** Every learning path with the tasks that it would become. */
export function useLearningPathOptions() {
  const paths = useQuery(learningPathQueries.all());
  const library = useLibraryPickerItems();
  const learningPaths = useMemo(
    () => buildLearningPathOptions(paths.data ?? [], library.contentById),
    [paths.data, library.contentById],
  );
  return {
    learningPaths,
    isPending: paths.isPending || library.isPending,
    hasError: isMissing(paths) || library.hasError,
    retry: () => Promise.all([refetchFailed([paths]), library.retry()]),
  };
}
