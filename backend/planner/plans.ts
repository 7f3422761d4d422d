/*
 * Keeps each user's study plan in SQLite, with one JSON row per goal, package or task and one row
 * of settings, and hands it out as a single object. A change is a function from the plan as read
 * to the plan as wanted. It runs in a transaction, where the result is checked for impossible
 * clock times and then compared with what was read. The comparison is by object identity, so a
 * change has to build new objects for what it alters and pass on the rest untouched.
 */
import type { Day } from '@veltrana/shared/planner/days';
import type { LernplanerData, LernplanerEinstellungen } from '@veltrana/shared/planner/records';
import { dstGapMessage } from '@veltrana/shared/planner/texts';
import { DEFAULT_TIME_ZONE, findMissingTimeWindowEnd, zonedDay } from '@veltrana/shared/planner/timeZones';

import { refusal } from '../clientErrors';
import { type Database, insert, readValue, update } from '../database';

/**
 * The test takes the first three steps by position, so later steps belong at the end.
 */
export const planTables = [
  `create table plannerRecord (
    position integer primary key,
    id text not null unique,
    userId text not null references user (id) on delete cascade,
    list text not null, -- lernziele, lernpakete or aufgaben
    record text not null
  )`,
  'create index plannerRecordByUser on plannerRecord (userId, position)',
  `create table plannerSettings (
    userId text primary key references user (id) on delete cascade,
    settings text not null
  )`,
];

/**
 * These names are both the keys of the plan and the values in the `list` column.
 */
const LISTS = ['lernziele', 'lernpakete', 'aufgaben'] as const;
type List = (typeof LISTS)[number];

/** Nothing planned yet. Setting the planner up begins with the days of a working week. */
const UNTOUCHED: LernplanerEinstellungen = {
  configured: false,
  timeZone: DEFAULT_TIME_ZONE,
  learnDays: [1, 2, 3, 4, 5],
  minutesPerWeekday: {},
  dayOverrides: {},
  freeRanges: [],
};

/**
 * A user without rows gets empty lists and the shared `UNTOUCHED` object itself, not a copy, so
 * callers must not write into it.
 */
export function readPlan(db: Database, userId: string): LernplanerData {
  const plan: LernplanerData = { lernziele: [], lernpakete: [], aufgaben: [], einstellungen: UNTOUCHED };
  const rows = db
    .prepare<[string], { list: List; record: string }>(
      'select list, record from plannerRecord where userId = ? order by position',
    )
    .all(userId);
  for (const { list, record } of rows) (plan[list] as unknown[]).push(JSON.parse(record));

  const settings = readValue<string>(db, 'select settings from plannerSettings where userId = ?', userId);
  if (settings) plan.einstellungen = JSON.parse(settings) as LernplanerEinstellungen;
  return plan;
}

/** Stores what a change makes of a user's plan. "Today" is the day where the plan takes place. */
export function changePlan(
  db: Database,
  userId: string,
  change: (plan: LernplanerData, today: Day) => LernplanerData,
): LernplanerData {
  return db.transaction(() => {
    const before = readPlan(db, userId);
    // "Today" follows the time zone stored before the change, even if the change sets another.
    const after = change(before, zonedDay(before.einstellungen.timeZone));
    // Comes before the first write; a refusal thrown here also ends the transaction.
    refuseMissingTimes(before, after);
    for (const list of LISTS) storeList(db, userId, list, before[list], after[list]);
    if (after.einstellungen !== before.einstellungen) {
      insert(db, 'or replace into plannerSettings', {
        userId,
        settings: JSON.stringify(after.einstellungen),
      });
    }
    return after;
  })();
}

/** Records are replaced and never changed, so those that are still the same object need no write. */
function storeList(
  db: Database,
  userId: string,
  list: List,
  before: readonly { id: string }[],
  after: readonly { id: string }[],
) {
  // Whatever is left in this map after the loop is gone from the plan. With A and B before, and a
  // new A and C after, A is updated, C inserted and B deleted.
  const known = new Map(before.map((record) => [record.id, record]));
  for (const entry of after) {
    const { id } = entry;
    const stored = known.get(id);
    if (!stored) insert(db, 'into plannerRecord', { id, userId, list, record: JSON.stringify(entry) });
    else if (stored !== entry) update(db, 'plannerRecord', id, { record: JSON.stringify(entry) });
    // An id that came twice in `after` would count as new the second time, and its insert would
    // fail on the unique `id`.
    known.delete(id);
  }
  const remove = db.prepare('delete from plannerRecord where id = ?');
  for (const id of known.keys()) remove.run(id);
}

function refuseMissingTimes(before: LernplanerData, after: LernplanerData) {
  const earlier = new Map(before.aufgaben.map((task) => [task.id, task]));
  for (const { day, id, timeWindow } of after.aufgaben) {
    const known = earlier.get(id);
    // A task that keeps its day and the same `timeWindow` object is passed over, so an appointment
    // already stored can't block an unrelated change.
    const isWhereItWas = known?.day === day && known.timeWindow === timeWindow;
    if (isWhereItWas || !day || !timeWindow) continue;
    // Clock times skipped when clocks go forward are refused, such as 02:30 in Berlin on the last
    // Sunday of March. The zone is the task's own, which may differ from the plan's.
    if (findMissingTimeWindowEnd(day, timeWindow, timeWindow.timeZone)) {
      throw refusal('lernplaner-missing-time', {
        title: 'Diese Uhrzeit gibt es nicht',
        text: dstGapMessage(day),
      });
    }
  }
}
