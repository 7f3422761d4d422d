/*
 * Turns one user action on a goal, package, task or the settings into a new plan, copying what it
 * touches and leaving the old plan as it was. An entry of `PLAN_PATCHES` receives the plan, its
 * input and, where a date is stored, the current day from the caller. Goal, package and settings
 * entries merge fields into the matching record through small helpers here. Most task entries go
 * through `changeTask` or `changeTasks`, which also decide whether the plan object is replaced,
 * and use `changed` to add a history line.
 */
import type { Day } from './days';
import type { FreeRange, LernplanerData, LernplanerEinstellungen, Lernziel } from './records';
import { DEFAULT_LEARN_DAY_MINUTES, type LernzeitValue, sameMinutes } from './studyTimes';
import { changed, changeTask, changeTasks, type PlannerPatch } from './taskPatches';

type GoalInput = { lernzielId: string };
type PackageInput = { lernpaketId: string };
type TaskInput = { taskId: string };
/** What its owner says of a goal. */
export type GoalFields = Omit<Lernziel, 'color' | 'completedOn' | 'id' | 'status'>;

/** The writes whose effect the page shows once they are stored, before it has read the plan again. */
export const PLAN_PATCHES = {
  updateGoal: (plan, { lernzielId, patch }) => changeGoal(plan, lernzielId, patch),
  // The goal's tasks and packages keep their own state; closing a goal writes to the goal record
  // alone.
  completeGoal: (plan, { lernzielId }, today) =>
    changeGoal(plan, lernzielId, { status: 'abgeschlossen', completedOn: today }),
  // `completedOn` stays as it is, so a completed goal that is archived still knows its day until
  // `restoreGoal` clears it.
  archiveGoal: (plan, { lernzielId }) => changeGoal(plan, lernzielId, { status: 'archiviert' }),
  restoreGoal: (plan, { lernzielId }) => changeGoal(plan, lernzielId, { status: 'aktiv', completedOn: null }),
  /** Takes its packages and tasks along. */
  deleteGoal: (plan, { lernzielId: deletedId }) => ({
    ...plan,
    lernziele: plan.lernziele.filter(({ id }) => id !== deletedId),
    lernpakete: plan.lernpakete.filter(({ lernzielId }) => lernzielId !== deletedId),
    aufgaben: plan.aufgaben.filter(({ lernzielId }) => lernzielId !== deletedId),
  }),

  // The tasks' own `deselected` flags are not touched. A task that was skipped by itself is
  // therefore still skipped after `reselectPackage`.
  deselectPackage: (plan, { lernpaketId }) => setPackageSelected(plan, lernpaketId, false),
  reselectPackage: (plan, { lernpaketId }) => setPackageSelected(plan, lernpaketId, true),
  // Tasks without a package have `lernpaketId` null, which differs from the deleted id, so they
  // stay.
  deleteLernpaket: (plan, { lernpaketId: deletedId }) => ({
    ...plan,
    lernpakete: plan.lernpakete.filter(({ id }) => id !== deletedId),
    aufgaben: plan.aufgaben.filter(({ lernpaketId }) => lernpaketId !== deletedId),
  }),
  /** For what somebody knew before they planned it: it counts on no day. */
  markLessonDone: (plan, { lernpaketId, lessonIndex }, today) => {
    // `day` is missing here on purpose of the result: the task keeps the day it was planned for,
    // while its pin and start are cleared.
    const fields = {
      status: 'erledigt',
      doneOn: today,
      alreadyDone: true,
      pinned: false,
      startedOn: null,
    } as const;
    // One lesson can have several tasks, and each open one is ticked. Tasks already done keep
    // their `doneOn`, and a task without a lesson yields undefined, which equals no index, not
    // even 0.
    return changeTasks(
      plan,
      (task) =>
        task.lernpaketId === lernpaketId && task.lesson?.index === lessonIndex && task.status === 'offen',
      (task) => changed(task, fields, today, { kind: 'abgehakt', payload: { bereitsErledigt: true } }),
    );
  },

  // Starting again on the same day adds no second history line. On a later day `startedOn` moves
  // forward and a new line is written.
  startTask: (plan, { taskId }, today) =>
    changeTask(plan, taskId, (task) =>
      task.status === 'erledigt' || task.startedOn === today
        ? task
        : changed(task, { startedOn: today }, today, { kind: 'gestartet', payload: {} }),
    ),
  // Notes leave no line in the history. An equal note returns the same task, and so the same plan.
  setTaskNote: (plan, { note, taskId }) =>
    changeTask(plan, taskId, (task) => (task.note === note ? task : { ...task, note })),
  deselectTask: (plan, { taskId }, today) => setTaskSelected(plan, taskId, false, today),
  reselectTask: (plan, { taskId }, today) => setTaskSelected(plan, taskId, true, today),
  deleteTask: (plan, { taskId }) => ({ ...plan, aufgaben: plan.aufgaben.filter(({ id }) => id !== taskId) }),

  updateSettings: (plan, { learnDays, minutesPerWeekday, timeZone }) => {
    // What the page shows for a study day without minutes of its own.
    const usual = sameMinutes(learnDays, DEFAULT_LEARN_DAY_MINUTES);
    // Given minutes win over the default: learnDays [1, 2] with { 2: 60 } stores { 1: 420, 2: 60
    // }. Entries for weekdays outside `learnDays` are stored too.
    return withSettings(plan, {
      configured: true,
      timeZone,
      learnDays,
      minutesPerWeekday: { ...usual, ...minutesPerWeekday },
    });
  },
  /** Null gives the day back to its weekday. */
  setDayOverride: (plan, { day, minutes }) => {
    // The rest pattern copies all overrides but this day, so the stored record is not changed.
    // Zero minutes is an override like any other; null alone removes the entry.
    const { [day]: _replaced, ...others } = plan.einstellungen.dayOverrides;
    return withSettings(plan, { dayOverrides: minutes === null ? others : { ...others, [day]: minutes } });
  },
  removeFreeRange: (plan, { id: removedId }) =>
    withSettings(plan, { freeRanges: plan.einstellungen.freeRanges.filter(({ id }) => id !== removedId) }),
} satisfies PlanPatches;

