/*
 * Answers what the planner asks about goals, their packages and their tasks, from a view that it
 * reads and never changes. Tasks and packages are first grouped by goal or package through
 * `oncePer`; the lookups read those groups, and lists, statistics and weeks are built on the
 * lookups. Because a group can serve several callers, it goes out as readonly, and sorting is done
 * on copies. Days are compared as text throughout, which is also their order in time.
 */
import {
  compareText,
  compareTasks,
  isDone,
  isEstimated,
  isMissed,
  openCountedTasks,
  startOf,
  taskPlanDay,
} from './dayPlan';
import { addDays, type Day, daysInRange, isoWeekday, weekStart } from './days';
import { sumMinutes } from './formats';
import { groupBy, oncePer } from './once';
import type { Lernpaket, Lernziel } from './records';
import {
  goalById,
  isAppointment,
  isGoalActive,
  isSonstigeTask,
  isTaskSelected,
  type LernplanerView,
  lernpaketById,
  matchesGoalFilter,
  type PlannerTask,
  type TaskFacts,
} from './view';

// ————— Goals —————

export function activeGoals(view: LernplanerView): Lernziel[] {
  return view.lernziele.filter((goal) => isGoalActive(view, goal));
}

/** Completed, archived, or past their target date. */
export function pastGoals(view: LernplanerView): Lernziel[] {
  return view.lernziele.filter((goal) => !isGoalActive(view, goal));
}

export function activeGoalIds(view: LernplanerView, ids: readonly string[]): string[] {
  return ids.filter((id) => isGoalActive(view, goalById(view, id)));
}

export function compareGoalsByTargetDate(first: Lernziel, second: Lernziel): number {
  return compareText(first.targetDate, second.targetDate);
}

export type GoalStatus = { key: 'abgeschlossen' | 'vergangen'; label: string };

/**
 * The order of the checks matters: an archived goal has no badge even when its date is over, and a
 * completed one stays completed after it. The target date itself is not yet past.
 */
export function goalStatusBadge({ today }: Pick<LernplanerView, 'today'>, goal: Lernziel): GoalStatus | null {
  if (goal.status === 'archiviert') return null;
  if (goal.status === 'abgeschlossen') return { key: 'abgeschlossen', label: 'Abgeschlossen' };
  return goal.targetDate < today ? { key: 'vergangen', label: 'Vergangen' } : null;
}

// ————— The tasks of a goal —————

const tasksByGoal = oncePer((view: LernplanerView) => groupBy(view.aufgaben, (task) => task.lernzielId));

export function goalTasks(view: LernplanerView, lernzielId: string): readonly PlannerTask[] {
  return tasksByGoal(view).get(lernzielId) ?? [];
}

export function goalContentIds(view: LernplanerView, lernzielId: string): string[] {
  return contentIdsOf(goalTasks(view, lernzielId));
}

export function deselectedContentIds(view: LernplanerView, lernzielId: string): string[] {
  return contentIdsOf(goalTasks(view, lernzielId).filter((task) => !isTaskSelected(view, task)));
}

function contentIdsOf(tasks: readonly PlannerTask[]) {
  // A null id turns into an empty list, which `flatMap` drops. Ids that occur twice stay twice.
  return tasks.flatMap(({ contentId }) => contentId ?? []);
}

/** Those outside every package. */
export function looseGoalTasks(view: LernplanerView, lernzielId: string): PlannerTask[] {
  // `filter` has already made a new array, so sorting in place leaves the goal's shared list as it
  // was.
  return goalTasks(view, lernzielId)
    .filter(({ lernpaketId }) => lernpaketId === null)
    .sort(byOrder);
}

/** Skipped one by one, not with their package. */
export function deselectedGoalTasks(view: LernplanerView, lernzielId: string): PlannerTask[] {
  // A task whose package is deselected is left out even if its own flag is set. Where no package
  // is found, the task's own flag decides alone.
  return goalTasks(view, lernzielId).filter(
    (task) => task.deselected && !lernpaketById(view, task.lernpaketId)?.deselected,
  );
}

