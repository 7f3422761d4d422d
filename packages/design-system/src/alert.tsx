/*
 * Shows a boxed message whose variant decides both its colours and how screen readers announce it.
 * The box lays out a grid of two columns and hands its title colour down as a CSS variable; title
 * and description place themselves in the second column.
 */
import type { ComponentProps } from 'react';

import { part } from './part';
import { classVariants, mergeClassNames } from './utils';

type AlertProps = ComponentProps<'div'> & {
  variant?: 'neutral' | 'apricot' | 'clover' | 'scarlet' | 'slate';
};

/** A boxed message; an icon as its first child gets a column of its own. */
export function Alert({ variant = 'neutral', className, ...props }: AlertProps) {
  // An `alert` interrupts what a screen reader is saying, a `status` waits for a pause. Only
  // scarlet interrupts, unless the caller passes a role, which wins.
  return (
    <div
      data-slot="alert"
      role={variant === 'scarlet' ? 'alert' : 'status'}
      className={mergeClassNames(alertVariants({ variant }), className)}
      {...props}
    />
  );
}

/**
 * Without an icon the first column is 0 wide, so the text starts at the padding. A direct svg
 * child opens it to 1.25rem and spans both rows, beside title and description.
 */
const alertVariants = classVariants(
  [
    'grid w-full scroll-my-4 grid-cols-[0_1fr] content-start items-start gap-y-0.5 rounded-lg border px-4 py-3 text-sm',
    'has-[>svg]:grid-cols-[1.25rem_1fr] has-[>svg]:gap-x-3',
    '[&>svg]:pointer-events-none [&>svg]:row-span-2 [&>svg]:size-5',
  ],
  {
    variants: {
      variant: {
        neutral: 'border-border bg-card [&>svg]:text-muted-foreground',
        apricot:
          'border-apricot/40 bg-apricot-soft [--alert-title:var(--color-apricot)] [&>svg]:text-apricot-icon',
        clover:
          'border-clover/40 bg-clover-soft [--alert-title:var(--color-clover)] [&>svg]:text-clover-icon',
        scarlet:
          'border-scarlet/40 bg-scarlet-soft [--alert-title:var(--color-scarlet)] [&>svg]:text-scarlet-icon',
        slate: 'border-slate/40 bg-slate-soft [--alert-title:var(--color-slate)] [&>svg]:text-slate-icon',
      },
    },
  },
);

/**
 * The neutral variant sets no `--alert-title`, so its title falls back to the foreground colour.
 */
export const AlertTitle = part(
  'div',
  'alert-title',
  'col-start-2 font-bold text-(--alert-title,var(--color-foreground))',
);

export const AlertDescription = part(
  'div',
  'alert-description',
  'col-start-2 grid justify-items-start gap-2 text-foreground-secondary',
);
