/*
 * Draws a round badge with a number, or with a check mark once the state is 'completed'. It is
 * hidden from screen readers, which is why LessonsNav says number and completion again in text.
 */
import { classVariants } from '@veltrana/design-system/utils';
import { Check } from 'lucide-react';

type UnitNumberBadgeProps = {
  number: number;
  state: 'completed' | 'open' | 'upcoming';
  size?: 'md' | 'sm';
};

/** A lesson's number, which becomes a check mark. */
export function UnitNumberBadge({ number, state, size = 'md' }: UnitNumberBadgeProps) {
  return (
    <span aria-hidden className={numberBadge({ size, state })}>
      {state === 'completed' ? <Check /> : number}
    </span>
  );
}

/**
 * May stand below the component, since it is read only on rendering, when the module has been
 * evaluated.
 */
const numberBadge = classVariants(
  'relative flex shrink-0 items-center justify-center rounded-full font-medium tabular-nums',
  {
    variants: {
      size: { md: 'size-9 text-sm [&>svg]:size-5', sm: 'size-7 text-xs [&>svg]:size-4' },
      state: {
        completed: 'bg-clover-strong text-tone-foreground',
        open: 'bg-primary text-primary-foreground',
        upcoming: 'bg-muted text-foreground-secondary',
      },
    },
  },
);