export function upcomingGoalTasks(view: LernplanerView, lernzielId: string): PlannerTask[] {
  // Tasks of today are included. The `!` relies on `openCountedTasks` giving only tasks with a
  // day.
  return openCountedTasks(view).filter((task) => task.lernzielId === lernzielId && task.day! >= view.today);
}

/** Those to come, by their start; those without a day follow. */
export function goalAppointments(view: LernplanerView, lernzielId: string): PlannerTask[] {
  // An open appointment on an earlier day ends up in neither list below. One of today stays in,
  // whatever its hour, since only days are compared.
  const appointments = goalTasks(view, lernzielId)
    .filter(isAppointment)
    .filter((task) => !isDone(task) && isTaskSelected(view, task));
  // The start is worked out once per task before sorting, not again in each comparison. Equal
  // starts fall back to the tasks' order.
  const dated = appointments
    .filter(({ day }) => day !== null && day >= view.today)
    .map((task) => ({ task, start: startOf(task) }))
    .sort((a, b) => a.start - b.start || a.task.order - b.task.order);
  const undated = appointments.filter(({ day }) => day === null).sort(compareTasks);
  return [...dated.map(({ task }) => task), ...undated];
}

/** Open tasks of active goals that still need a day. */
export function unplannedGoalTasks(view: LernplanerView, lernzielId?: string): readonly PlannerTask[] {
  // Without a goal id this hands out the list for the whole view, not a copy.
  const tasks = unplannedTasks(view);
  return lernzielId ? tasks.filter((task) => task.lernzielId === lernzielId) : tasks;
}

const unplannedTasks = oncePer((view: LernplanerView) =>
  view.aufgaben.filter(
    (task) =>
      task.day === null &&
      !isDone(task) &&
      isTaskSelected(view, task) &&
      isGoalActive(view, goalById(view, task.lernzielId)),
  ),
);

/** Open tasks of weeks that are over, where nobody looks for them any more: they need a new day. */
export function missedInEarlierWeeks(view: LernplanerView, lernzielId?: string): readonly PlannerTask[] {
  // Days of the current week do not count yet. If today is Wednesday 2026-02-04, an open task of
  // Sunday 2026-02-01 is returned, but one of Monday 2026-02-02 is not.
  const monday = weekStart(view.today);
  return openCountedTasks(view).filter(
    (task) => task.day! < monday && (!lernzielId || task.lernzielId === lernzielId),
  );
}

/**
 * What the plan's tray offers: goal by goal and package by package, then the to-dos, which no filter hides. Missed tasks
 * can stand among those without a day.
 */
export function unplannedByGoal(
  view: LernplanerView,
  filter: readonly string[] = [],
  missed: readonly PlannerTask[] = [],
) {
  // The unplanned tasks have no day, so `missed` should hold only tasks with one; otherwise a task
  // could be listed twice.
  const byGoal = groupBy([...missed, ...unplannedGoalTasks(view)], ({ lernzielId }) => lernzielId);
  // Going through the active goals also drops missed tasks that belong to any other goal.
  const goals = activeGoals(view)
    .filter(({ id }) => matchesGoalFilter(filter, id))
    .map((goal) => {
      const byPackage = groupBy(byGoal.get(goal.id) ?? [], ({ lernpaketId }) => lernpaketId);
      // The final null stands for the tasks outside every package, so these come last. The lookup
      // below turns a missing package back into null to find them. Groups without tasks are
      // dropped, and so is a goal that has no groups left.
      const groups = [...goalLernpakete(view, goal.id), null]
        .map((lernpaket) => ({
          lernpaket,
          tasks: (byPackage.get(lernpaket?.id ?? null) ?? []).sort(byOrder),
        }))
        .filter(({ tasks }) => tasks.length > 0);
      return { goal, groups, tasks: groups.flatMap(({ tasks }) => tasks) };
    })
    .filter(({ tasks }) => tasks.length > 0);
  // Tasks without a goal are grouped under null. They only serve as a lookup here: the result
  // keeps the order of `sonstigeTasks`, so missed to-dos stand among the others and not in front.
  const missedToDos = byGoal.get(null) ?? [];
  const sonstige = sonstigeTasks(view).filter(
    (task) =>
      missedToDos.includes(task) || (task.day === null && !isDone(task) && isTaskSelected(view, task)),
  );
  return { goals, sonstige };
}

