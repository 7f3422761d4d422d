/*
 * Shows the tasks of a package in one of three ways: an empty note, a list by lesson for a
 * learning path, or a flat list that may be reordered. Done tasks stay in the list and are counted
 * per lesson. Whether a lesson is open is local to its card; marking it done and moving tasks go
 * through the planner's actions. Both need care with focus, since the button just used may vanish
 * or reach its end.
 */
import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { WindowedBody } from '@veltrana/design-system/data-table-window';
import { ItemGroup } from '@veltrana/design-system/item';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { isDone } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { isMaterialLernpaket } from '@veltrana/shared/planner/drafts';
import { groupByLesson } from '@veltrana/shared/planner/goals';
import type { Lernpaket } from '@veltrana/shared/planner/records';
import type { LernplanerView, PlannerTask } from '@veltrana/shared/planner/view';
import { ArrowDown, ArrowUp, ListChecks } from 'lucide-react';
import { type ComponentProps, useRef, useState } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';

import { restoreFocusAfterRemoval } from '../frame/focusReturn';
import { FoldChevron } from '../kit/FoldChevron';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { TaskRow } from '../tasks/TaskRow';

type LernpaketTaskListProps = {
  data: LernplanerView;
  lernpaket: Lernpaket;
  /** Those that were not skipped, in order. */
  selectedTasks: readonly PlannerTask[];
};

/**
 * Expects skipped tasks to be removed already; what it gets is used both for display and for
 * working out where the list ends.
 */
export function LernpaketTaskList({ data, lernpaket, selectedTasks }: LernpaketTaskListProps) {
  const { art, deselected, id } = lernpaket;
  if (selectedTasks.length === 0) {
    return (
      <Card>
        <PageEmpty compact icon={<ListChecks />} title="Keine Aufgaben">
          Dieses Lernpaket hat keine ausgewählten Aufgaben mehr.
        </PageEmpty>
      </Card>
    );
  }
  // Lessons are shown for learning paths alone. All other kinds get the flat list, with move
  // buttons unless the package consists of material.
  if (art !== 'lernpfad') {
    return (
      <OrderedTaskList orderable={!isMaterialLernpaket(lernpaket)} tasks={selectedTasks} today={data.today} />
    );
  }

  const lessons = groupByLesson(selectedTasks);
  // The first lesson with an open task, which is the one that starts unfolded. If the first is
  // done, the second half done and the third untouched, it is the second. If all are done it is
  // `undefined`, and all start folded.
  const current = lessons.find((lesson) => !lesson.tasks.every(isDone));
  // A lesson without a title is numbered by its position in this list, starting at 1, not by its
  // own index.
  return (
    <div className="flex flex-col gap-3">
      {lessons.map((lesson, index) => (
        <LessonCard
          key={lesson.key}
          title={lesson.title || `Lektion ${index + 1}`}
          tasks={lesson.tasks}
          lernpaketId={id}
          selected={!deselected}
          defaultOpen={lesson === current}
          today={data.today}
        />
      ))}
    </div>
  );
}

type OrderedTaskListProps = { orderable: boolean; tasks: readonly PlannerTask[]; today: Day };

function OrderedTaskList({ orderable, tasks, today }: OrderedTaskListProps) {
  // The ends are those of the list shown: of five tasks, index 0 can't go up and index 4 can't go
  // down, and a single task can do neither.
  return (
    <WindowedBody
      rows={tasks}
      Body={TaskListBody}
      renderRow={(task, index) => (
        <TaskRow task={task} today={today} hideMaterial showDay>
          {orderable && (
            <div className="relative z-10 -mr-2 flex shrink-0 max-sm:flex-col">
              <MoveButton task={task} direction={-1} isAtEnd={index === 0} />
              <MoveButton task={task} direction={1} isAtEnd={index === tasks.length - 1} />
            </div>
          )}
        </TaskRow>
      )}
    />
  );
}

/**
 * Defined at module level so that its identity stays the same between renders; a component created
 * inline would be mounted anew each time. The props come last, so the caller can override the
 * defaults. `tabIndex` lets the list take focus from code without being a tab stop.
 */
function TaskListBody(props: ComponentProps<typeof ItemGroup>) {
  return <ItemGroup data-task-list tabIndex={-1} {...props} />;
}

type MoveButtonProps = { task: PlannerTask; direction: -1 | 1; isAtEnd: boolean };

