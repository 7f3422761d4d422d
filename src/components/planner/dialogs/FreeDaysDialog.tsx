/*
 * Marks a range of days as free of study time, with an optional reason, and removes ranges entered
 * earlier. The chosen range is state of the dialog: the calendar changes it, and the summary and
 * the affected tasks follow from it on each render. The reason is held by useUnsavedText, whose
 * save wraps the call that stores the range. Removing works separately and takes effect at once,
 * without the save button.
 */
import { Button } from '@veltrana/design-system/button';
import { Calendar } from '@veltrana/design-system/DatePicker';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import {
  Item,
  ItemActions,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemTitle,
} from '@veltrana/design-system/item';
import { TextField } from '@veltrana/design-system/TextField';
import { nextLearnDay, openTasksInRange, upcomingFreeRanges } from '@veltrana/shared/planner/dayPlan';
import { type Day, dayToLocalDate, localDateToDay } from '@veltrana/shared/planner/days';
import { formatDayRange, formatDayShort } from '@veltrana/shared/planner/formats';
import type { FreeRange } from '@veltrana/shared/planner/records';
import { planResumesMessage } from '@veltrana/shared/planner/texts';
import { type LernplanerView, materialName, type PlannerTask } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { Trash2 } from 'lucide-react';
import { useId, useState } from 'react';

import { Notice } from '@/components/page/Notice';
import { useUnsavedText } from '@/hooks/useUnsavedText';
import { toast } from '@/lib/errorHandling/toast';
import { useLernplanerView } from '@/lib/planner/queries';

import { keepTaskListFocus } from '../frame/focusReturn';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { PlannerDialog, type PlannerDialogState } from './PlannerDialog';

/**
 * Without from the dialog opens with nothing chosen; from alone stands for a single day.
 */
type FreeDaysDialogProps = PlannerDialogState & { payload: { from?: Day; to?: Day } };
/**
 * Both ends belong to the range, so a single day has the same value in from and to.
 */
type DayRange = Pick<FreeRange, 'from' | 'to'>;

/** Enters days without study time, and takes them back. */
export function FreeDaysDialog({ payload, ...state }: FreeDaysDialogProps) {
  const { addFreeRange } = useLernplanerActions();
  const view = useLernplanerView();
  const [range, setRange] = useState<DayRange | null>(() => {
    // A missing to takes the value of from, so a payload with just a Monday gives Monday to
    // Monday. A to without a from gives null.
    const { from, to = from } = payload;
    return from && to ? { from, to } : null;
  });
  // The key carries the first day of the payload, so reasons typed for different days are kept
  // apart; openings without a day share one key.
  const reason = useUnsavedText(`lernfrei-grund:${payload.from ?? ''}`, '', { isProtected: false });
  // Feeds both the calendar, where these days can't be picked, and the list below, where they can
  // be removed.
  const entered = upcomingFreeRanges(view.einstellungen, view.today);
  // Nothing is looked up without a range, and the empty list keeps the notice away.
  const tasks = range ? openTasksInRange(view, range.from, range.to) : [];
  const close = () => state.onOpenChange(false);
  function cancel() {
    // The typed reason has to be given up explicitly; the range needs no such step, being plain
    // component state.
    reason.drop();
    close();
  }

  async function save({ from, to }: DayRange) {
    // Surrounding spaces are cut, so a reason of spaces alone is stored as an empty one. The
    // result of addFreeRange decides whether the save counts as done.
    const isSaved = await reason.save((text) => addFreeRange({ from, reason: text.trim(), to }));
    // After a failure the dialog stays open, with the range still chosen for another try.
    if (!isSaved) return;
    toast.success(`Lernfrei von ${formatDayShort(from)} bis ${formatDayShort(to)}`);
    close();
  }

  // The save button is disabled without a range; the check in its click handler is there to narrow
  // the type for save.
  return (
    <PlannerDialog
      {...state}
      size="lg"
      // What is said of the first day comes while the pointer is on its way to the last one: nothing may move then.
      className="[--dialog-height:42rem] max-md:[--dialog-height:92dvh]"
      title="Lernfreie Tage"
      description="An diesen Tagen hast du keine Lernzeit. Deine Wochenzeiten bleiben unverändert."
      footer={
        <>
          <Button variant="subtle" onClick={cancel}>
            Abbrechen
          </Button>
          <Button disabled={!range} loading={reason.isSaving} onClick={() => range && void save(range)}>
            Lernfreie Tage speichern
          </Button>
        </>
      }
    >
      <div className="flex flex-col gap-6">
        <div className="flex flex-wrap gap-6">
          <RangeCalendar range={range} entered={entered} onChange={setRange} />
          <div className="flex min-w-60 flex-1 flex-col gap-6">
            <RangeSummary range={range} />
            <TextField
              id="lernfrei-grund"
              label="Grund"
              mark="optional"
              placeholder="z. B. krank"
              value={reason.text}
              onChange={(event) => reason.write(event.target.value)}
            />
          </div>
        </div>
        {tasks.length > 0 && <TasksInRange view={view} tasks={tasks} />}
        {entered.length > 0 && <EnteredRanges ranges={entered} />}
      </div>
    </PlannerDialog>
  );
}