/** The to-dos, the newest first. */
export function sonstigeTasks(view: LernplanerView): PlannerTask[] {
  return view.aufgaben.filter(isSonstigeTask).sort((a, b) => b.order - a.order);
}

// ————— Packages —————

const packagesByGoal = oncePer((view: LernplanerView) => {
  // `sort` works in place, so the view's own array is copied first. Sorting before grouping spares
  // every goal a sort of its own, provided that `groupBy` keeps the order.
  const inOrder = [...view.lernpakete].sort(byOrder);
  return groupBy(inOrder, ({ lernzielId }) => lernzielId);
});

export function goalLernpakete(view: LernplanerView, lernzielId: string): readonly Lernpaket[] {
  return packagesByGoal(view).get(lernzielId) ?? [];
}

const tasksByPackage = oncePer((view: LernplanerView) => {
  // The result of `filter` is already a new array, so this sort needs no further copy.
  const packaged = view.aufgaben.filter(({ lernpaketId }) => lernpaketId !== null).sort(byOrder);
  return groupBy(packaged, ({ lernpaketId }) => lernpaketId);
});

export function lernpaketTasks(view: LernplanerView, lernpaketId: string): readonly PlannerTask[] {
  return tasksByPackage(view).get(lernpaketId) ?? [];
}

export function lernpaketTasksBySelection(view: LernplanerView, lernpaketId: string) {
  // Only the task's own flag counts here. Tasks of a package that is itself deselected can still
  // be listed as selected, unlike in functions that ask `isTaskSelected`.
  const tasks = lernpaketTasks(view, lernpaketId);
  return {
    selected: tasks.filter(({ deselected }) => !deselected),
    deselected: tasks.filter(({ deselected }) => deselected),
  };
}

export function lernpaketStats(view: LernplanerView, lernpaketId: string) {
  const { selected } = lernpaketTasksBySelection(view, lernpaketId);
  const open = selected.filter((task) => !isDone(task));
  // `done` and `open` add up to `total`. `missed` and `unscheduled` are parts of `open` and must
  // not be added to it. Deselected tasks appear in none of the figures.
  return {
    done: selected.length - open.length,
    open: open.length,
    missed: open.filter((task) => isMissed(task, view.today)).length,
    unscheduled: open.filter(({ day }) => day === null).length,
    total: selected.length,
    minutes: sumMinutes(selected),
    estimated: selected.some(isEstimated),
  };
}

/** Tasks of a lesson stand together where its first one stands; every other task stands alone. */
export function groupByLesson<Task extends Pick<TaskFacts, 'id' | 'lernpaketId' | 'lesson'>>(
  tasks: readonly Task[],
) {
  // The lesson's index is joined to the package id, so lesson 2 of one package does not merge with
  // lesson 2 of another. A task without a lesson or a package uses its own id and so stays alone.
  const groups = groupBy(tasks, ({ id, lernpaketId, lesson }) =>
    lesson && lernpaketId ? `${lernpaketId}:${lesson.index}` : id,
  );
  return [...groups].map(([key, members]) => ({
    key,
    tasks: members,
    title: members[0]?.lesson?.title ?? null,
  }));
}

// ————— Progress —————

export function progressOf(view: LernplanerView, tasks: readonly PlannerTask[]) {
  const selected = tasks.filter((task) => isTaskSelected(view, task));
  const done = selected.filter(isDone).length;
  const total = selected.length;
  return { done, total, pct: percentOf(done, total) };
}

export function percentOf(done: number, total: number) {
  // An empty list gives 0, where the division would give NaN. The value is rounded, so 199 of 200
  // already gives 100: compare `done` with `total` to learn whether everything is finished.
  return total === 0 ? 0 : Math.round((100 * done) / total);
}

