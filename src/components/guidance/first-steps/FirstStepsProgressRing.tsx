import { mergeClassNames } from '@veltrana/design-system/utils';
import { Check } from 'lucide-react';

import { isFirstStepsSectionDone } from '@/lib/guidance/first-steps/progress';

type FirstStepsProgressRingProps = { done: number; total: number; className?: string };

/** In the colour of the text around it. */
export function FirstStepsProgressRing({ done, total, className }: FirstStepsProgressRingProps) {
  const share = total > 0 ? Math.min(Math.max(done / total, 0), 1) : 0;
  const circle = { cx: 18, cy: 18, r: 16.5, fill: 'none', stroke: 'currentColor', strokeWidth: 2.5 };
  return (
    <span
      aria-hidden
      data-slot="first-steps-ring"
      className={mergeClassNames('relative flex size-9 shrink-0 items-center justify-center', className)}
    >
      <svg viewBox="0 0 36 36" className="absolute inset-0 size-full! -rotate-90 text-current!">
        <circle {...circle} opacity={0.25} />
        <circle
          {...circle}
          pathLength={1}
          strokeDasharray="1 1"
          strokeDashoffset={1 - share}
          className="transition-[stroke-dashoffset] duration-700 ease-out motion-reduce:transition-none"
        />
      </svg>
      {isFirstStepsSectionDone({ done, total }) ? (
        <Check className="size-4 text-current!" />
      ) : (
        <span className="text-xs font-semibold tabular-nums">{`${done}/${total}`}</span>
      )}
    </span>
  );
}
