import type { Day } from './days';
import { isMaterialLernpaket } from './drafts';
import { oncePer } from './once';
import {
  type Aufgabe,
  type LernplanerData,
  type LernplanerEinstellungen,
  type Lernpaket,
  type Lernziel,
  PLANNER_CONTENT_KINDS,
  type TimeWindow,
  type UnitRange,
} from './records';
import { historyEntryText } from './texts';

/** The planner as its screens read it on a day. Like the record, it is never changed in place. */
export type LernplanerView = {
  today: Day;
  lernziele: readonly Lernziel[];
  lernpakete: readonly Lernpaket[];
  aufgaben: readonly PlannerTask[];
  einstellungen: LernplanerEinstellungen;
};

export type PlannerTask = Omit<Aufgabe, 'history' | 'section' | 'unitIndex'> & {
  range: UnitRange | null; // the units of a section of own material
  history: readonly { on: Day; text: string }[];
};

let last: { data: LernplanerData; view: LernplanerView } | undefined;

/** The same view as long as neither the record nor the day changes. */
export function toLernplanerView(data: LernplanerData, today: Day): LernplanerView {
  if (last?.data !== data || last.view.today !== today) {
    const { aufgaben, einstellungen, lernpakete, lernziele } = data;
    const view = {
      today,
      lernziele: viewAll(lernziele, toViewedGoal, last?.data.lernziele, last?.view.lernziele),
      lernpakete: viewAll(lernpakete, toViewedPackage, last?.data.lernpakete, last?.view.lernpakete),
      aufgaben: viewAll(aufgaben, toPlannerTask, last?.data.aufgaben, last?.view.aufgaben),
      einstellungen:
        last?.data.einstellungen === einstellungen
          ? last.view.einstellungen
          : toViewedSettings(einstellungen),
    };
    last = { data, view };
  }
  return last.view;
}

/** Most changes touch one record of thousands: the others, and lists without a change, stay what they were. */
function viewAll<Item, Viewed>(
  items: readonly Item[],
  toViewed: (item: Item) => Viewed,
  lastItems: readonly Item[] = [],
  lastViewed: readonly Viewed[] = [],
) {
  const viewed = items.map((item, index) =>
    lastItems[index] === item ? lastViewed[index]! : toViewed(item),
  );
  return isSameList(viewed, lastViewed) ? lastViewed : viewed;
}

export function isSameList<Item>(first: readonly Item[], second: readonly Item[]) {
  return first.length === second.length && first.every((item, index) => item === second[index]);
}

function toViewedGoal(goal: Lernziel): Lernziel {
  const { bufferDays, color, completedOn, id, name, startFrom, status, targetDate } = goal;
  return { bufferDays, color, completedOn, id, name, startFrom, status, targetDate };
}

function toViewedPackage(lernpaket: Lernpaket): Lernpaket {
  const { art, deselected, id, lernpfad, lernzielId, material, name, note, order } = lernpaket;
  return { art, deselected, id, lernpfad, lernzielId, material, name, note, order };
}

function toPlannerTask(task: Aufgabe): PlannerTask {
  const { section, unitIndex, timeWindow } = task;
  return {
    alreadyDone: task.alreadyDone,
    contentId: task.contentId,
    day: task.day,
    deselected: task.deselected,
    doneOn: task.doneOn,
    estimated: task.estimated,
    id: task.id,
    kind: task.kind,
    lernpaketId: task.lernpaketId,
    lernzielId: task.lernzielId,
    lesson: task.lesson,
    minutes: task.minutes,
    note: task.note,
    order: task.order,
    pinned: task.pinned,
    startedOn: task.startedOn,
    status: task.status,
    timeWindow,
    title: task.title,
    range: section ?? (unitIndex === null ? null : { from: unitIndex, to: unitIndex }),
    history: task.history.map((entry) => ({
      on: entry.on,
      text: historyEntryText(entry, timeWindow !== null),
    })),
  };
}

function toViewedSettings(settings: LernplanerEinstellungen): LernplanerEinstellungen {
  const { configured, dayOverrides, freeRanges, learnDays, minutesPerWeekday, timeZone } = settings;
  const minutes = Object.entries(minutesPerWeekday).filter(
    ([weekday, value]) => /^[1-7]$/.test(weekday) && typeof value === 'number',
  );
  return {
    configured,
    dayOverrides,
    freeRanges,
    learnDays,
    minutesPerWeekday: Object.fromEntries(minutes),
    timeZone,
  };
}

