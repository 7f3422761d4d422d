/*
 * Draws the steps of creating a goal as a numbered list and marks how far the user has come. It
 * holds no state: each entry compares its own number with the step prop and is done, current or
 * still ahead.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Check } from 'lucide-react';

export type CreateStep = 1 | 2 | 3;
/**
 * The place in this array plus one is the step number, so names and the CreateStep union have to
 * change together.
 */
const CREATE_STEPS = ['Lernziel', 'Inhalte', 'Prüfen'];

export function CreateStepIndicator({ step }: { step: CreateStep }) {
  return (
    <ol aria-label="Schritte" className="flex flex-wrap items-center gap-2 text-sm sm:gap-3">
      {CREATE_STEPS.map((name, index) => {
        const number = index + 1;
        const isCurrent = number === step;
        // At step 2, number 1 gets the check, 2 is highlighted and 3 stays muted. The current step
        // is not done, so the last one shows its number even at step 3.
        const isDone = number < step;
        return (
          <li
            key={name}
            aria-current={isCurrent ? 'step' : undefined}
            className={mergeClassNames(
              'flex items-center gap-2',
              isCurrent ? 'text-foreground font-medium' : 'text-muted-foreground',
            )}
          >
            {index > 0 && <span aria-hidden className="bg-border mr-0 h-px w-4 sm:mr-1 sm:w-8" />}
            <span
              className={mergeClassNames(
                'flex size-6 shrink-0 items-center justify-center rounded-full text-xs font-medium tabular-nums',
                isCurrent || isDone ? 'bg-primary text-primary-foreground' : 'bg-muted text-muted-foreground',
              )}
            >
              {isDone ? <Check aria-hidden className="size-3.5" /> : number}
            </span>
            {name}
            {isDone && <span className="sr-only"> (erledigt)</span>}
          </li>
        );
      })}
    </ol>
  );
}
