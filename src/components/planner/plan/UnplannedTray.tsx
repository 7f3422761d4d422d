/*
 * Lists the open tasks that still need a day, grouped by goal and then by learning package, with
 * to-dos that belong to no goal at the end. The tray derives its tasks from the plan data, the
 * goal filter and the days already on screen, then hands each goal to a foldable section, whose
 * groups draw the task chips. Which goals are open is kept in the tray itself, while each group
 * keeps its own state for showing more than its first tasks. The counts in the header, sections
 * and groups come from one shared component, each fed with its own list.
 */
import { Card } from '@veltrana/design-system/card';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { Meta } from '@veltrana/design-system/meta';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { isMissed } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { formatTasksMinutes, sumMinutes } from '@veltrana/shared/planner/formats';
import {
  activeGoalIds,
  activeGoals,
  missedInEarlierWeeks,
  unplannedByGoal,
} from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import type { LernplanerView, PlannerTask } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { type ComponentProps, type ReactNode, useState } from 'react';

import { GoalDot } from '@/components/content/goals/GoalDot';
import { useGoalFilter } from '@/stores/lernplanerUi.store';

import { FoldButton } from '../kit/FoldButton';
import { FoldChevron } from '../kit/FoldChevron';
import { missedNote } from '../kit/missedNote';
import { useFold } from '../kit/useFold';
import { PlanTaskChip } from './PlanTaskChip';

/**
 * A group of exactly 12 shows them all and gets no button; with 13 it shows 12 and offers "Alle 13
 * anzeigen".
 */
const TRAY_GROUP_LIMIT = 12;

type UnplannedTrayProps = {
  data: LernplanerView;
  /** Whose tasks stand above, also those that were missed. */
  shownDays: readonly Day[];
};

/** The open tasks that need a day, or a new one after a week in which they were missed. */
export function UnplannedTray({ data, shownDays }: UnplannedTrayProps) {
  // The stored goal filter goes through the current data first, and the result narrows the
  // grouping below.
  const filter = activeGoalIds(data, useGoalFilter());
  // A missed task whose day is among `shownDays` already stands above, so listing it here would
  // show it twice. With one week on screen, a task missed on its Tuesday is dropped, while one
  // missed two weeks before stays.
  const missed = missedInEarlierWeeks(data).filter(({ day }) => !shownDays.includes(day!));
  const { goals, sonstige } = unplannedByGoal(data, filter, missed);
  // Flattened only for the total in the header and the empty check; the sections below draw from
  // `goals` and `sonstige` directly.
  const tasks = [...goals.flatMap((entry) => entry.tasks), ...sonstige];
  // Kept here: the last task of a goal takes the goal along, and comes back when its day could not be saved.
  const [opened, setOpened] = useState<Readonly<Record<string, boolean>>>({});
  // Yields the props that control one section. The key is the goal's id, or the fixed word
  // 'sonstige' for the to-dos, and a key that was never toggled counts as closed.
  const foldOf = (id: string) => ({
    open: opened[id] ?? false,
    // Copies the latest state instead of the one from this render, so toggling one section keeps
    // what was set for the others.
    onOpenChange: (open: boolean) => setOpened((others) => ({ ...others, [id]: open })),
  });

  // With nothing to list, the heading confirms that all is planned, but only if there are active
  // goals. Without any, the tray renders nothing at all.
  if (tasks.length === 0) {
    return activeGoals(data).length > 0 ? (
      <SectionHeading title="Ungeplant" subtitle="Alle Aufgaben sind eingeplant." className="mb-0" />
    ) : null;
  }
  return (
    <section id="ungeplant" aria-labelledby="ungeplant-title" className="scroll-mb-24">
      <SectionHeading
        id="ungeplant-title"
        title="Ungeplant"
        subtitle={
          <>
            <span className="max-lg:hidden">Zieh eine Aufgabe auf einen Tag, um sie dort einzuplanen.</span>
            <span className="lg:hidden">Tippe auf eine Aufgabe und wähle einen Tag.</span>
          </>
        }
        actions={<TasksMeta tasks={tasks} today={data.today} />}
      />
      <Card
        size="sm"
        data-task-list
        tabIndex={-1}
        className="divide-subtle gap-0 divide-y overflow-hidden py-0"
      >
        {goals.map(({ goal, groups, tasks: goalTasks }) => (
          <TrayGoalSection
            key={goal.id}
            data={data}
            goal={goal}
            name={goal.name}
            tasks={goalTasks}
            {...foldOf(goal.id)}
          >
            {groups.map((group) => (
              <TrayTaskGroup
                key={group.lernpaket?.id ?? 'einzelaufgaben'}
                data={data}
                goal={goal}
                tasks={group.tasks}
                title={group.lernpaket?.name ?? 'Einzelaufgaben'}
              />
            ))}
          </TrayGoalSection>
        ))}
        {sonstige.length > 0 && (
          <TrayGoalSection data={data} name="To-dos" tasks={sonstige} {...foldOf('sonstige')}>
            <TrayTaskGroup data={data} tasks={sonstige} />
          </TrayGoalSection>
        )}
      </Card>
    </section>
  );
}

