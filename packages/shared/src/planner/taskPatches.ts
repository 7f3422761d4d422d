/*
 * Turns one action on a task into a new plan, leaving the old one unchanged. An entry of
 * `TASK_PATCHES` hands `changeTask` a function that returns either the same task, when there is
 * nothing to do, or a copy made by `changed` with one more history line. `changeTasks` compares
 * the tasks by identity and gives back the plan itself if none was replaced. Reordering takes
 * another path: it swaps two `order` values and writes no history. The current day comes in as an
 * argument.
 */
import { addDays, type ClockTime, type Day, minutesBetween } from './days';
import type { Aufgabe, AufgabeEvent, LernplanerData } from './records';

/** What a write makes of the planner. It gives the same object back when nothing changes. */
export type PlannerPatch<Input> = (plan: LernplanerData, input: Input, today: Day) => LernplanerData;
type TaskInput = { taskId: string };

/**
 * The writes that people make all the time. The page shows their effect at once, and the backend stores the same: both
 * run these.
 */
export const TASK_PATCHES = {
  setTaskDone: (plan, { done, taskId }, today) =>
    changeTask(plan, taskId, (task) => {
      // Ticking a done task again must not move its `doneOn` or add a history line.
      if (done === (task.status === 'erledigt')) return task;
      if (!done) {
        // Ticking cleared `pinned` and `startedOn`, and this does not bring them back: a task that
        // was pinned before returns unpinned.
        const fields = { status: 'offen', doneOn: null, alreadyDone: false } as const;
        return changed(task, fields, today, { kind: 'zurueckgenommen', payload: {} });
      }
      const fields = {
        status: 'erledigt',
        doneOn: today,
        alreadyDone: false,
        pinned: false,
        startedOn: null,
      } as const;
      return changed(task, fields, today, { kind: 'abgehakt', payload: { bereitsErledigt: false } });
    }),

  pinTask: (plan, { taskId }, today) =>
    changeTask(plan, taskId, (task) => {
      const { day, pinned } = task;
      // A pin holds a task on its day, so a task without a day cannot get one.
      if (day === null || pinned) return task;
      return changed(task, { pinned: true }, today, { kind: 'angeheftet', payload: { day } });
    }),

  unpinTask: (plan, { taskId }, today) =>
    changeTask(plan, taskId, (task) =>
      task.pinned ? changed(task, { pinned: false }, today, { kind: 'anheftungGeloest', payload: {} }) : task,
    ),

  setTaskDay: (plan, { day, taskId }, today) => changeTask(plan, taskId, (task) => moveTo(task, day, today)),

  // An unplanned task has no day to count from. Otherwise the result is the same as choosing the
  // new day by hand, pin included.
  shiftTaskDays: (plan, { days, taskId }, today) =>
    changeTask(plan, taskId, (task) =>
      task.day === null ? task : moveTo(task, addDays(task.day, days), today),
    ),

  clearTaskDay: (plan, { taskId }, today) =>
    changeTask(plan, taskId, (task) =>
      task.day === null
        ? task
        : changed(task, { day: null, pinned: false }, today, { kind: 'terminEntfernt', payload: {} }),
    ),

  workAhead: (plan, { taskId }, today) =>
    changeTask(plan, taskId, (task) => {
      const { day, status } = task;
      // Days are year-month-day text, so comparing them as strings follows the calendar. With
      // today 2026-02-02, a task of 2026-02-04 is pulled forward; one of today or earlier stays.
      if (status !== 'offen' || day === null || day <= today) return task;
      // Unlike `moveTo`, this leaves the task unpinned, and it counts as started at once.
      const fields = { day: today, pinned: false, startedOn: today };
      return changed(task, fields, today, { kind: 'vorgearbeitet', payload: { from: day } });
    }),

  setTaskTimeWindow: (plan, { from, taskId, to }, today) =>
    changeTask(plan, taskId, (task) => {
      const { timeZone } = plan.einstellungen;
      const { timeWindow } = task;
      // The zone is compared as well: the same clock times set after the plan changed its zone are
      // a real change. Without a window the first comparison fails, so the later ones do not read
      // from null.
      const isSame = timeWindow?.from === from && timeWindow.to === to && timeWindow.timeZone === timeZone;
      if (isSame) return task;
      // `minutes` is derived from the window again, so both stay in step. `day` is left alone.
      const fields = { timeWindow: { from, to, timeZone }, minutes: minutesBetween(from, to) };
      return changed(task, fields, today, { kind: 'uhrzeitGeaendert', payload: { from, to } });
    }),

  moveTaskOrder: (plan, { direction, taskId }) => swapTaskOrder(plan, taskId, direction),
} satisfies TaskPatches;

