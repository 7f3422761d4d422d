/*
 * Shows a goal's progress as a percentage, a bar in the goal's colour and a count of finished
 * contents.
 */
import { StatCard } from '@veltrana/design-system/stat-card';
import type { Lernziel } from '@veltrana/shared/planner/records';
import type { LucideIcon } from 'lucide-react';

import { GoalProgress } from '../kit/GoalProgress';

type ProgressCardProps = {
  icon: LucideIcon;
  /** Gives the bar its colour. */
  goal: Lernziel;
  barLabel: string;
  done: number;
  total: number;
  /**
   * Taken as given and not worked out from done and total, so the caller has to keep the three in
   * agreement.
   */
  pct: number;
};

export function ProgressCard({ icon, goal, barLabel, done, total, pct }: ProgressCardProps) {
  return (
    <StatCard size="sm" valueFit="shrink" icon={icon} label="Fortschritt" value={`${pct} %`}>
      <div className="flex flex-col gap-2">
        <GoalProgress goal={goal} aria-label={barLabel} value={pct} />
        <p className="type-meta tabular-nums">{`${done} von ${total} Inhalten erledigt`}</p>
      </div>
    </StatCard>
  );
}
