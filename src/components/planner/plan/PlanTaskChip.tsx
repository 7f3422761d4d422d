import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { TooltipButton, TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { isDone, isMissed } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDurationShort } from '@veltrana/shared/planner/formats';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { CONTENT_KIND_LABELS } from '@veltrana/shared/planner/texts';
import { isAppointment, type PlannerTask } from '@veltrana/shared/planner/view';
import { Calendar } from 'lucide-react';
import { type DragEvent, memo, type MouseEvent, useRef, useState } from 'react';

import { GoalDot } from '@/components/content/goals/GoalDot';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { keepTaskListFocus, restoreFocusAfterRemoval } from '../frame/focusReturn';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ContentTile } from '../tasks/ContentTile';
import { moveLabel, MoveTaskPopoverAt } from '../tasks/MoveTaskPopover';
import { TaskTime } from '../tasks/TaskTime';
import { isDraggable } from './useTaskDrop';

type PlanTaskChipProps = {
  task: PlannerTask;
  goal?: Lernziel;
  today: Day;
  /** The script that a section is of, where nothing else names it. */
  material?: string;
  /** Among the tasks that wait for a day, not on one. */
  isInTray?: boolean;
};

/** A task on the plan, to be opened, dragged to a day or moved on. One that didn't change is not drawn again. */
export const PlanTaskChip = memo(function PlanTaskChip({
  task,
  goal,
  today,
  material,
  isInTray = false,
}: PlanTaskChipProps) {
  const { openTask } = useLernplanerUiActions();
  const [isMoving, setIsMoving] = useState(false);
  const chip = useRef<HTMLDivElement>(null);
  const moveButton = useRef<HTMLButtonElement>(null);
  // Known from the press: the buttons unfold under the pointer, and may be where the drag seems to start.
  const isActionPressed = useRef(false);
  const isFixed = isAppointment(task);

  function keepFocus() {
    const button = moveButton.current;
    if (button && isInTray) keepTaskListFocus(button, task.id);
    else restoreFocusAfterRemoval(button, followTask(task, button));
  }
  function startDrag(event: DragEvent) {
    if (isActionPressed.current) return event.preventDefault();
    const { dataTransfer } = event;
    dataTransfer.setData('text/plain', task.id);
    dataTransfer.effectAllowed = 'move';
  }

  return (
    <>
      <div
        ref={chip}
        data-slot="plan-task-chip"
        data-moving={isMoving || undefined}
        draggable={isDraggable(task)}
        onPointerDownCapture={() => (isActionPressed.current = false)}
        onDragStart={startDrag}
        className={mergeClassNames(
          'group/chip relative flex rounded-md border bg-background text-sm transition-colors',
          isInTray ? 'items-start' : 'flex-col',
          isDraggable(task) && 'cursor-grab active:cursor-grabbing',
          isFixed
            ? 'border-transparent border-l-4 border-l-apricot bg-apricot-soft'
            : 'hover:border-input-hover',
          // Faded as a whole, it can only be read in ink and on white.
          isDone(task) && 'bg-transparent opacity-60 [&_span]:text-foreground',
        )}
      >
        <button
          type="button"
          className="outline-ring min-w-0 flex-1 cursor-[inherit] rounded-[inherit] text-left focus-visible:outline-2 focus-visible:-outline-offset-2"
          onClick={() => openTask(task.id)}
        >
          {/* Fills the button: what is pressed on a button itself, and not on something in it, can't be dragged. */}
          <span className="flex flex-col gap-1 p-1.5">
            {isFixed && <TaskTime task={task} />}
            <span
              className={mergeClassNames(
                'line-clamp-3 leading-snug font-medium hyphens-auto wrap-break-word',
                isDone(task) && 'line-through',
              )}
            >
              {withSoftHyphens(task.title)}
            </span>
            {material && <span className="text-muted-foreground text-xs wrap-anywhere">{material}</span>}
            <ChipFacts task={task} goal={goal} today={today} isInTray={isInTray} />
          </span>
        </button>
        {!isDone(task) && (
          <div
            onPointerDown={() => (isActionPressed.current = true)}
            className={mergeClassNames(
              'print:hidden',
              isInTray ? TRAY_ACTIONS_CLASSES : WEEK_ACTIONS_CLASSES,
            )}
          >
            <div className="flex min-h-0 justify-end gap-1 overflow-hidden px-1">
              {!isInTray && <NextDayButton task={task} isLate={isMissed(task, today)} />}
              <TooltipIconButton
                ref={moveButton}
                className={RING_WITHIN}
                icon={<Calendar aria-hidden />}
                label={`${moveLabel(task)}: ${task.title}`}
                tooltip={`${moveLabel(task)} …`}
                onClick={() => setIsMoving(true)}
              />
            </div>
          </div>
        )}
      </div>
      <MoveTaskPopoverAt
        anchor={chip}
        isOpen={isMoving}
        onOpenChange={setIsMoving}
        task={task}
        beforeMove={keepFocus}
        onCloseAutoFocus={(event) => {
          event.preventDefault();
          moveButton.current?.focus({ preventScroll: true });
        }}
      />
    </>
  );
});

