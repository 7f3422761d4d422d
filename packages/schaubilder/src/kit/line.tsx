import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { STROKE } from './looks';
import { lineColorFor, type SchaubildIntensity, type SchaubildTone } from './tones';

type Direction = keyof typeof TURNS;

type SchaubildArrowProps = ComponentProps<'svg'> & {
  direction?: Direction;
  tone?: SchaubildTone;
  intensity?: SchaubildIntensity;
};

/** An arrow on its own between two boxes. What it means stands beside it, for screen readers only. */
export function SchaubildArrow({
  direction = 'right',
  tone,
  intensity,
  className,
  ...props
}: SchaubildArrowProps) {
  return (
    <svg
      data-slot="schaubild-arrow"
      aria-hidden
      viewBox="0 0 24 24"
      strokeWidth={2.5}
      className={mergeClassNames(
        STROKE,
        'size-8 shrink-0 place-self-center',
        TURNS[direction],
        lineColorFor(tone, intensity),
        className,
      )}
      {...props}
    >
      <path d="M4 12H19M13 6L19 12L13 18" />
    </svg>
  );
}

/** The tip of a line, placed by whoever draws the line. */
export function SchaubildTip({ direction, className }: { direction: Direction; className?: string }) {
  return (
    <svg
      data-slot="schaubild-tip"
      aria-hidden
      viewBox="0 0 12 12"
      strokeWidth={2}
      className={mergeClassNames(STROKE, 'absolute size-3', TURNS[direction], className)}
    >
      <path d="M5.5 1.5L11 6L5.5 10.5" />
    </svg>
  );
}

const TURNS = { right: '', down: 'rotate-90', left: 'rotate-180', up: '-rotate-90' };

/** A piece of vertical line. The caller gives it height and colour. */
export function SchaubildStem({ tip, className }: { tip?: 'down' | 'up'; className: string }) {
  return (
    <span aria-hidden className={mergeClassNames('relative block w-3 shrink-0', className)}>
      <span className="absolute inset-y-0 left-[calc(50%-1px)] border-l-2 border-current" />
      {tip && <SchaubildTip direction={tip} className={tip === 'down' ? 'bottom-0' : 'top-0'} />}
    </span>
  );
}

/** How two boxes belong together, for those who can't see the line. */
export function SchaubildRelationText({ children }: { children?: string }) {
  return children ? <span className="sr-only"> {children} </span> : null;
}
