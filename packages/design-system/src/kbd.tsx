/*
 * Renders a key cap as a kbd element that lets presses through to whatever it sits in.
 */
import type { ComponentProps } from 'react';

import { classVariants, mergeClassNames } from './utils';

type KbdProps = ComponentProps<'kbd'> & { variant?: 'default' | 'inverse' };

export function Kbd({ variant, className, ...props }: KbdProps) {
  return <kbd data-slot="kbd" className={mergeClassNames(kbdVariants({ variant }), className)} {...props} />;
}

/**
 * min-w-5 equals the height, so a single letter gets a square cap and longer names widen it.
 * `inverse` takes its colour from the surrounding text, with 15% of it as background.
 */
const kbdVariants = classVariants(
  [
    'pointer-events-none inline-flex h-5 min-w-5 items-center justify-center gap-1 rounded-sm px-1',
    'font-sans text-xs font-medium tabular-nums select-none',
    // Doubled, because a key cap often sits in a button, which sizes its icons too.
    "[&&_svg:not([class*='size-'])]:size-3",
  ],
  {
    variants: {
      variant: {
        default: 'bg-muted text-muted-foreground',
        inverse: 'bg-current/15 text-inherit',
      },
    },
    defaultVariants: { variant: 'default' },
  },
);
