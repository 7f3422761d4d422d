/*
 * Draws load as a share of budget, coloured by its status: 90 of 120 fills 75%, and 150 of 120
 * stops at 100%.
 */
import { Progress } from '@veltrana/design-system/progress';
import { loadStatus } from '@veltrana/shared/planner/dayPlan';

type BudgetBarProps = { load: number; budget: number; label: string; className?: string };

const TONES = { frei: 'slate', knapp: 'apricot', ueberlastet: 'scarlet' } as const;

/** How much of a day's study time is taken; `budgetLabel` says it in words. */
export function BudgetBar({ budget, className, label, load }: BudgetBarProps) {
  const status = loadStatus(load, budget);
  // This status has no entry in TONES, and the bar stays empty without dividing by the budget.
  const isWithoutBudget = status === 'zusaetzlich';
  return (
    <Progress
      size="sm"
      aria-label={label}
      className={className}
      tone={isWithoutBudget ? undefined : TONES[status]}
      value={isWithoutBudget ? 0 : Math.min(100, (100 * load) / budget)}
    />
  );
}
