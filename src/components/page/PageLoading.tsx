import { Skeleton } from '@veltrana/design-system/skeleton';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';

/** Holds the place of one block; lists and tables wait in a shape of their own. `height` is the class for its height. */
export function PageLoading({ height = 'h-64' }: { height?: string }) {
  return <Skeleton {...loadingRegion('Wird geladen')} aria-hidden={undefined} className={height} />;
}