/**
 * Ties the calendar group to the paragraph in RangeSummary: aria-describedby points at the element
 * with this id.
 */
const RANGE_ID = 'lernfrei-zeitraum';

type RangeCalendarProps = {
  range: DayRange | null;
  entered: readonly FreeRange[];
  /**
   * Receives null when the choice is cleared, which also disables saving.
   */
  onChange: (range: DayRange | null) => void;
};

function RangeCalendar({ range, entered, onChange }: RangeCalendarProps) {
  // Used twice below, once to block these days and once to mark them as booked.
  const enteredDates = entered.map(toDates);
  // Held from the first render, so the month the calendar starts with doesn't follow later
  // choices.
  const [firstMonth] = useState(range && dayToLocalDate(range.from));

  function choose(from: Day, to: Day, clicked: Day) {
    // The calendar lets a range run across days that can't be chosen.
    const isOverlapping = entered.some((other) => other.from <= to && other.to >= from);
    // Ranges overlap when each begins no later than the other ends. With the 10th to 12th entered,
    // 8th to 14th overlaps, and a click on the 14th leaves just that day. 13th to 15th stays
    // whole, as the 12th is before the 13th.
    onChange(isOverlapping ? { from: clicked, to: clicked } : { from, to });
  }

  return (
    <div
      role="group"
      aria-label="Lernfreien Zeitraum wählen"
      aria-describedby={RANGE_ID}
      className="rounded-lg border max-sm:mx-auto"
    >
      <Calendar
        mode="range"
        selected={range ? toDates(range) : undefined}
        defaultMonth={firstMonth ?? undefined}
        disabled={enteredDates}
        modifiers={{ booked: enteredDates }}
        onSelect={(chosen, clicked) => {
          // The calendar reports no start when the selection is cleared.
          if (!chosen?.from) return onChange(null);
          // A range whose end isn't chosen yet counts as a single day, so it could already be
          // saved.
          const { from, to = from } = chosen;
          // The calendar works with Date objects and the plan with Day values; they are converted
          // here and, the other way, in toDates. The clicked day goes along for the case of an
          // overlap.
          choose(localDateToDay(from), localDateToDay(to), localDateToDay(clicked));
        }}
      />
      {entered.length > 0 && (
        <p className="text-muted-foreground flex items-center gap-2 px-4 pb-3 text-xs">
          <span aria-hidden className="bg-muted size-3 rounded-sm border" />
          Schon lernfrei
        </p>
      )}
    </div>
  );
}

/**
 * The calendar shows days in local time, so both ends become local dates. Midnight in UTC would
 * appear as the day before in time zones west of it.
 */
