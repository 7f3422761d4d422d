/*
 * Provides the grid for learning path cards and the placeholder card that fills it during loading.
 * Both states use the same columns, so the layout holds when the real cards arrive.
 */
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

/**
 * The class name is taken out of the props so that it is merged with the grid classes; left in the
 * spread, it would replace them.
 */
export function LearningPathsGrid({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div className={mergeClassNames('grid gap-4 sm:grid-cols-2 xl:grid-cols-4', className)} {...props} />
  );
}

/** As high as a path whose title takes one line. */
export function LearningPathCardSkeleton() {
  return (
    <Card size="sm" aria-hidden>
      <CardContent className="flex flex-col gap-3">
        <Skeleton className="size-10 rounded-lg" />
        <Skeleton className="my-0.5 h-5 w-2/3" />
      </CardContent>
      <CardFooter className="flex-col items-stretch gap-2">
        <Skeleton className="h-1" />
        <Skeleton className="h-4 w-28" />
      </CardFooter>
    </Card>
  );
}
