/*
 * Makes tasks from previews, and moves, copies or re-times those already in a plan. Plans are not
 * altered in place: each change returns a new plan, and a task that needs no change is handed back
 * as the same object. Changes to existing tasks go through `changed`, which is given a history
 * entry and the day. `nextOrder` places new and moved tasks after those already in the same place.
 */
import { randomUUID } from 'node:crypto';

import type { Day } from '@veltrana/shared/planner/days';
import {
  draftToTasks,
  LONGEST_TASK_MINUTES,
  SHORTEST_TASK_MINUTES,
  type TaskPreview,
} from '@veltrana/shared/planner/drafts';
import type { Aufgabe, LernplanerData } from '@veltrana/shared/planner/records';
import { changed, changeTask, changeTasks, tasksAt } from '@veltrana/shared/planner/taskPatches';
import { isSonstigeTask, siblingTasks } from '@veltrana/shared/planner/view';

import { refusal } from '../clientErrors';
import { found } from './found';

type TaskInput = { taskId: string };

/** A task as its preview showed it. */
export function taskFrom(
  preview: TaskPreview,
  place: Pick<Aufgabe, 'lernpaketId' | 'lernzielId' | 'order'>,
  timeZone: string,
): Aufgabe {
  // `range` is stored as `section`, and the time window gains its zone, so both are taken out
  // before the rest is copied.
  const { range, timeWindow, ...fields } = preview;
  return {
    ...fields,
    ...place,
    id: randomUUID(),
    timeWindow: timeWindow && { ...timeWindow, timeZone },
    section: range,
    unitIndex: null,
    status: 'offen',
    doneOn: null,
    alreadyDone: false,
    startedOn: null,
    deselected: false,
    note: '',
    history: [],
  };
}

/** A to-do, above all others. */
export function toDoFrom(plan: LernplanerData, { minutes, title }: Pick<Aufgabe, 'minutes' | 'title'>) {
  const event = {
    art: 'einzelaufgabe',
    title,
    minutes: Math.round(minutes),
    day: null,
    fixed: null,
  } as const;
  // A single task makes a single preview.
  const [preview] = draftToTasks(event);
  const place = { lernzielId: null, lernpaketId: null };
  const order = nextOrder(tasksAt(plan, place));
  return taskFrom(preview!, { ...place, order }, plan.einstellungen.timeZone);
}

/** The task becomes the last of the goal's loose ones; all that was planned for it stays. */
export function moveTaskToGoal(
  plan: LernplanerData,
  { lernzielId, taskId }: TaskInput & { lernzielId: string },
  today: Day,
) {
  // The history entry keeps the goal's name as it is at the time of the move.
  const { name } = found(plan.lernziele, lernzielId);
  const place = { lernzielId, lernpaketId: null };
  const loose = tasksAt(plan, place);
  // A task that is already loose in this goal keeps its order and gets no history entry.
  return changeTask(plan, taskId, (task) =>
    loose.includes(task)
      ? task
      : changed(task, { ...place, order: nextOrder(loose) }, today, {
          kind: 'inLernzielVerschoben',
          payload: { lernzielName: name },
        }),
  );
}

/** Copies have everything still to come. */
export function copyTaskToDays(
  plan: LernplanerData,
  { days: givenDays, taskId }: TaskInput & { days: Day[] },
  today: Day,
): LernplanerData {
  const task = found(plan.aufgaben, taskId);
  // Repeated days count once, and sorting ISO days puts them in order of time.
  const days = [...new Set(givenDays)].sort();
  const firstOrder = nextOrder(tasksAt(plan, task));
  // Title, minutes, note and time window are carried over, while progress and history start
  // afresh. If the highest order so far is 3, copies for two days get 4 and 5. The copy's history
  // names the day it was copied from, if there was one.
  const copies = days.map((day, index): Aufgabe => ({
    ...task,
    id: randomUUID(),
    day,
    order: firstOrder + index,
    pinned: false,
    status: 'offen',
    doneOn: null,
    alreadyDone: false,
    startedOn: null,
    deselected: false,
    history: task.day ? [{ kind: 'angelegt', on: today, payload: { kopieVon: task.day } }] : [],
  }));
  // The original gains just a history entry. The copies were made from the task without it.
  const copied = changeTask(plan, taskId, () =>
    changed(task, {}, today, { kind: 'terminKopiert', payload: { days } }),
  );
  return { ...copied, aufgaben: [...copied.aufgaben, ...copies] };
}

type MinutesInput = TaskInput & { minutes: number; applyToSiblings?: boolean };

/** What somebody says about a duration is no estimate any more. */
export function setTaskMinutes(
  plan: LernplanerData,
  { applyToSiblings = false, minutes: exactMinutes, taskId }: MinutesInput,
  today: Day,
) {
  const task = found(plan.aufgaben, taskId);
  const minutes = Math.round(exactMinutes);
  // A duration may be confirmed as it is, even one that could not be typed.
  const isConfirmed = minutes === Math.round(task.minutes);
  // Both limits are allowed values themselves; `isSonstigeTask` tasks may go down to 0.
  const shortest = isSonstigeTask(task) ? 0 : SHORTEST_TASK_MINUTES;
  if (!isConfirmed && (minutes < shortest || minutes > LONGEST_TASK_MINUTES)) throw refusal('bad-request');

  const siblings = applyToSiblings ? siblingTasks(plan, task) : [];
  const ids = new Set([task, ...siblings].map(({ id }) => id));
  // The limits were checked for the named task alone, and its siblings take the same minutes.
  return changeTasks(
    plan,
    ({ id }) => ids.has(id),
    (changing) => {
      const { estimated, minutes: from } = changing;
      // A sibling that already has these minutes loses at most its `estimated` mark, without a
      // history entry. Setting 45 turns a sibling of 30 into 45 with an entry from 30 to 45, while
      // one of 45 is merely confirmed.
      if (minutes === from) return estimated ? { ...changing, estimated: false } : changing;
      return changed(changing, { minutes, estimated: false }, today, {
        kind: 'dauerGeaendert',
        payload: { from, to: minutes },
      });
    },
  );
}

/**
 * One more than the highest order, not the number of siblings, so gaps cause no clash: 0 and 2
 * give 3, and an empty list gives 0.
 */
export function nextOrder(siblings: readonly { order: number }[]) {
  return siblings.reduce((next, { order }) => Math.max(next, order + 1), 0);
}
