import { Progress as ProgressPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import type { ColouredTone } from './tone';
import { classVariants, mergeClassNames } from './utils';

type Look = { size?: 'md' | 'sm'; tone?: 'primary' | ColouredTone };

/** A caller's own colour for the bar comes in the style as `--progress-fill`. */
export function Progress({
  value: givenValue,
  max: givenMax = 100,
  size,
  tone = 'primary',
  className,
  ...props
}: ComponentProps<typeof ProgressPrimitive.Root> & Look) {
  // To the primitive, a value beyond its maximum is unknown, and so is one of nothing.
  const max = givenMax > 0 ? givenMax : 1;
  const value = typeof givenValue === 'number' ? Math.min(Math.max(givenValue, 0), max) : givenValue;

  return (
    <ProgressPrimitive.Root
      data-slot="progress"
      value={value}
      max={max}
      className={mergeClassNames(trackVariants({ size }), className)}
      {...props}
    >
      <ProgressPrimitive.Indicator
        data-slot="progress-indicator"
        className={mergeClassNames('size-full rounded-full transition-transform duration-500', FILLS[tone])}
        // Nothing lies a little further out: between two pixels its round end would still show.
        style={{ transform: `translateX(-${value ? 100 - (100 * value) / max : 101}%)` }}
      />
    </ProgressPrimitive.Root>
  );
}

type SegmentedProgressProps = ComponentProps<'div'> & Look & { segments: readonly number[] };

/** One bar in parts: a lesson each, filled as far as it has come. */
export function SegmentedProgress({
  segments,
  size,
  tone = 'primary',
  className,
  ...props
}: SegmentedProgressProps) {
  return (
    <div
      role="progressbar"
      data-slot="progress-segments"
      aria-valuemin={0}
      aria-valuemax={segments.length}
      aria-valuenow={segments.filter((segment) => segment >= 1).length}
      className={mergeClassNames('flex w-full gap-1', className)}
      {...props}
    >
      {segments.map((segment, index) => (
        <span
          // Segments have no identity but their place.
          key={index}
          data-slot="progress-segment"
          className={mergeClassNames(trackVariants({ size }), 'min-w-0 flex-1')}
        >
          <span
            className={mergeClassNames(
              'block h-full rounded-full transition-[width] duration-500',
              FILLS[tone],
            )}
            style={{ width: `${100 * limitToOne(segment)}%` }}
          />
        </span>
      ))}
    </div>
  );
}

function limitToOne(fraction: number) {
  return Math.min(Math.max(fraction, 0), 1);
}

const trackVariants = classVariants('relative w-full overflow-hidden rounded-full bg-muted', {
  variants: { size: { md: 'h-2', sm: 'h-1' } },
  defaultVariants: { size: 'md' },
});

const FILLS = {
  primary: 'bg-(--progress-fill,var(--color-primary))',
  apricot: 'bg-apricot',
  carmine: 'bg-carmine',
  clover: 'bg-clover',
  iris: 'bg-iris',
  lagoon: 'bg-lagoon',
  mustard: 'bg-mustard',
  pine: 'bg-pine',
  scarlet: 'bg-scarlet',
  slate: 'bg-slate',
};
