import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

/** Floats at the end of a page while something on it waits for an answer. Give it an `aria-label`. */
export function ActionBar({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      role="region"
      className={mergeClassNames(
        'sticky bottom-[calc(var(--app-bottom-bar-height,0px)+1rem)] z-30 flex flex-wrap items-center justify-end gap-x-3 gap-y-1',
        'rounded-[1.5rem] border bg-popover py-2 pr-2 pl-5 text-foreground shadow-xl',
        'animate-in animation-duration-200 fade-in-0 slide-in-from-bottom-4 motion-reduce:animate-none',
        className,
      )}
      {...props}
    />
  );
}

export function ActionBarText({ className, ...props }: ComponentProps<'p'>) {
  return (
    <p
      aria-live="polite"
      className={mergeClassNames('min-w-25 flex-1 text-sm text-muted-foreground max-sm:text-xs', className)}
      {...props}
    />
  );
}

export function ActionBarActions({ className, ...props }: ComponentProps<'div'>) {
  return <div className={mergeClassNames('flex shrink-0 items-center gap-2', className)} {...props} />;
}
