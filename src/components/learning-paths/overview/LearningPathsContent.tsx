import { useQueryClient } from '@tanstack/react-query';
import type { ReactNode } from 'react';

import { LearningPathGridSkeleton, LearningPathsLoadError } from './LearningPathGrid';

type LearningPathsContentProps = {
  isError: boolean;
  isPending: boolean;
  /** How many cards hold the place. */
  skeletonCount?: number;
  children: ReactNode;
};

/** What stands below the header of each overview page. */
export function LearningPathsContent({
  isError,
  isPending,
  skeletonCount,
  children,
}: LearningPathsContentProps) {
  const queryClient = useQueryClient();
  const refetchFailedQueries = () =>
    void queryClient.refetchQueries({ predicate: ({ state }) => state.status === 'error' });

  if (isError) return <LearningPathsLoadError onRetry={refetchFailedQueries} />;
  if (isPending) return <LearningPathGridSkeleton count={skeletonCount} />;
  return children;
}
