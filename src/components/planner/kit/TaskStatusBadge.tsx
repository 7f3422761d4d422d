import { Badge } from '@veltrana/design-system/badge';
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
  const { day, deselected, status } = task;
  if (status === 'erledigt') {
    return (
      <Badge variant="clover">
        <Check aria-hidden />
        {DONE_LABEL}
      </Badge>
    );
  }
  if (day && day < today) return <Badge variant="scarlet">Verpasst</Badge>;
  if (!day && !deselected) return <Badge>Ungeplant</Badge>;
  return hideOpen ? null : <Badge>Offen</Badge>;
}
