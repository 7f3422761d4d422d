/*
 * Puts together the content of the sheet for one task: a header with its place and state, a body
 * of sections, and a footer for checking it off. The task comes in as a prop, while goal, package
 * and today are read from the plan view. Status and kind of the task decide which sections appear;
 * note, history and management are there for each task. The pending state of the toggle lives at
 * the top, since both the footer and the question about the duration depend on it.
 */
import { Link } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Meta } from '@veltrana/design-system/meta';
import {
  SheetBody,
  SheetDescription,
  SheetFooter,
  SheetHeader,
  SheetTitle,
} from '@veltrana/design-system/sheet';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { approxPrefix, formatDayLong, formatDuration } from '@veltrana/shared/planner/formats';
import { CONTENT_KIND_LABELS, formatTimeWindow } from '@veltrana/shared/planner/texts';
import {
  goalById,
  isAppointment,
  isMaterialTask,
  isTaskSelected,
  lernpaketById,
  type PlannerTask,
} from '@veltrana/shared/planner/view';
import { Check, Play, Undo2 } from 'lucide-react';
import type { RefObject } from 'react';

import { GoalBadge } from '@/components/content/goals/GoalBadge';
import { usePending } from '@/hooks/usePending';
import { goalRoute, lernpaketRoute } from '@/lib/planner/paths';
import { useHasOpenableContent, useLernplanerView } from '@/lib/planner/queries';
import { useDurationAnswered, useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { LinkedText } from '../kit/LinkedText';
import { TaskStatusBadge } from '../kit/TaskStatusBadge';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ContentTile } from '../tasks/ContentTile';
import { useOpenContent } from '../tasks/useOpenContent';
import { ActualDurationPrompt } from './ActualDurationPrompt';
import { CopyAppointmentSection } from './CopyAppointmentSection';
import { PackageLink } from './PackageLink';
import { SheetSection } from './SheetSection';
import { AppointmentDurationReadout, TaskDurationField } from './TaskDurationField';
import { TaskHistorySection } from './TaskHistorySection';
import { TaskManageSection } from './TaskManageSection';
import { TaskNoteSection } from './TaskNoteSection';
import { TaskPlanSection } from './TaskPlanSection';

/**
 * `panel` is only passed on to the management section, which opens the dialogs.
 */
type TaskSheetProps = {
  task: PlannerTask;
  /** The field to start in. */
  focus: 'duration' | null;
  /** Gets the focus back from dialogs. */
  panel: RefObject<HTMLElement | null>;
};

/** All about one task, and all that can be done with it. */
export function TaskSheet({ task, focus, panel }: TaskSheetProps) {
  const view = useLernplanerView();
  const { toggleTaskDone } = useLernplanerActions();
  // Wraps the toggle so that the footer can show it as running and the duration question can wait
  // for it.
  const [isToggling, run] = usePending();
  const isDurationAnswered = useDurationAnswered(task.id);

  const lernpaket = lernpaketById(view, task.lernpaketId);
  const isOpen = task.status === 'offen';
  // Asks for the real duration of own material that was finished today, until it is answered. A
  // task finished yesterday is not asked about, nor is one whose toggle is still under way, so the
  // question does not flash up before the change is through.
  const asksForDuration =
    !isToggling && !isOpen && task.doneOn === view.today && isMaterialTask(view, task) && !isDurationAnswered;

  // Planning and copying are for open tasks, copying for appointments only. The duration is an
  // input for ordinary tasks and a readout for appointments, so exactly one of the two is
  // rendered. The material section needs both a package note and a task of own material.
  return (
    <>
      <TaskSheetHeader task={task} />
      {/* Above the keyboard of a phone, a head that stays would leave a note one line. */}
      <SheetBody className="low:flex-none low:overflow-visible flex flex-col gap-6">
        {asksForDuration && <ActualDurationPrompt task={task} focus={focus === 'duration'} />}
        {lernpaket?.note && isMaterialTask(view, task) && (
          <SheetSection title="Lernmaterial">
            <LinkedText text={lernpaket.note} className="text-sm" />
            <PackageLink task={task} />
          </SheetSection>
        )}
        {isOpen && <TaskPlanSection task={task} />}
        {isOpen && isAppointment(task) && <CopyAppointmentSection task={task} />}
        {isAppointment(task) ? (
          <AppointmentDurationReadout minutes={task.minutes} />
        ) : (
          <TaskDurationField task={task} />
        )}
        <TaskNoteSection task={task} />
        <TaskHistorySection task={task} />
        <TaskManageSection task={task} panel={panel} />
      </SheetBody>
      <TaskSheetFooter
        task={task}
        isToggling={isToggling}
        onToggle={() => void run(() => toggleTaskDone(task.id))}
      />
    </>
  );
}

/**
 * Reads the view itself, for the time zone in which the time window is put into words and for
 * today, which the status badge needs.
 */