export function goalTaskStats(view: LernplanerView, goal: Lernziel) {
  const selected = selectedGoalTasks(view, goal);
  // Every selected task is either done, scheduled or unscheduled. A finished one counts as done
  // only, whether or not it has a day.
  const open = selected.filter((task) => !isDone(task));
  return {
    done: statsOf(selected.filter(isDone)),
    scheduled: statsOf(open.filter(({ day }) => day !== null)),
    missed: statsOf(open.filter((task) => isMissed(task, view.today))), // they are among the scheduled
    unscheduled: statsOf(open.filter(({ day }) => day === null)),
  };
}

function statsOf(tasks: readonly PlannerTask[]) {
  return { count: tasks.length, minutes: sumMinutes(tasks), estimated: tasks.some(isEstimated) };
}

export type WeekStats = ReturnType<typeof weekStats>;

/** How a week of a goal goes, in minutes. It takes tasks that count and have a plan day. */
export function weekStats(
  { today }: Pick<LernplanerView, 'today'>,
  tasks: readonly PlannerTask[],
  monday: Day,
) {
  // `monday` must really be a Monday, as the week is simply taken to end six days later. Both ends
  // belong to it: 2026-02-02 covers the days up to and including 2026-02-08.
  const sunday = addDays(monday, 6);
  const ofWeek = tasks.filter((task) => {
    const day = taskPlanDay(task);
    return day !== null && day >= monday && day <= sunday;
  });
  // `total` covers all tasks of the week, so the minutes done and missed are contained in it.
  const done = ofWeek.filter(isDone);
  return {
    week: monday,
    done: sumMinutes(done),
    doneEstimated: done.some(isEstimated),
    missed: sumMinutes(ofWeek.filter((task) => isMissed(task, today))),
    total: sumMinutes(ofWeek),
    totalEstimated: ofWeek.some(isEstimated),
  };
}

export function goalWeekStats(view: LernplanerView, goal: Lernziel): WeekStats {
  return weekStats(view, datedGoalTasks(view, goal), weekStart(view.today));
}

const MAX_WEEKS = 20;
const MAX_WEEKS_BACK = 4; // where there are more than can be shown

/** From the first week with a task to the last one. While somebody learns for the goal, this week is among them. */
export function goalWeeks(view: LernplanerView, goal: Lernziel): WeekStats[] {
  const tasks = datedGoalTasks(view, goal);
  // The default sort compares text, which puts days in the order of time. The list held no null,
  // because `datedGoalTasks` filtered by the same plan day.
  const days = tasks.map((task) => taskPlanDay(task)!).sort();
  if (days.length === 0) return [];

  const { today } = view;
  // The first week is that of the earliest task, or this week if all tasks lie ahead. An active
  // goal whose tasks are all over is extended to today; any other goal ends with its last task.
  const first = weekStart(days[0]! < today ? days[0]! : today);
  const last = isGoalActive(view, goal) && days.at(-1)! < today ? today : days.at(-1)!;
  // `first` is a Monday, so each week up to the one of `last` gives exactly one entry, even if it
  // has no tasks.
  const mondays = daysInRange(first, last).filter((day) => isoWeekday(day) === 1);
  const earliest = mondays.length - MAX_WEEKS;
  // Up to 20 weeks all fit, and `begin` is 0. Of 30 weeks with this one at index 10, the smaller
  // of 10 and 6 wins, so weeks 6 to 25 are shown. With this week at index 28, 10 wins and the last
  // 20 appear. If this week is not in the list, `indexOf` gives -1 and the list starts at its
  // beginning.
  const begin = Math.max(0, Math.min(earliest, mondays.indexOf(weekStart(today)) - MAX_WEEKS_BACK));
  return mondays.slice(begin, begin + MAX_WEEKS).map((monday) => weekStats(view, tasks, monday));
}

function datedGoalTasks(view: LernplanerView, goal: Lernziel) {
  return selectedGoalTasks(view, goal).filter((task) => taskPlanDay(task) !== null);
}

function selectedGoalTasks(view: LernplanerView, { id }: Lernziel) {
  return goalTasks(view, id).filter((task) => isTaskSelected(view, task));
}

/**
 * Defined after its users, which works because they call it only once the module has loaded.
 */
const byOrder = (a: { order: number }, b: { order: number }) => a.order - b.order;
