/*
 * Renders the step navigation of a case as an ordered list, with room for actions at its right
 * end. `DetailStepBar` is the container whose width the steps respond to, so a `DetailStep`
 * belongs inside it: its `step-bar` width classes are measured against that container and not the
 * window.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Check } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';

type DetailStepBarProps = ComponentProps<'nav'> & {
  /** At the right end. */
  actions?: ReactNode;
};

/**
 * The steps of a case. Right below the hero it joins it; inside a `DetailScreen` it gets there with `-mt-8`, the
 * stack's gap. Where the bar is narrow only the present step shows its label.
 */
export function DetailStepBar({ actions, className, children, ...props }: DetailStepBarProps) {
  // The two selectors square the top corners where the bar meets the hero, either as its next
  // sibling or as a direct child of that sibling. Any deeper and the corners stay round.
  return (
    <nav
      data-slot="step-bar"
      className={mergeClassNames(
        'bg-card shadow-card @container/step-bar rounded-xl print:hidden',
        '[[data-slot=detail-hero]+*>&]:rounded-t-none [[data-slot=detail-hero]+&]:rounded-t-none',
        className,
      )}
      {...props}
    >
      <div className="flex items-center gap-2 p-2">
        <ol className="flex min-w-0 flex-1 items-center gap-1">{children}</ol>
        {actions && <div className="flex shrink-0 items-center gap-2">{actions}</div>}
      </div>
    </nav>
  );
}

export type DetailStepState = 'current' | 'done' | 'upcoming';

/**
 * Takes what a button takes, so `disabled` and `onClick` go straight to it.
 */
type DetailStepProps = ComponentProps<'button'> & {
  /** From 1. */
  index: number;
  /**
   * Done replaces the number with a check mark and shares the strong colour with the current step;
   * upcoming is muted.
   */
  state: DetailStepState;
};

export function DetailStep({ index, state, className, children, ...props }: DetailStepProps) {
  const isCurrent = state === 'current';

  // In a narrow bar the other steps shrink to their circle, but their label stays readable for
  // screen readers, with the number in front, as in "Schritt 2: ". Hover and press colours apply
  // only while the button is enabled.
  return (
    <li
      data-slot="step-bar-item"
      data-state={state}
      className={mergeClassNames(
        isCurrent ? 'min-w-0 flex-1 @page-md/step-bar:flex-initial' : 'shrink-0 @page-md/step-bar:shrink',
        'min-w-0',
      )}
    >
      <button
        type="button"
        aria-current={isCurrent ? 'step' : undefined}
        className={mergeClassNames(
          'flex h-10 max-w-full items-center gap-2 rounded-full text-sm transition-colors',
          'outline-ring enabled:hover:bg-accent enabled:active:bg-accent-active focus-visible:outline-2',
          isCurrent
            ? 'pr-4 pl-2'
            : 'w-10 justify-center @page-md/step-bar:w-auto @page-md/step-bar:pr-4 @page-md/step-bar:pl-2',
          className,
        )}
        {...props}
      >
        <span
          aria-hidden
          className={mergeClassNames(
            'flex size-6 shrink-0 items-center justify-center rounded-full text-xs font-bold text-inverse tabular-nums',
            state === 'current' || state === 'done' ? 'bg-hero-strong' : 'bg-hero-muted',
          )}
        >
          {state === 'done' ? <Check className="size-3.5" strokeWidth={3} /> : index}
        </span>
        <span
          className={mergeClassNames(
            'truncate',
            isCurrent ? 'font-bold' : 'text-foreground-secondary @max-page-md/step-bar:sr-only',
          )}
        >
          <span className="sr-only">{`Schritt ${index}: `}</span>
          {children}
        </span>
      </button>
    </li>
  );
}