function TaskSheetHeader({ task }: { task: PlannerTask }) {
  const view = useLernplanerView();
  const isFixed = isAppointment(task);
  // Being an appointment goes before the kind of content: a case with fixed times is described as
  // "Fester Termin".
  const kind = isFixed ? 'Fester Termin' : CONTENT_KIND_LABELS[task.kind].label;
  // Entries of the meta line may be empty: `statusLine` can give null, and a task of 0 minutes
  // shows no duration. Otherwise the duration carries the prefix for estimates if the task is
  // estimated.
  return (
    <SheetHeader className="gap-3">
      <TaskPlace task={task} />
      <div className="flex items-start gap-3">
        <ContentTile kind={task.kind} fixed={isFixed} size="lg" />
        <div className="min-w-0">
          <SheetTitle className="wrap-anywhere hyphens-auto">{withSoftHyphens(task.title)}</SheetTitle>
          <SheetDescription>{task.lesson ? `${kind} · ${task.lesson.title}` : kind}</SheetDescription>
        </div>
      </div>
      <Meta>
        {statusLine(task)}
        {formatTimeWindow(task, view.einstellungen.timeZone)}
        {task.minutes > 0 && approxPrefix(task.estimated) + formatDuration(task.minutes)}
      </Meta>
      <div className="flex flex-wrap gap-2">
        <TaskStatusBadge task={task} today={view.today} />
        {!isTaskSelected(view, task) && <Badge>Übersprungen</Badge>}
      </div>
    </SheetHeader>
  );
}

/** The goal and the package that a task belongs to. */
function TaskPlace({ task: { lernpaketId, lernzielId } }: { task: PlannerTask }) {
  // Goal and package are looked up in the view, not taken from the ids. An id without a match is
  // treated like none, and the task is then shown as a to-do.
  const view = useLernplanerView();
  const { closeTask } = useLernplanerUiActions();
  const goal = goalById(view, lernzielId);
  const lernpaket = lernpaketById(view, lernpaketId);
  const linkClasses = 'outline-ring rounded-full outline-offset-2 focus-visible:outline-2';
  // The package is shown next to a goal only, because its route is built from both ids. Each link
  // closes the task on a click, so that the sheet does not stay over the page it leads to.
  return (
    <div className="flex min-w-0 items-center gap-2">
      {goal ? (
        <Link
          {...goalRoute(goal.id)}
          onClick={closeTask}
          className={`flex max-w-1/2 shrink-0 ${linkClasses}`}
        >
          <GoalBadge goal={goal} />
        </Link>
      ) : (
        <Badge>To-do</Badge>
      )}
      {goal && lernpaket && (
        <Link
          {...lernpaketRoute(goal.id, lernpaket.id)}
          onClick={closeTask}
          className={`text-muted-foreground hover:text-foreground min-w-0 truncate text-sm ${linkClasses}`}
        >
          {lernpaket.name}
        </Link>
      )}
    </div>
  );
}

/**
 * For an open task only the day counts: with one it reads "Geplant" and the date, without one
 * "Ungeplant". For a finished one `alreadyDone` goes first, so a date in `doneOn` is not shown
 * beside it. If neither is there the result is null.
 */
function statusLine({ alreadyDone, day, doneOn, status }: PlannerTask) {
  if (status === 'offen') return day ? `Geplant ${formatDayLong(day)}` : 'Ungeplant';
  if (alreadyDone) return 'Als bereits erledigt markiert';
  return doneOn && `Erledigt ${formatDayLong(doneOn)}`;
}

type TaskSheetFooterProps = { task: PlannerTask; isToggling: boolean; onToggle: () => void };

/**
 * The toggle is the same button in both directions; the status of the task decides its label and
 * icon.
 */
function TaskSheetFooter({ task, isToggling, onToggle }: TaskSheetFooterProps) {
  const openContent = useOpenContent();
  const isOpen = task.status === 'offen';
  // The hook has to stand on the left of `&&`. The other way round it would be skipped for
  // finished tasks, and the order of hooks would change as soon as a task is checked off.
  const canOpen = useHasOpenableContent(task) && isOpen;
  // One button leads at a time. With content to open, that button does and checking off is subtle;
  // without it checking off is primary. Undoing is secondary.
  return (
    <SheetFooter>
      <Button
        variant={isOpen ? (canOpen ? 'subtle' : 'primary') : 'secondary'}
        loading={isToggling}
        onClick={onToggle}
      >
        {isOpen ? <Check aria-hidden /> : <Undo2 aria-hidden />}
        {isOpen ? 'Abhaken' : 'Abhaken zurücknehmen'}
      </Button>
      {canOpen && (
        <Button onClick={() => openContent(task)}>
          <Play aria-hidden />
          Inhalt öffnen
        </Button>
      )}
    </SheetFooter>
  );
}