type TaskPatches = {
  setTaskDone: PlannerPatch<TaskInput & { done: boolean }>;
  pinTask: PlannerPatch<TaskInput>;
  unpinTask: PlannerPatch<TaskInput>;
  setTaskDay: PlannerPatch<TaskInput & { day: Day }>;
  shiftTaskDays: PlannerPatch<TaskInput & { days: number }>;
  clearTaskDay: PlannerPatch<TaskInput>;
  workAhead: PlannerPatch<TaskInput>;
  setTaskTimeWindow: PlannerPatch<TaskInput & { from: ClockTime; to: ClockTime }>;
  moveTaskOrder: PlannerPatch<TaskInput & { direction: -1 | 1 }>;
};

/** Lets a task change places with its neighbour. */
export function swapTaskOrder(plan: LernplanerData, taskId: string, direction: -1 | 1): LernplanerData {
  const task = plan.aufgaben.find(({ id }) => id === taskId);
  if (!task) return plan;
  // `tasksAt` returns a fresh array, so sorting in place does not reorder the plan's own list.
  const siblings = tasksAt(plan, task).sort((a, b) => a.order - b.order);
  // Direction -1 picks the next lower `order`. Past either end the index finds nothing, and the
  // plan comes back unchanged.
  const neighbour = siblings[siblings.indexOf(task) + direction];
  if (!neighbour) return plan;
  // Both values are read before anything is written: orders 3 and 5 become 5 and 3, and gaps
  // between numbers remain.
  const orders = new Map([
    [task, neighbour.order],
    [neighbour, task.order],
  ]);
  return {
    ...plan,
    aufgaben: plan.aufgaben.map((sibling) => {
      // Compared with undefined because 0 is a valid `order`.
      const order = orders.get(sibling);
      return order === undefined ? sibling : { ...sibling, order };
    }),
  };
}

/** Those of one package, the loose ones of a goal, or the to-dos. */
export function tasksAt(
  { aufgaben }: LernplanerData,
  { lernpaketId, lernzielId }: Pick<Aufgabe, 'lernpaketId' | 'lernzielId'>,
) {
  // Status and `deselected` play no part, so done and skipped tasks are siblings too and can be
  // the neighbour in a swap.
  return aufgaben.filter((task) => task.lernzielId === lernzielId && task.lernpaketId === lernpaketId);
}

export function changeTask(
  plan: LernplanerData,
  taskId: string,
  change: (task: Aufgabe) => Aufgabe,
): LernplanerData {
  return changeTasks(plan, ({ id }) => id === taskId, change);
}

export function changeTasks(
  plan: LernplanerData,
  isMeant: (task: Aufgabe) => boolean,
  change: (task: Aufgabe) => Aufgabe,
): LernplanerData {
  const aufgaben = plan.aufgaben.map((task) => (isMeant(task) ? change(task) : task));
  // `map` keeps positions, so comparing by index is enough. A `change` function must return the
  // very same object for "no change"; an equal copy would count as one.
  const isChanged = aufgaben.some((task, index) => task !== plan.aufgaben[index]);
  return isChanged ? { ...plan, aufgaben } : plan;
}

/** A task with other values, and a line in its history that says so. */
export function changed(task: Aufgabe, fields: Partial<Aufgabe>, today: Day, event: AufgabeEvent): Aufgabe {
  // The new line goes last, which keeps the history oldest first, in a new array so that the
  // former task keeps its own.
  return { ...task, ...fields, history: [...task.history, { ...event, on: today }] };
}

function moveTo(task: Aufgabe, day: Day, today: Day) {
  if (task.day === day) return task;
  // Choosing a day also pins the task to it. `from` is null for a task that had no day.
  return changed(task, { day, pinned: true }, today, {
    kind: 'verschoben',
    payload: { from: task.day, to: day },
  });
}
