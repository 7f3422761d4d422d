/*
 * Joins controls into one row or column by styling its direct children: edges that meet lose their
 * rounding and one of their two borders. It relies on each control being a direct child, and
 * without an orientation it is horizontal.
 */
import type { ComponentProps } from 'react';

import { classVariants, mergeClassNames } from './utils';

type ButtonGroupProps = ComponentProps<'div'> & { orientation?: 'horizontal' | 'vertical' };

/** Buttons that share their edges, and the touch areas that end there too. */
export function ButtonGroup({ orientation, className, ...props }: ButtonGroupProps) {
  return (
    <div
      role="group"
      data-slot="button-group"
      data-orientation={orientation}
      className={mergeClassNames(buttonGroupVariants({ orientation }), className)}
      {...props}
    />
  );
}

/**
 * A focused child is raised so that its neighbour does not cover the outline. On narrow screens
 * touch areas end where two buttons meet; at the outer ends they reach 13px from inside the
 * border, which is 12px beyond the edge. Groups within a group are set apart by a gap instead of
 * joined.
 */
const buttonGroupVariants = classVariants(
  [
    'flex w-fit items-stretch *:focus-visible:z-10 has-[>[data-slot=button-group]]:gap-2',
    '[&>input]:min-w-0 [&>input]:flex-1',
  ],
  {
    variants: {
      orientation: {
        horizontal: [
          '[&>:not(:first-child)]:rounded-l-none [&>:not(:first-child)]:border-l-0',
          '[&>:not(:last-child)]:rounded-r-none',
          'max-lg:[&>*]:after:inset-x-0 max-lg:[&>:first-child]:after:left-[-13px]',
          'max-lg:[&>:last-child]:after:right-[-13px]',
        ],
        vertical: [
          'flex-col',
          '[&>:not(:first-child)]:rounded-t-none [&>:not(:first-child)]:border-t-0',
          '[&>:not(:last-child)]:rounded-b-none',
          'max-lg:[&>:not(:first-child)]:after:top-0 max-lg:[&>:not(:last-child)]:after:bottom-0',
        ],
      },
    },
    defaultVariants: { orientation: 'horizontal' },
  },
);