/**
 * The number of tasks is always shown, the duration only when the minutes add up to more than 0.
 * Missed tasks are counted against `today`, so the same list can read differently on the next day.
 */
function TasksMeta({ tasks, today }: { tasks: readonly PlannerTask[]; today: Day }) {
  return (
    <Meta className="tabular-nums">
      {pluralize(tasks.length, 'Aufgabe', 'Aufgaben')}
      {sumMinutes(tasks) > 0 && formatTasksMinutes(tasks)}
      {missedNote(tasks.filter((task) => isMissed(task, today)).length)}
    </Meta>
  );
}

/**
 * `open` and `onOpenChange` take their types from `Collapsible`, because they are passed on to it
 * unchanged.
 */
type TrayGoalSectionProps = Pick<ComponentProps<typeof Collapsible>, 'onOpenChange' | 'open'> & {
  data: LernplanerView;
  /** None for to-dos. */
  goal?: Lernziel;
  name: string;
  tasks: readonly PlannerTask[];
  children: ReactNode;
};

/**
 * The rest props in `fold` make this a controlled section: it keeps no open state, so it can
 * unmount with its last task and come back as it was. The header's count covers the goal's whole
 * list, including tasks its groups have cut off.
 */
function TrayGoalSection({ data, goal, name, tasks, children, ...fold }: TrayGoalSectionProps) {
  return (
    <Collapsible {...fold}>
      <h3>
        <CollapsibleTrigger variant="row">
          <FoldChevron />
          <GoalDot goal={goal} />
          <span className="flex min-w-0 flex-1 gap-x-3 max-sm:flex-col sm:items-center sm:justify-between">
            <span className="truncate font-semibold">{name}</span>
            <TasksMeta tasks={tasks} today={data.today} />
          </span>
        </CollapsibleTrigger>
      </h3>
      <CollapsibleContent className="flex flex-col gap-5 px-4 pt-1 pb-4">{children}</CollapsibleContent>
    </Collapsible>
  );
}

type TrayTaskGroupProps = {
  data: LernplanerView;
  goal?: Lernziel;
  tasks: readonly PlannerTask[];
  /**
   * Left out for to-dos, whose section header already carries the name and the same count.
   */
  title?: string;
};

function TrayTaskGroup({ data, goal, tasks, title }: TrayTaskGroupProps) {
  // Belongs to this group alone, so expanding one package leaves the goal's other packages short.
  const [isExpanded, setIsExpanded] = useFold();
  // Only the chips are cut. The count in the title and on the button use the full `tasks`, so the
  // reader can tell how many are hidden.
  const shown = isExpanded ? tasks : tasks.slice(0, TRAY_GROUP_LIMIT);

  return (
    <div className="flex flex-col gap-2">
      {title && (
        <div className="flex justify-between gap-x-3 max-sm:flex-col sm:items-baseline">
          <h4 className="min-w-0 truncate text-sm font-medium">{title}</h4>
          <TasksMeta tasks={tasks} today={data.today} />
        </div>
      )}
      <ul className="@page-sm/page:grid-cols-2 @page-lg/page:grid-cols-3 @page-xl/page:grid-cols-4 grid gap-2">
        {shown.map((task) => (
          <li key={task.id} data-task-row={task.id}>
            <PlanTaskChip isInTray task={task} goal={goal} today={data.today} />
          </li>
        ))}
      </ul>
      {tasks.length > TRAY_GROUP_LIMIT && (
        <FoldButton className="self-start" isOpen={isExpanded} onOpenChange={setIsExpanded}>
          {isExpanded ? 'Weniger anzeigen' : `Alle ${tasks.length} anzeigen`}
        </FoldButton>
      )}
    </div>
  );
}
