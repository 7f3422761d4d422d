import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronRight } from 'lucide-react';
import type { ComponentProps } from 'react';

import { describeFirstStepsStatus, isFirstStepsSectionDone } from '@/lib/guidance/first-steps/progress';

import { FirstStepsProgressRing } from './FirstStepsProgressRing';

type FirstStepsPillProps = ComponentProps<'button'> & { done: number; total: number; skipped: number };

/** At the foot of a section's sidebar. */
export function FirstStepsPill({ done, total, skipped, className, ...props }: FirstStepsPillProps) {
  return (
    <button
      type="button"
      data-slot="first-steps-section-pill"
      data-all-done={isFirstStepsSectionDone({ done, total }) || undefined}
      className={mergeClassNames(
        'flex w-full items-center gap-3 rounded-full bg-primary py-1.5 pr-4 pl-2 text-left text-primary-foreground',
        'outline-ring transition-colors hover:bg-primary-hover active:bg-primary-active',
        'focus-visible:outline-2 focus-visible:outline-offset-2',
        className,
      )}
      {...props}
    >
      <FirstStepsProgressRing done={done} total={total} />
      <span className="flex min-w-0 flex-1 flex-col">
        <span className="truncate text-sm font-medium">Erste Schritte</span>
        <span className="truncate text-xs">{describeFirstStepsStatus({ done, skipped, total })}</span>
      </span>
      <ChevronRight aria-hidden className="size-4 shrink-0" />
    </button>
  );
}
