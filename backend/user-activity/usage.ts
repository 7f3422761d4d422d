import { type Database, insert, readValue, readValues } from '../database';

export const usageTables = [
  `create table usage (
    userId text not null references user (id) on delete cascade,
    day text not null, -- in the user's own time zone
    seconds integer not null,
    primary key (userId, day)
  )`,
  `create table lastPing (
    userId text primary key references user (id) on delete cascade,
    at integer not null
  )`,
];

// The page stops its pings after a minute without a hand on the device.
const LONGEST_GAP_SECONDS = 60;

/** Counts the time since the last ping, unless the user was away in between. */
export function notePing(db: Database, userId: string, now: Date, timeZoneOffset: number) {
  const last = readValue<number>(db, 'select at from lastPing where userId = ?', userId);
  insert(db, 'or replace into lastPing', { userId, at: now.getTime() });
  const seconds = last ? Math.round((now.getTime() - last) / 1000) : 0;
  if (seconds <= LONGEST_GAP_SECONDS) addUsage(db, userId, { at: now, seconds, timeZoneOffset });
}

export function addUsage(
  db: Database,
  userId: string,
  { at, seconds, timeZoneOffset }: { at: Date; seconds: number; timeZoneOffset: number },
) {
  if (seconds <= 0) return;
  db.prepare(
    `insert into usage (userId, day, seconds) values (@userId, @day, @seconds)
     on conflict do update set seconds = seconds + excluded.seconds`,
  ).run({ userId, day: dayAt(at, timeZoneOffset), seconds });
}

export function totalUsageSeconds(db: Database, userId: string) {
  return readValue<number>(db, 'select coalesce(sum(seconds), 0) from usage where userId = ?', userId)!;
}

/** The days between two moments on which the user learned. */
export function dailyUsage(
  db: Database,
  userId: string,
  { start, end, timeZoneOffset }: { start: Date; end: Date; timeZoneOffset: number },
) {
  return db
    .prepare<[string, string, string], { day: string; seconds: number }>(
      'select day, seconds from usage where userId = ? and day between ? and ? order by day',
    )
    .all(userId, dayAt(start, timeZoneOffset), dayAt(end, timeZoneOffset))
    .map(({ day, seconds }) => ({
      // At noon it is the same day for the user also where the clocks changed in between.
      date: new Date(Date.parse(`${day}T12:00Z`) + timeZoneOffset * 60_000),
      totalUsage: seconds,
    }));
}

/** The days on which the user learned at least so long. */
export function daysWithUsage(db: Database, userId: string, seconds: number) {
  return readValues<string>(db, 'select day from usage where userId = ? and seconds >= ?', userId, seconds);
}

/** The user's calendar day. */
export function dayAt(time: Date, timeZoneOffset: number) {
  return new Date(time.getTime() - timeZoneOffset * 60_000).toISOString().slice(0, 10);
}
