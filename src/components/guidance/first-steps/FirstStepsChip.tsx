import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { describeFirstStepsStatus, isFirstStepsSectionDone } from '@/lib/guidance/first-steps/progress';

import { SECTION_CHIP_CLASS } from '../../app-shell/sidebar/section-chips';
import { FirstStepsProgressRing } from './FirstStepsProgressRing';

type FirstStepsChipProps = ComponentProps<'button'> & { done: number; total: number; skipped: number };

/** Before the other chips of a section. */
export function FirstStepsChip({ done, total, skipped, className, ...props }: FirstStepsChipProps) {
  return (
    <button
      type="button"
      data-slot="first-steps-section-chip"
      data-all-done={isFirstStepsSectionDone({ done, total }) || undefined}
      // On phones the ring has to do, or the name of the chosen chip beside it would be cut.
      className={mergeClassNames(SECTION_CHIP_CLASS, 'pl-1 max-[27rem]:pr-1', className)}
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
