import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { describeFirstStepsStatus, isFirstStepsSectionDone } from '@/lib/guidance/first-steps/progress';

import { FIRST_STEPS_CHIP_CLASS } from '../../app-shell/sidebar/section-chips';
import { FirstStepsProgressRing } from './FirstStepsProgressRing';

type FirstStepsChipProps = ComponentProps<'button'> & { done: number; total: number; skipped: number };

/** Before the other chips of a section. */
export function FirstStepsChip({ done, total, skipped, className, ...props }: FirstStepsChipProps) {
  return (
    <button
      type="button"
      data-slot="first-steps-section-chip"
      data-all-done={isFirstStepsSectionDone({ done, total }) || undefined}
      className={mergeClassNames(FIRST_STEPS_CHIP_CLASS, className)}
      {...props}
    >
      <FirstStepsProgressRing done={done} total={total} className="size-8" />
      <span className="max-[27rem]:sr-only">
        Erste Schritte
        <span className="sr-only">, {describeFirstStepsStatus({ done, skipped, total })}</span>
      </span>
    </button>
  );
}
