import { Skeleton } from '@veltrana/design-system/skeleton';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';

type PageLoadingProps = {
  /** The class for it. */
  height?: string;
  /** What is coming, for those who can't see it. */
  label?: string;
};

/** Holds the place of one block; lists and tables wait in a shape of their own. */
export function PageLoading({ height = 'h-64', label = 'Wird geladen' }: PageLoadingProps) {
  return <Skeleton {...loadingRegion(label)} aria-hidden={undefined} className={height} />;
}
