/*
 * Moves a task to another day, by a quick number of days or by a calendar. One panel does the work
 * and is wrapped in two ways: with a button that opens it, or anchored to an element elsewhere,
 * with the open state held by the caller. Both kinds of choice go through the same submission,
 * whose onDone closes the popover.
 */
import { Button } from '@veltrana/design-system/button';
import { DatePickerPopover } from '@veltrana/design-system/DatePicker';
import {
  Popover,
  PopoverAnchor,
  PopoverContent,
  PopoverDescription,
  PopoverHeader,
  PopoverTitle,
  PopoverTrigger,
} from '@veltrana/design-system/popover';
import { isMissed } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { dayPickerLabel } from '@veltrana/shared/planner/texts';
import { isAppointment, type PlannerTask } from '@veltrana/shared/planner/view';
import { type ComponentProps, type ReactElement, type RefObject, useRef, useState } from 'react';

import { usePlanToday } from '@/lib/planner/queries';

import { isFocusLost } from '../frame/focusReturn';
import { useSubmission } from '../frame/useOpening';
import { useLernplanerActions } from '../kit/useLernplanerActions';

type Align = ComponentProps<typeof PopoverContent>['align'];

/** "Verschieben", or what giving a task its first day is called. */
export function moveLabel(task: PlannerTask) {
  // Without a day there is nothing to move yet, so the label asks for a first one, worded
  // differently for appointments and other tasks.
  return task.day === null ? dayPickerLabel(isAppointment(task)) : 'Verschieben';
}

/** "+1 Tag"; a missed task has tomorrow before it. */
export function nextDayLabel(task: PlannerTask, today: Day) {
  return isMissed(task, today) ? 'Auf morgen verschieben' : '+1 Tag';
}

type MoveTaskPanelProps = {
  task: PlannerTask;
  /** The task has moved. */
  onDone: () => void;
  /** Right before the task may leave the place where it stands. */
  beforeMove?: () => void;
};

type MoveTaskPopoverContentProps = MoveTaskPanelProps & {
  align?: Align;
  onCloseAutoFocus?: (event: Event) => void;
};

/**
 * onDone is left out because MoveTaskPopoverAt sets its own, which closes the popover. The
 * remaining props are spread after it and would replace it.
 */
type MoveTaskPopoverAtProps = Omit<MoveTaskPopoverContentProps, 'onDone'> & {
  anchor: RefObject<HTMLElement | null>;
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
};

/** For tasks in a row or on the plan, of which there are many: nothing of it is there until it opens for the first time. */
export function MoveTaskPopoverAt({ anchor, isOpen, onOpenChange, ...content }: MoveTaskPopoverAtProps) {
  const [wasOpened, setWasOpened] = useState(false);
  // Setting state while rendering makes React render again at once; the check of wasOpened keeps
  // that from looping. It is not set back, so closing leaves the popover mounted.
  if (isOpen && !wasOpened) setWasOpened(true); // and stays, to fade
  if (!wasOpened) return null;

  return (
    <Popover open={isOpen} onOpenChange={onOpenChange}>
      <PopoverAnchor virtualRef={anchor} />
      <MoveTaskPopoverContent onDone={() => onOpenChange(false)} {...content} />
    </Popover>
  );
}

function MoveTaskPopoverContent({
  align = 'start',
  onCloseAutoFocus,
  ...panel
}: MoveTaskPopoverContentProps) {
  return (
    <PopoverContent
      align={align}
      collisionPadding={12}
      className="w-80 max-w-[calc(100vw-1.5rem)]"
      onCloseAutoFocus={onCloseAutoFocus}
    >
      <MoveTaskPanel {...panel} />
    </PopoverContent>
  );
}

/**
 * Days to add. A single day is not among them; the row menu has an entry of its own for that.
 */
const QUICK_DAYS = [2, 3, 4];

function MoveTaskPanel({ task, onDone, beforeMove }: MoveTaskPanelProps) {
  const { postponeTask, setTaskDay } = useLernplanerActions();
  const today = usePlanToday();
  // Remembers what was pressed, so that only that quick button shows the loading state. "calendar"
  // equals none of the numbers, so after a pick there no button shows it.
  const [chosen, setChosen] = useState<number | 'calendar'>();
  const { isSubmitting, submit } = useSubmission(true, onDone);

  // The write is handed over uncalled, so it starts only when submit runs the callback. Inside it,
  // beforeMove has to come before the write, while the task still stands in its old place and its
  // surroundings can be looked up.
  function move(choice: typeof chosen, write: () => Promise<boolean>) {
    void submit(() => {
      setChosen(choice);
      beforeMove?.();
      return write();
    });
  }

  return (
    <>
      <PopoverHeader>
        <PopoverTitle>{moveLabel(task)}</PopoverTitle>
        {isAppointment(task) && <PopoverDescription>Die Uhrzeit bleibt erhalten.</PopoverDescription>}
      </PopoverHeader>
      {task.day !== null && (
        <div className="grid grid-cols-3 gap-2">
          {QUICK_DAYS.map((days) => (
            <Button
              key={days}
              variant="subtle"
              size="sm"
              loading={isSubmitting && chosen === days}
              onClick={() => move(days, () => postponeTask(task.id, days))}
            >
              {`+${days} Tage`}
            </Button>
          ))}
        </div>
      )}
      <div className="-mx-1 -mb-3 flex justify-center">
        <DatePickerPopover
          value={task.day ?? ''}
          min={today}
          onSelect={(day) => day && move('calendar', () => setTaskDay(task.id, day))}
        />
      </div>
    </>
  );
}

type MoveTaskPopoverProps = {
  task: PlannerTask;
  /** The button that opens it. */
  children: ReactElement;
  align?: Align;
};

export function MoveTaskPopover({ task, children, align }: MoveTaskPopoverProps) {
  const [isOpen, setIsOpen] = useState(false);
  const trigger = useRef<HTMLButtonElement>(null);
  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger ref={trigger} asChild>
        {children}
      </PopoverTrigger>
      <MoveTaskPopoverContent
        task={task}
        align={align}
        onDone={() => setIsOpen(false)}
        onCloseAutoFocus={(event) => {
          // Replaces the popover's own return of focus. The button gets the focus only if it was
          // lost, so an element that has taken it in the meantime keeps it, and the page does not
          // scroll.
          event.preventDefault();
          if (isFocusLost()) trigger.current?.focus({ preventScroll: true });
        }}
      />
    </Popover>
  );
}