const TRAY_ACTIONS_CLASSES = mergeClassNames(
  'opacity-0 group-focus-within/chip:opacity-100 group-hover/chip:opacity-100 group-data-moving/chip:opacity-100',
  '[@media(hover:none)]:opacity-100',
);
/** Folded away, and yet there for the keyboard. */
const WEEK_ACTIONS_CLASSES = mergeClassNames(
  'grid grid-rows-[0fr] transition-[grid-template-rows] duration-200 motion-reduce:transition-none',
  'group-focus-within/chip:grid-rows-[1fr] group-hover/chip:grid-rows-[1fr] group-data-moving/chip:grid-rows-[1fr]',
  '[@media(hover:none)]:grid-rows-[1fr]',
);
/** What folds them away would cut a ring around them. */
const RING_WITHIN = 'focus-visible:-outline-offset-2';

function ChipFacts({ task, goal, today, isInTray }: PlanTaskChipProps) {
  const { estimated, kind, minutes } = task;
  const isLate = isMissed(task, today);
  const hasRoom = isInTray || !isLate; // a day's column holds little beside "verpasst"
  const duration = formatDurationShort(minutes);

  return (
    <span className="text-muted-foreground flex flex-wrap items-center gap-x-1 text-xs">
      {!isAppointment(task) && hasRoom && (
        <ContentTile kind={kind} size="sm" className="size-4 rounded-none bg-transparent" />
      )}
      <GoalDot goal={goal} className="size-2" />
      <span className="sr-only">
        {CONTENT_KIND_LABELS[kind].label}, {estimated && 'geschätzt '}
        {minutes > 0 && `${duration}, `}
        {standingOf(task, today)}
      </span>
      {minutes > 0 && (
        <span aria-hidden className="tabular-nums">
          {estimated && hasRoom && '≈ '}
          {duration}
        </span>
      )}
      {isLate && (
        <span aria-hidden className="text-scarlet font-medium">
          verpasst
        </span>
      )}
    </span>
  );
}

function standingOf(task: PlannerTask, today: Day) {
  if (isDone(task)) return 'erledigt';
  if (task.day === null) return 'ungeplant';
  return isMissed(task, today) ? 'verpasst' : 'eingeplant';
}

type NextDayButtonProps = {
  task: PlannerTask;
  /** Its day is over, and the next one is tomorrow. */
  isLate: boolean;
};

/** The focus goes along, so that another press moves the task on. */
function NextDayButton({ task, isLate }: NextDayButtonProps) {
  const { postponeTask } = useLernplanerActions();

  function moveOn({ currentTarget }: MouseEvent<HTMLButtonElement>) {
    const write = postponeTask(task.id, 1);
    restoreFocusAfterRemoval(currentTarget, followTask(task, currentTarget), write);
  }
  return (
    <TooltipButton
      variant="ghost"
      size="sm"
      className={mergeClassNames('px-2', RING_WITHIN)}
      tooltip={isLate ? 'Auf morgen verschieben' : 'Um einen Tag verschieben'}
      aria-label={`${task.title} ${isLate ? 'auf morgen' : 'um einen Tag'} verschieben`}
      data-shift-task={task.id}
      onClick={moveOn}
      // The focus goes along: a key that is held would take the task weeks away.
      onKeyDown={(event) => event.key === 'Enter' && event.repeat && event.preventDefault()}
    >
      +1
    </TooltipButton>
  );
}

/** To whichever day the task is drawn on now. From one that has left the week, to what stood beside it. */
function followTask({ id }: PlannerTask, control: Element | null) {
  const row = control?.closest('li');
  const neighbour =
    row?.nextElementSibling ?? row?.previousElementSibling ?? row?.closest('[data-slot=card]');
  return () =>
    document.querySelector<HTMLElement>(`[data-shift-task="${CSS.escape(id)}"]`) ??
    neighbour?.querySelector<HTMLElement>('a, button');
}
