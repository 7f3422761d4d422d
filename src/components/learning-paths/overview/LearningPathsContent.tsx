import type { ReactNode } from 'react';

import { retryFailedQueries } from '@/lib/api/retryFailedQueries';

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
  if (isError) return <LearningPathsLoadError onRetry={retryFailedQueries} />;
  if (isPending) return <LearningPathGridSkeleton count={skeletonCount} />;
  return children;
}
