import { Card, CardContent, CardHeader } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { PageHeader, PageHeaderContent } from '../layout-kit/page-header';
import { loadingRegion } from './loadingRegion';

const LABEL = 'Seite wird geladen';

/** The shape of a typical page: heading, three large cards, four small ones. */
export function PageSkeleton({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-slot="page-skeleton"
      {...loadingRegion(LABEL)}
      className={mergeClassNames('flex flex-col gap-8', className)}
      {...props}
    >
      <span className="sr-only">{LABEL}</span>
      <PageHeader aria-hidden>
        <PageHeaderContent>
          <Skeleton className="my-1 h-3 w-24" />
          <Skeleton className="my-1 h-7 w-64 max-w-full" />
          <Skeleton className="my-0.5 h-4 w-96 max-w-full" />
        </PageHeaderContent>
      </PageHeader>
      <div aria-hidden className="grid gap-4 md:grid-cols-3">
        {skeletonKeys(3).map((key) => (
          <Card key={key} size="lg">
            <CardHeader>
              <Skeleton className="h-5 w-3/5" />
              <Skeleton className="h-4 w-4/5" />
            </CardHeader>
            <CardContent>
              <Skeleton className="h-32" />
            </CardContent>
          </Card>
        ))}
      </div>
      <section aria-hidden className="flex flex-col gap-4">
        <Skeleton className="h-6 w-40" />
        <div className="grid gap-4 sm:grid-cols-2 xl:grid-cols-4">
          {skeletonKeys(4).map((key) => (
            <Card key={key} size="sm">
              <CardHeader className="grid-cols-[auto_1fr] items-center">
                <Skeleton className="size-10 rounded-lg" />
                <Skeleton className="h-4 w-3/4" />
              </CardHeader>
              <CardContent>
                <Skeleton className="h-4 w-1/2" />
              </CardContent>
            </Card>
          ))}
        </div>
      </section>
    </div>
  );
}
