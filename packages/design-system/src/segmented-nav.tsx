import type { ComponentProps } from 'react';

import { mergeClassNames } from './utils';

/** Links that look like tabs, for views that are pages of their own. */
export function SegmentedNav({ className, ...props }: ComponentProps<'nav'>) {
  return <nav className={mergeClassNames(tabsSegmentedListClassName, className)} {...props} />;
}

// A grid, because only there all segments are as wide as the widest. In the dark a card is darker than
// the track, so there the active segment takes a lighter ground to stand out.
export const tabsSegmentedListClassName = mergeClassNames(
  'inline-grid h-10 cramped:h-auto cramped:min-h-10 auto-cols-[1fr] grid-flow-col items-center gap-1 rounded-full bg-muted p-1',
  'dark:[--color-card:var(--color-accent-active)]',
);

/** For each link; the one with `aria-current="page"` is the active one. */
export const tabsSegmentedTriggerClassName = mergeClassNames(
  'relative inline-flex h-8 cramped:h-auto cramped:min-h-8 cramped:flex-col cramped:gap-0 items-center justify-center gap-1.5 rounded-full px-2.5 sm:px-4',
  'text-sm font-medium whitespace-nowrap cramped:whitespace-normal text-muted-foreground transition-colors hover:text-foreground',
  'outline-ring focus-visible:outline-2 disabled:cursor-not-allowed disabled:text-disabled',
  'data-[state=active]:bg-card data-[state=active]:text-foreground data-[state=active]:shadow-card',
  'aria-[current=page]:bg-card aria-[current=page]:text-foreground aria-[current=page]:shadow-card',
  '[&_svg]:pointer-events-none [&_svg]:size-4 [&_svg]:shrink-0',
  'max-lg:after:absolute max-lg:after:inset-x-0 max-lg:after:inset-y-[-6px]',
);