const goalsById = oncePer((goals: readonly Lernziel[]) => mapById(goals));
const packagesById = oncePer((packages: readonly Lernpaket[]) => mapById(packages));
const tasksById = oncePer((tasks: readonly PlannerTask[]) => mapById(tasks));

function mapById<Item extends { id: string }>(items: readonly Item[]) {
  const byId = new Map<string, Item>();
  for (const item of items) byId.set(item.id, item);
  return byId;
}

type Id = string | null | undefined;

export function goalById({ lernziele }: Pick<LernplanerView, 'lernziele'>, id: Id): Lernziel | undefined {
  return id ? goalsById(lernziele).get(id) : undefined;
}

export function lernpaketById(
  { lernpakete }: Pick<LernplanerView, 'lernpakete'>,
  id: Id,
): Lernpaket | undefined {
  return id ? packagesById(lernpakete).get(id) : undefined;
}

export function taskById({ aufgaben }: Pick<LernplanerView, 'aufgaben'>, id: Id): PlannerTask | undefined {
  return id ? tasksById(aufgaben).get(id) : undefined;
}

/** What most rules need to know of a task, in the view or in the record. */
export type TaskFacts = Omit<Aufgabe, 'history' | 'section' | 'unitIndex'>;

export function isContentKind({ kind }: Pick<TaskFacts, 'kind'>): boolean {
  return (PLANNER_CONTENT_KINDS as readonly string[]).includes(kind);
}

/** Whether a task leads to content: a test to its learning path, the others to what they are about. */
export function hasOpenableContent(view: LernplanerView, task: TaskFacts): boolean {
  if (!isContentKind(task)) return false;
  return task.kind === 'test'
    ? Boolean(lernpaketById(view, task.lernpaketId)?.lernpfad)
    : task.contentId !== null;
}

export function isAppointment<Task extends Pick<TaskFacts, 'timeWindow'>>(
  task: Task,
): task is Task & { timeWindow: TimeWindow } {
  return task.timeWindow !== null;
}

export function isMaterialTask(view: LernplanerView, task: TaskFacts): boolean {
  const lernpaket = lernpaketById(view, task.lernpaketId);
  return lernpaket !== undefined && isMaterialLernpaket(lernpaket);
}

/** Sections of different scripts are all called "Seiten 1–20": this tells them apart. */
export function materialName(view: Pick<LernplanerView, 'lernpakete'>, task: TaskFacts): string | undefined {
  const lernpaket = lernpaketById(view, task.lernpaketId);
  const isInTitle = lernpaket && task.title.startsWith(lernpaket.name);
  return lernpaket && isMaterialLernpaket(lernpaket) && !isInTitle ? lernpaket.name : undefined;
}

/** A to-do: it belongs to no goal. */
export function isSonstigeTask({ lernzielId }: Pick<TaskFacts, 'lernzielId'>): boolean {
  return lernzielId === null;
}

/** Neither the task nor its package is skipped: it counts. */
export function isTaskSelected(view: Pick<LernplanerView, 'lernpakete'>, task: TaskFacts): boolean {
  return !task.deselected && !lernpaketById(view, task.lernpaketId)?.deselected;
}

export function isGoalTaskInSelectedPackage(view: LernplanerView, task: TaskFacts): boolean {
  return task.lernzielId !== null && !lernpaketById(view, task.lernpaketId)?.deselected;
}

export function isGoalActive({ today }: Pick<LernplanerView, 'today'>, goal: Lernziel | undefined): boolean {
  return goal?.status === 'aktiv' && goal.targetDate >= today;
}

/** The tasks of the same package that may take over a changed duration. */
export function siblingTasks<Task extends TaskFacts>(
  { aufgaben }: { aufgaben: readonly Task[] },
  { id, kind, lernpaketId }: Pick<TaskFacts, 'id' | 'kind' | 'lernpaketId'>,
): Task[] {
  if (lernpaketId === null) return [];
  return aufgaben.filter(
    (task) =>
      task.lernpaketId === lernpaketId &&
      task.kind === kind &&
      task.id !== id &&
      task.status === 'offen' &&
      !isAppointment(task),
  );
}

export function isShiftableTask(task: TaskFacts, excludePinned = false): boolean {
  return (
    task.status === 'offen' &&
    !isAppointment(task) &&
    !isSonstigeTask(task) &&
    !(excludePinned && task.pinned)
  );
}

/** To-dos pass every filter, and a filter without goals lets all pass. */
export function matchesGoalFilter(filter: readonly string[], lernzielId: string | null): boolean {
  return filter.length === 0 || lernzielId === null || filter.includes(lernzielId);
}
