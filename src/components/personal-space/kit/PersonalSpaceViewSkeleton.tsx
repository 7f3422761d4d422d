/*
 * Holds a collection page's place while it loads, using the real header with a grey bar as title.
 */
import { Skeleton } from '@veltrana/design-system/skeleton';

import { PageLoading } from '@/components/page/PageLoading';

import { PersonalSpacePageHeader } from './PersonalSpacePageHeader';

export function PersonalSpaceViewSkeleton() {
  return (
    <>
      <PersonalSpacePageHeader title={<Skeleton className="h-8 w-56" />} />
      <PageLoading height="h-96" />
    </>
  );
}
