/*
 * Lists tasks that need a day and lets the reader pick one in each row. A choice runs from the
 * DatePicker through the row's save to schedule, which notes the task as pending, saves the day
 * and takes the note away again. Meanwhile mergePendingTasks puts the task back where it stood if
 * the list handed in has already lost it. The pending notes belong to the parent, which passes
 * both them and their setter.
 */
import { Card } from '@veltrana/design-system/card';
import { WindowedBody } from '@veltrana/design-system/data-table-window';
import { DatePicker } from '@veltrana/design-system/DatePicker';
import { Meta } from '@veltrana/design-system/meta';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { isMissed } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { formatTasksMinutes } from '@veltrana/shared/planner/formats';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { CalendarCheck } from 'lucide-react';
import { type ComponentProps, type Dispatch, type SetStateAction, useRef, useState } from 'react';

import { keepTaskListFocus } from '../frame/focusReturn';
import { FoldButton } from '../kit/FoldButton';
import { missedNote } from '../kit/missedNote';
import { PlannerCard } from '../kit/PlannerCard';
import { useFold } from '../kit/useFold';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { TaskRow } from '../tasks/TaskRow';

/**
 * With 8 tasks, 5 rows show above a button "Alle 8 anzeigen"; with exactly 5 there is no button.
 */
const UNSCHEDULED_VISIBLE_ROWS = 5;

type UnscheduledTasksCardProps = {
  tasks: readonly PlannerTask[];
  /** Those whose day is being saved. */
  pending: readonly PendingTask[];
  /**
   * Called with updater functions, so that several saves running at once do not overwrite each
   * other's entries.
   */
  setPending: Dispatch<SetStateAction<readonly PendingTask[]>>;
  today: Day;
  /** Where other things come first: closed until somebody opens it. */
  folded?: boolean;
};

/** The open tasks without a day, and those of weeks that are over; choosing a day plans the task. */
export function UnscheduledTasksCard({
  tasks,
  pending,
  setPending,
  today,
  folded = false,
}: UnscheduledTasksCardProps) {
  const { setTaskDay } = useLernplanerActions();
  const [isOpen, setIsOpen] = useFold(!folded);
  const [showsAll, setShowsAll] = useFold();
  // Everything below counts and draws this merged list, not tasks, so the head and the rows agree
  // while a day is being saved.
  const shown = mergePendingTasks(tasks, pending);
  // Pending tasks count too, so the card stays while the last one is being saved. The hooks stand
  // above this return because React needs them called in the same order on every render.
  if (shown.length === 0) return null;
  // Missed tasks already had a day, so a single one makes the head drop "ohne Tag" and add the
  // note on missed ones.
  const missed = shown.filter((task) => isMissed(task, today)).length;

  async function schedule(task: PlannerTask, day: Day) {
    // The index is the place in the merged list as drawn, which is what mergePendingTasks expects.
    // It has to be taken before the save, as the task may leave the list during it.
    const entry = { index: shown.indexOf(task), task };
    setPending((entries) => [...entries, entry]);
    const isSaved = await setTaskDay(task.id, day);
    // Compares the entry object itself, not the task's id, so a save removes only the entry that
    // it added.
    setPending((entries) => entries.filter((other) => other !== entry));
    return isSaved;
  }

  return (
    <Card size="sm" className={mergeClassNames('overflow-hidden', isOpen && 'pb-0')}>
      <PlannerCard
        title="Ungeplant"
        meta={
          <Meta>
            {pluralize(shown.length, 'Aufgabe', 'Aufgaben')}
            {formatTasksMinutes(shown) + (missed > 0 ? '' : ' ohne Tag')}
            {missedNote(missed)}
          </Meta>
        }
        actions={
          folded ? (
            <FoldButton className="-my-1 -mr-3" isOpen={isOpen} onOpenChange={setIsOpen}>
              {isOpen ? 'Ausblenden' : 'Anzeigen'}
            </FoldButton>
          ) : (
            <p className="type-meta flex items-center gap-1.5 max-sm:hidden">
              <CalendarCheck aria-hidden className="text-icon size-4" />
              Tag wählen
            </p>
          )
        }
      />
      {isOpen && (
        <div>
          <WindowedBody
            rows={shown.slice(0, showsAll ? undefined : UNSCHEDULED_VISIBLE_ROWS)}
            Body={UnscheduledList}
            renderRow={(task) => (
              <UnscheduledTaskRow task={task} today={today} onSchedule={(day) => schedule(task, day)} />
            )}
          />
          {shown.length > UNSCHEDULED_VISIBLE_ROWS && (
            <div className="border-subtle border-t px-1 py-2">
              <FoldButton isOpen={showsAll} onOpenChange={setShowsAll}>
                {showsAll ? 'Weniger anzeigen' : `Alle ${shown.length} anzeigen`}
              </FoldButton>
            </div>
          )}
        </div>
      )}
    </Card>
  );
}

/**
 * Stands at module level because it is passed to WindowedBody as a component: one created during
 * render would be a new type each time and remount the rows.
 */
function UnscheduledList(props: ComponentProps<'div'>) {
  return (
    <div
      role="list"
      aria-label="Ungeplant"
      data-task-list
      tabIndex={-1}
      className="border-subtle divide-subtle divide-y border-t outline-none"
      {...props}
    />
  );
}

export type PendingTask = { index: number; task: PlannerTask };

/** A task has its day at once, but keeps its row until that is saved. */
function mergePendingTasks(tasks: readonly PlannerTask[], pending: readonly PendingTask[]) {
  // A copy, as splice changes the array in place and tasks belongs to the caller.
  const merged = [...tasks];
  // Lower places go first, so that later ones count the rows already put back. With A and D left,
  // B from 1 and C from 2 give A, B, C, D; the other way round C would land behind D.
  for (const { index, task } of pending.toSorted((a, b) => a.index - b.index)) {
    // A task that is still in the list is skipped, or it would have two rows with the same id. An
    // index beyond the end appends.
    if (!merged.some(({ id }) => id === task.id)) merged.splice(index, 0, task);
  }
  return merged;
}

type UnscheduledTaskRowProps = {
  task: PlannerTask;
  today: Day;
  onSchedule: (day: Day) => Promise<boolean>;
};

function UnscheduledTaskRow({ task, today, onSchedule }: UnscheduledTaskRowProps) {
  // Holds the choice for the picker only; the empty string means none, and leaving the picker
  // resets it to that.
  const [day, setDay] = useState('');
  const picker = useRef<HTMLButtonElement>(null);

  async function save(chosen: Day) {
    if (!chosen) return false; // pressed again after a failure: the calendar stays for the next choice
    // Comes before the save, while the picker is still there to be asked about, since its row may
    // go once the day is saved.
    if (picker.current) keepTaskListFocus(picker.current, task.id);
    return onSchedule(chosen);
  }
  return (
    <TaskRow task={task} today={today} hideStatus showDay className="max-sm:flex-wrap">
      <DatePicker
        ref={picker}
        value={day}
        min={today}
        placeholder="Tag wählen"
        aria-label={`Tag für „${task.title}“ wählen`}
        className="relative z-10 w-40 shrink-0 max-sm:ml-8 max-sm:basis-[calc(100%-2rem)]"
        onChange={setDay}
        onSave={save}
        onBlur={() => setDay('')}
      />
    </TaskRow>
  );
}