/**
 * `satisfies` takes the parameter types of the object above from here and rejects a missing or
 * extra name, so a new write needs an entry in both places.
 */
type PlanPatches = {
  updateGoal: PlannerPatch<GoalInput & { patch: Partial<GoalFields> }>;
  completeGoal: PlannerPatch<GoalInput>;
  archiveGoal: PlannerPatch<GoalInput>;
  restoreGoal: PlannerPatch<GoalInput>;
  deleteGoal: PlannerPatch<GoalInput>;
  deselectPackage: PlannerPatch<PackageInput>;
  reselectPackage: PlannerPatch<PackageInput>;
  deleteLernpaket: PlannerPatch<PackageInput>;
  markLessonDone: PlannerPatch<PackageInput & { lessonIndex: number }>;
  startTask: PlannerPatch<TaskInput>;
  setTaskNote: PlannerPatch<TaskInput & { note: string }>;
  deselectTask: PlannerPatch<TaskInput>;
  reselectTask: PlannerPatch<TaskInput>;
  deleteTask: PlannerPatch<TaskInput>;
  updateSettings: PlannerPatch<LernzeitValue & { timeZone: string }>;
  setDayOverride: PlannerPatch<{ day: Day; minutes: number | null }>;
  removeFreeRange: PlannerPatch<{ id: string }>;
};

function changeGoal(plan: LernplanerData, id: string, fields: Partial<Lernziel>): LernplanerData {
  return {
    ...plan,
    lernziele: plan.lernziele.map((goal) => (goal.id === id ? { ...goal, ...fields } : goal)),
  };
}

/**
 * The flag is stored the other way round: `isSelected` true writes `deselected: false`.
 */
export function setPackageSelected(plan: LernplanerData, id: string, isSelected: boolean): LernplanerData {
  return {
    ...plan,
    lernpakete: plan.lernpakete.map((lernpaket) =>
      lernpaket.id === id ? { ...lernpaket, deselected: !isSelected } : lernpaket,
    ),
  };
}

/**
 * A task that already has the wanted state is returned as it is, so repeating the action adds no
 * history line.
 */
function setTaskSelected(plan: LernplanerData, taskId: string, isSelected: boolean, today: Day) {
  return changeTask(plan, taskId, (task) =>
    task.deselected === !isSelected
      ? task
      : changed(task, { deselected: !isSelected }, today, {
          kind: isSelected ? 'wiederAufgenommen' : 'abgewaehlt',
          payload: {},
        }),
  );
}

/**
 * The range goes to the end of the list, without sorting or merging it with ranges that overlap.
 */
export function addFreeRange(plan: LernplanerData, range: FreeRange) {
  return withSettings(plan, { freeRanges: [...plan.einstellungen.freeRanges, range] });
}

/**
 * The merge is one level deep: a nested record such as `dayOverrides` is replaced whole, so
 * callers must pass it complete.
 */
function withSettings(plan: LernplanerData, fields: Partial<LernplanerEinstellungen>): LernplanerData {
  return { ...plan, einstellungen: { ...plan.einstellungen, ...fields } };
}