const toDates = ({ from, to }: DayRange) => ({ from: dayToLocalDate(from), to: dayToLocalDate(to) });

function RangeSummary({ range }: { range: DayRange | null }) {
  const { einstellungen } = useLernplanerView();
  // The paragraph with aria-live stays mounted and only its text changes, which lets screen
  // readers announce a new range. The range isn't in the settings yet, so nextLearnDay is given
  // its last day to go on from.
  return (
    <div className="flex flex-col gap-1">
      <p className="text-sm font-medium">Zeitraum</p>
      <p id={RANGE_ID} aria-live="polite" className="tabular-nums">
        {range ? formatDayRange(range) : 'Noch kein Tag gewählt'}
      </p>
      {range && (
        <p className="text-muted-foreground text-sm">
          {planResumesMessage(nextLearnDay(einstellungen, range.to))}
        </p>
      )}
    </div>
  );
}

/**
 * Only informs: nothing here moves a task or keeps the range from being saved.
 */
function TasksInRange({ view, tasks }: { view: LernplanerView; tasks: readonly PlannerTask[] }) {
  return (
    <Notice
      variant="apricot"
      title={`${pluralize(tasks.length, 'Aufgabe liegt', 'Aufgaben liegen')} in diesem Zeitraum`}
      actions={
        <>
          <ul>
            {tasks.map((task) => (
              <li key={task.id}>{freeRangeTaskLabel(task, materialName(view, task))}</li>
            ))}
          </ul>
          <p>Alle Aufgaben in diesem Zeitraum bleiben stehen, bis du sie selbst verschiebst.</p>
        </>
      }
    />
  );
}

function freeRangeTaskLabel({ day, timeWindow, title }: PlannerTask, material: string | undefined) {
  const name = material ? `${title} · ${material}` : title;
  // The task must have a day, which holds for tasks found within a range. "Lesen" with the
  // material "Skript" and a window from 09:00 becomes "Lesen · Skript · ", the short day and "
  // 09:00 Uhr"; without material and window, just the title and the day remain.
  return `${name} · ${formatDayShort(day!)}${timeWindow ? ` ${timeWindow.from} Uhr` : ''}`;
}

function EnteredRanges({ ranges }: { ranges: readonly FreeRange[] }) {
  const { removeFreeRange } = useLernplanerActions();
  const titleId = useId();
  // tabIndex -1 lets code move the focus to the list while the Tab key passes it by. The heading
  // is a plain div, so the list takes its name from it through titleId.
  return (
    <div className="flex flex-col gap-3">
      <div id={titleId}>
        <Eyebrow>Eingetragene Zeiträume</Eyebrow>
      </div>
      <ItemGroup data-task-list tabIndex={-1} variant="flush" aria-labelledby={titleId}>
        {ranges.map((range) => (
          <Item key={range.id} data-task-row={range.id}>
            <ItemContent>
              <ItemTitle className="tabular-nums">{formatDayRange(range)}</ItemTitle>
              {range.reason && <ItemDescription>{range.reason}</ItemDescription>}
            </ItemContent>
            <ItemActions>
              <Button
                variant="ghost"
                size="sm"
                className="-mr-3"
                onClick={(event) => {
                  // Has to come before the removal, while the button and its row are still in the
                  // page. The id is the same one the row carries in data-task-row.
                  keepTaskListFocus(event.currentTarget, range.id);
                  // Not waited for. The rows come from the view, so this one goes once the view no
                  // longer holds the range.
                  void removeFreeRange(range.id);
                }}
              >
                <Trash2 aria-hidden />
                Entfernen
                <span className="sr-only">
                  : Zeitraum {formatDayShort(range.from)} bis {formatDayShort(range.to)}
                </span>
              </Button>
            </ItemActions>
          </Item>
        ))}
      </ItemGroup>
    </div>
  );
}