/** Where it leads no further it only looks disabled, or whoever has moved a task there would lose the focus. */
function MoveButton({ task: { id, title }, direction, isAtEnd }: MoveButtonProps) {
  const { moveTaskOrder } = useLernplanerActions();
  const isUp = direction === -1;
  return (
    <TooltipIconButton
      icon={isUp ? <ArrowUp aria-hidden /> : <ArrowDown aria-hidden />}
      label={`„${title}“ ${isUp ? 'nach oben' : 'nach unten'}`}
      className="text-icon aria-disabled:text-disabled not-aria-disabled:hover:text-foreground aria-disabled:cursor-not-allowed"
      tooltip={isUp ? 'Nach oben' : 'Nach unten'}
      aria-disabled={isAtEnd}
      onClick={() => {
        // `aria-disabled` doesn't stop clicks as `disabled` would, so the check has to be made
        // here.
        if (!isAtEnd) void moveTaskOrder(id, direction);
      }}
    />
  );
}

type LessonCardProps = {
  title: string;
  tasks: readonly PlannerTask[];
  lernpaketId: string;
  /** Its package was not skipped. */
  selected: boolean;
  /**
   * Read once, when the card mounts.
   */
  defaultOpen: boolean;
  today: Day;
};

function LessonCard({ title, tasks, lernpaketId, selected, defaultOpen, today }: LessonCardProps) {
  const { markLessonDone } = useLernplanerActions();
  // Finishing a lesson therefore neither folds it nor unfolds the next; after mounting, opening
  // and closing is up to the user.
  const [isOpen, setIsOpen] = useState(defaultOpen);
  // Gives the focus a place to go when the button for marking the lesson done disappears.
  const trigger = useRef<HTMLButtonElement>(null);
  const doneCount = tasks.filter(isDone).length;
  const isAllDone = doneCount === tasks.length;
  // The tasks were grouped by lesson, so the first speaks for all. Without a lesson it is
  // `undefined` and there is no button; the check compares with `undefined` because an index of 0
  // would be falsy.
  const lessonIndex = tasks[0]?.lesson?.index;

  // The trigger's `after` layer covers the whole row, so the button needs its own `z-10` to stay
  // clickable above it. It appears only when the lesson is open, its package isn't skipped and
  // something is left to do.
  return (
    <Collapsible asChild open={isOpen} onOpenChange={setIsOpen}>
      <Card size="sm" className="gap-0 overflow-hidden py-0">
        <div className="hover:bg-card-hover relative flex flex-wrap items-center gap-x-3 gap-y-1 px-4 py-3 transition-colors">
          <h2 className="min-w-0 flex-1 basis-40">
            <CollapsibleTrigger
              ref={trigger}
              // All of the row opens it.
              className="group/trigger after:outline-ring flex max-w-full items-center gap-2 text-left text-sm font-semibold outline-none after:absolute after:inset-0 after:rounded-lg focus-visible:after:outline-2 focus-visible:after:-outline-offset-2"
            >
              <FoldChevron />
              <span className="truncate">{title}</span>
            </CollapsibleTrigger>
          </h2>
          {isOpen && selected && !isAllDone && lessonIndex !== undefined && (
            <Button
              type="button"
              variant="subtle"
              size="sm"
              className="relative z-10 max-sm:order-last"
              onClick={({ currentTarget }) => {
                // Comes before the action, while the button is still on the page: once all tasks
                // are done, it is no longer rendered. The target is a function, so the ref is read
                // when it is called.
                restoreFocusAfterRemoval(currentTarget, () => trigger.current);
                void markLessonDone(lernpaketId, lessonIndex);
              }}
            >
              Als bereits erledigt markieren
            </Button>
          )}
          <span
            className={mergeClassNames(
              'text-xs tabular-nums',
              isAllDone ? 'font-medium text-clover' : 'text-muted-foreground',
            )}
          >
            {`${doneCount} / ${tasks.length}`}
          </span>
        </div>
        <CollapsibleContent>
          <div
            role="list"
            data-task-list
            tabIndex={-1}
            className="divide-subtle border-subtle divide-y border-t outline-none"
          >
            {tasks.map((task) => (
              <TaskRow key={task.id} task={task} today={today} compact showDay />
            ))}
          </div>
        </CollapsibleContent>
      </Card>
    </Collapsible>
  );
}
