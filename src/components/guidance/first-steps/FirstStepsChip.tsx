import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { describeFirstStepsStatus, isFirstStepsSectionDone } from '@/lib/first-steps/progress';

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
      className={mergeClassNames(
        SECTION_CHIP_CLASS,
        'pl-1 max-[23.75rem]:pr-1',
        'max-[27rem]:group-has-[[data-slot=section-chip][data-active=true]:not(:first-child)]/section-chips:pr-1',
        className,
      )}
      {...props}
    >
      <FirstStepsProgressRing done={done} total={total} className="size-8" />
      {/* On phones the ring has to do beside a later chip, or that one's name would be cut; on the narrowest always. */}
      <span
        className={mergeClassNames(
          'max-[23.75rem]:sr-only',
          'max-[27rem]:group-has-[[data-slot=section-chip][data-active=true]:not(:first-child)]/section-chips:sr-only',
        )}
      >
        Erste Schritte
        <span className="sr-only">, {describeFirstStepsStatus({ done, skipped, total })}</span>
      </span>
    </button>
  );
}
