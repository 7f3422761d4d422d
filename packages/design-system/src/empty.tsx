import { Slot } from 'radix-ui';
import type { ComponentProps } from 'react';

import { mergeClassNames } from './utils';

/** What stands where a list or a page has nothing to show. Its parts follow the root's size. */
export function Empty({
  size = 'default',
  className,
  ...props
}: ComponentProps<'div'> & { size?: 'default' | 'compact' }) {
  return (
    <div
      data-slot="empty"
      data-size={size}
      className={mergeClassNames(
        'group/empty flex min-w-0 flex-col items-center justify-center gap-6 p-6 text-center text-balance',
        'data-[size=compact]:gap-4 data-[size=compact]:p-4',
        className,
      )}
      {...props}
    />
  );
}

export function EmptyHeader({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-slot="empty-header"
      className={mergeClassNames(
        'flex max-w-md flex-col items-center gap-2 group-data-[size=compact]/empty:max-w-80',
        className,
      )}
      {...props}
    />
  );
}

export function EmptyMedia({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-slot="empty-media"
      className={mergeClassNames('mb-2 flex items-center justify-center', className)}
      {...props}
    />
  );
}

export function EmptyTitle({
  asChild = false,
  className,
  ...props
}: ComponentProps<'div'> & { asChild?: boolean }) {
  const Element = asChild ? Slot.Root : 'div';

  return (
    <Element
      data-slot="empty-title"
      className={mergeClassNames(
        'type-section-title text-foreground',
        'group-data-[size=compact]/empty:text-base group-data-[size=compact]/empty:font-medium',
        'group-data-[size=compact]/empty:tracking-normal',
        className,
      )}
      {...props}
    />
  );
}

export function EmptyDescription({ className, ...props }: ComponentProps<'p'>) {
  return (
    <p
      data-slot="empty-description"
      className={mergeClassNames(
        'text-base text-foreground-secondary',
        'group-data-[size=compact]/empty:text-sm group-data-[size=compact]/empty:text-muted-foreground',
        className,
      )}
      {...props}
    />
  );
}

export function EmptyContent({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-slot="empty-content"
      className={mergeClassNames('flex max-w-md flex-wrap items-center justify-center gap-2', className)}
      {...props}
    />
  );
}
