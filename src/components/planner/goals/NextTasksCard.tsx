/*
 * Shows the start of a list of upcoming tasks, grouped under a heading for each day, with a link
 * to the plan. The head counts and sums up the whole list, while the body is cut to a few tasks.
 * The cut comes first and the grouping after it, so the limit is on tasks, not on days.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import { Meta } from '@veltrana/design-system/meta';
import { addDays, type Day } from '@veltrana/shared/planner/days';
import { formatTasksMinutes, formatWeekdayDayMonth } from '@veltrana/shared/planner/formats';
import { groupBy } from '@veltrana/shared/planner/once';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { ArrowRight } from 'lucide-react';

import { LERNPLANER_PATHS } from '@/lib/planner/paths';

import { PlannerCard } from '../kit/PlannerCard';
import { TaskRow } from '../tasks/TaskRow';
import { TaskSection } from '../tasks/TaskSection';

const NEXT_TASKS_LIMIT = 5;

/** @param tasks All that lie ahead, day by day; the first ones are listed. */
export function NextTasksCard({ tasks, today }: { tasks: readonly PlannerTask[]; today: Day }) {
  // With 3 tasks today and 4 tomorrow, the head counts 7, but the body shows 3 and 2, as the last
  // day may be cut short. The assertion on day is a precondition: tasks without a day must not be
  // passed in. The groups keep the order in which the days come in the list.
  const days = groupBy(tasks.slice(0, NEXT_TASKS_LIMIT), ({ day }) => day!);
  return (
    <Card size="sm" className="overflow-hidden pb-0">
      <PlannerCard
        title="Als Nächstes"
        meta={
          <Meta>
            {`${pluralize(tasks.length, 'Aufgabe', 'Aufgaben')} ab heute`}
            {formatTasksMinutes(tasks)}
          </Meta>
        }
        actions={
          <Button asChild variant="ghost" size="sm" className="-my-1 -mr-3">
            <Link to={LERNPLANER_PATHS.plan}>
              Im Plan ansehen
              <ArrowRight aria-hidden />
            </Link>
          </Button>
        }
      />
      <div data-task-list tabIndex={-1} className="border-subtle border-t outline-none">
        {[...days].map(([day, ofDay]) => (
          <TaskSection key={day} title={nextTaskDayLabel(day, today)}>
            {ofDay.map((task) => (
              <TaskRow key={task.id} task={task} today={today} />
            ))}
          </TaskSection>
        ))}
      </div>
    </Card>
  );
}

/** Heute · Montag, 2. Februar */
function nextTaskDayLabel(day: Day, today: Day) {
  // Days are compared as plain values, and any day other than today or tomorrow gets the bare
  // date.
  const date = formatWeekdayDayMonth(day);
  if (day === today) return `Heute · ${date}`;
  return day === addDays(today, 1) ? `Morgen · ${date}` : date;
}
