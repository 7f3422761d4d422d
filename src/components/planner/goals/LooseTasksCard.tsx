/*
 * Lists tasks under the heading "Einzelaufgaben" in one card, a TaskRow for each, with the count
 * in the card's head. The list's wrapper has tabIndex -1, so script can focus it while the Tab key
 * passes it by.
 */
import { Card } from '@veltrana/design-system/card';
import type { Day } from '@veltrana/shared/planner/days';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';

import { PlannerCard } from '../kit/PlannerCard';
import { TaskRow } from '../tasks/TaskRow';
import { TaskSection } from '../tasks/TaskSection';

export function LooseTasksCard({ tasks, today }: { tasks: readonly PlannerTask[]; today: Day }) {
  // Without tasks there is no card at all, so a parent can render this unconditionally.
  if (tasks.length === 0) return null;
  return (
    <Card size="sm" className="overflow-hidden pb-0">
      <PlannerCard
        title="Einzelaufgaben"
        meta={`${pluralize(tasks.length, 'Aufgabe', 'Aufgaben')} ohne Lernpaket`}
      />
      <div data-task-list tabIndex={-1} className="border-subtle border-t outline-none">
        <TaskSection title="Einzelaufgaben" hideTitle>
          {tasks.map((task) => (
            <TaskRow key={task.id} task={task} today={today} showDay />
          ))}
        </TaskSection>
      </div>
    </Card>
  );
}
