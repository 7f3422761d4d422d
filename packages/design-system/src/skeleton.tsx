import type { ComponentProps } from 'react';

import { mergeClassNames } from './utils';

/** A placeholder that the caller sizes and shapes; what loads is named by the container around it. */
export function Skeleton({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-slot="skeleton"
      aria-hidden="true"
      className={mergeClassNames('animate-skeleton rounded-md bg-muted', className)}
      {...props}
    />
  );
}
