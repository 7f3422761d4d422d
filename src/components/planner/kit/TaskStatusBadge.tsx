import { Badge } from '@veltrana/design-system/badge';
import { isDone, isMissed } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { DONE_LABEL } from '@veltrana/shared/planner/texts';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Check } from 'lucide-react';

type TaskStatusBadgeProps = {
  task: Pick<PlannerTask, 'day' | 'deselected' | 'status'>;
  today: Day;
  /** Where every task is open unless it says otherwise. */
  hideOpen?: boolean;
};

export function TaskStatusBadge({ hideOpen = false, task, today }: TaskStatusBadgeProps) {
  if (isDone(task)) {
    return (
      <Badge variant="clover">
        <Check aria-hidden />
        {DONE_LABEL}
      </Badge>
    );
  }
  if (isMissed(task, today)) return <Badge variant="scarlet">Verpasst</Badge>;
  if (!task.day && !task.deselected) return <Badge>Ungeplant</Badge>;
  return hideOpen ? null : <Badge>Offen</Badge>;
}
