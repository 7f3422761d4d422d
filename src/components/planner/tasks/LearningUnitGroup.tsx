/*
 * Lists tasks grouped by lesson. A unit with one task is drawn as a plain row, a larger one as a
 * collapsible row with its progress and the task rows inside. The caller draws the rows through a
 * callback, so grouping and folding stay apart from how a task looks.
 */
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { Meta } from '@veltrana/design-system/meta';
import { isDone } from '@veltrana/shared/planner/dayPlan';
import { formatTasksMinutes } from '@veltrana/shared/planner/formats';
import { groupByLesson } from '@veltrana/shared/planner/goals';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import type { ReactNode } from 'react';

import { FoldChevron } from '../kit/FoldChevron';

type LearningUnitsProps = {
  tasks: readonly PlannerTask[];
  /** Its lesson is open at first. */
  next?: PlannerTask;
  /**
   * Its result goes straight into arrays, so the element it returns needs a key of its own.
   */
  row: (task: PlannerTask) => ReactNode;
};

/** The rows of tasks, with those of a lesson in one place. */
export function LearningUnits({ tasks, next, row }: LearningUnitsProps) {
  // The task in next is found by identity: it has to be the very object that the unit holds, as an
  // equal copy would leave the group closed.
  return groupByLesson(tasks).map((unit) =>
    unit.tasks.length === 1 ? (
      row(unit.tasks[0]!)
    ) : (
      <LearningUnitGroup
        key={unit.key}
        unit={unit}
        defaultOpen={next !== undefined && unit.tasks.includes(next)}
      >
        {unit.tasks.map(row)}
      </LearningUnitGroup>
    ),
  );
}

type LearningUnitGroupProps = {
  unit: ReturnType<typeof groupByLesson<PlannerTask>>[number];
  defaultOpen?: boolean;
  /** The rows of its tasks. */
  children: ReactNode;
};

/** The tasks of a lesson, where there are several, as one row that opens. */
function LearningUnitGroup({ unit, defaultOpen = false, children }: LearningUnitGroupProps) {
  const { tasks, title } = unit;
  // With 5 tasks of which 2 are not done, the row says "3 von 5 erledigt" and adds the minutes of
  // those 2. Once all are done, the second part is left out.
  const open = tasks.filter((task) => !isDone(task));
  return (
    <Collapsible role="listitem" defaultOpen={defaultOpen}>
      <CollapsibleTrigger variant="row">
        <FoldChevron className="size-5" />
        <span className="flex min-w-0 flex-1 flex-col gap-0.5">
          <span className="truncate font-medium">{title}</span>
          <Meta>
            {`${tasks.length - open.length} von ${tasks.length} erledigt`}
            {open.length > 0 && `${formatTasksMinutes(open)} offen`}
          </Meta>
        </span>
      </CollapsibleTrigger>
      <CollapsibleContent
        role="list"
        className="divide-subtle border-subtle flex flex-col divide-y border-t sm:pl-8"
      >
        {children}
      </CollapsibleContent>
    </Collapsible>
  );
}
