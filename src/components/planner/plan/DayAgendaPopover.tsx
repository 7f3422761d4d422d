import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Popover, PopoverContent, PopoverTitle, PopoverTrigger } from '@veltrana/design-system/popover';
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  budgetLabel,
  dayCapacity,
  dayHasEstimate,
  dayKind,
  dayLoadMinutes,
  type TasksByDay,
  tasksOnDay,
} from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { approxPrefix, formatDurationShort, formatWeekdayDayMonth } from '@veltrana/shared/planner/formats';
import {
  goalById,
  isAppointment,
  type LernplanerView,
  matchesGoalFilter,
  materialName,
  type PlannerTask,
} from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { ArrowRight } from 'lucide-react';
import { type ReactElement, useRef, useState } from 'react';

import { GoalDot } from '@/components/content/goals/GoalDot';
import { dayRoute } from '@/lib/planner/paths';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { setFocusReturnTarget } from '../frame/focusReturn';
import { BudgetBar } from '../kit/BudgetBar';
import { ContentTile } from '../tasks/ContentTile';
import { TaskRowCheckbox } from '../tasks/TaskCheckbox';
import { TaskTime } from '../tasks/TaskTime';
import { DayStudyTimeButton } from './DayStudyTimeButton';

type DayAgendaProps = {
  data: LernplanerView;
  day: Day;
  byDay: TasksByDay;
  /** The goals whose tasks are listed; none means all. */
  filter?: readonly string[];
};

/** The tasks of a day, to be ticked off or opened, below the button that shows the day. */
export function DayAgendaPopover({ children, ...agenda }: DayAgendaProps & { children: ReactElement }) {
  const [isOpen, setIsOpen] = useState(false);
  const trigger = useRef<HTMLButtonElement>(null);
  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger ref={trigger} asChild>
        {children}
      </PopoverTrigger>
      <PopoverContent
        align="start"
        collisionPadding={12}
        className="w-90 max-w-[calc(100vw-1.5rem)]"
        onOpenAutoFocus={(event) => {
          // Its first button would open a tooltip, which the first Escape then closes in its place.
          event.preventDefault();
          (event.currentTarget as HTMLElement).focus();
        }}
        onCloseAutoFocus={(event) => {
          const isDialogOpen = document.activeElement?.closest('[role=dialog], [role=alertdialog]');
          if (isDialogOpen) event.preventDefault();
        }}
      >
        <DayAgenda
          {...agenda}
          onClose={() => setIsOpen(false)}
          nameFocusReturn={() => setFocusReturnTarget(() => trigger.current)}
        />
      </PopoverContent>
    </Popover>
  );
}

type DayAgendaContentProps = DayAgendaProps & {
  onClose: () => void;
  /** What opens from here gives the focus back to the agenda's own button. */
  nameFocusReturn: () => void;
};

function DayAgenda({ data, day, byDay, filter = [], onClose, nameFocusReturn }: DayAgendaContentProps) {
  const settings = data.einstellungen;
  const load = dayLoadMinutes(data, day, byDay);
  const capacity = dayCapacity(settings, day);
  const date = formatWeekdayDayMonth(day);
  const tasks = tasksOnDay(data, day, byDay);
  const shown = tasks.filter(({ lernzielId }) => matchesGoalFilter(filter, lernzielId));
  const hiddenCount = tasks.length - shown.length;
  const withoutTime = dayKind(settings, day) === 'lernfrei' ? 'Lernfrei' : 'Kein Lerntag';

  return (
    <div className="flex flex-col gap-3">
      <div className="flex items-center justify-between gap-2">
        <PopoverTitle>{date}</PopoverTitle>
        <DayStudyTimeButton
          compact
          day={day}
          settings={settings}
          className="-mr-1.5"
          onOpened={() => {
            nameFocusReturn();
            onClose();
          }}
        />
      </div>
      <div className="flex flex-col gap-1.5">
        <BudgetBar label={`Auslastung ${date}`} load={load} budget={capacity} />
        <p className="type-meta">
          {budgetLabel(load, capacity, dayHasEstimate(data, day, byDay)) || withoutTime}
        </p>
      </div>
      <div
        data-task-list
        tabIndex={-1}
        className="outline-ring -mx-2 max-h-[340px] overflow-y-auto rounded-md focus-visible:outline-2"
      >
        {shown.length === 0 && <p className="text-muted-foreground px-2 py-3">Nichts eingeplant</p>}
        <ul>
          {shown.map((task) => (
            <AgendaRow key={task.id} data={data} task={task} nameFocusReturn={nameFocusReturn} />
          ))}
        </ul>
      </div>
      {hiddenCount > 0 && (
        <p className="text-muted-foreground text-xs">
          {pluralize(hiddenCount, 'weitere Aufgabe', 'weitere Aufgaben')} durch den Lernzielfilter
          ausgeblendet
        </p>
      )}
      <Button asChild variant="link" size="sm" className="self-start">
        <Link {...dayRoute(day)} onClick={onClose}>
          Tag öffnen
          <ArrowRight aria-hidden />
        </Link>
      </Button>
    </div>
  );
}

type AgendaRowProps = Pick<DayAgendaContentProps, 'data' | 'nameFocusReturn'> & { task: PlannerTask };

function AgendaRow({ data, task, nameFocusReturn }: AgendaRowProps) {
  const { openTask } = useLernplanerUiActions();
  const { id, kind, title } = task;
  const isDone = task.status === 'erledigt';
  const goal = goalById(data, task.lernzielId);
  const duration = task.minutes > 0 && approxPrefix(task.estimated) + formatDurationShort(task.minutes);
  const facts = [duration, materialName(data, task)];

  return (
    <li data-task-row={id} className="hover:bg-accent flex items-center gap-3 rounded-md px-2">
      <TaskRowCheckbox task={task} />
      <ContentTile kind={kind} fixed={isAppointment(task)} size="sm" />
      <button
        type="button"
        className="outline-ring flex min-w-0 flex-1 flex-col rounded-sm py-2 text-left focus-visible:outline-2"
        onClick={() => {
          nameFocusReturn();
          openTask(id);
        }}
      >
        {isAppointment(task) && <TaskTime task={task} />}
        <span
          className={mergeClassNames(
            'font-medium',
            isDone && 'font-normal text-muted-foreground line-through',
          )}
        >
          {title}
        </span>
        <span className="text-muted-foreground flex items-center gap-1.5 text-xs tabular-nums">
          {goal && <GoalDot goal={goal} className="size-2" />}
          {facts.filter(Boolean).join(' · ')}
        </span>
      </button>
    </li>
  );
}
