import type { Database } from '../database';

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

/** Adds the time since the last ping to the day, unless the user was away in between. */
export function notePing(db: Database, userId: string, now: number, timeZoneOffset: number) {
  const last = db.prepare<[string], { at: number }>('select at from lastPing where userId = ?').get(userId);
  db.prepare('insert or replace into lastPing values (?, ?)').run(userId, now);
  const seconds = last ? Math.round((now - last.at) / 1000) : 0;
  if (seconds <= 0 || seconds > LONGEST_GAP_SECONDS) return;

  const day = new Date(now - timeZoneOffset * 60_000).toISOString().slice(0, 10);
  db.prepare(
    `insert into usage values (@userId, @day, @seconds)
     on conflict do update set seconds = seconds + excluded.seconds`,
  ).run({ userId, day, seconds });
}

export function totalUsageSeconds(db: Database, userId: string) {
  const total = db
    .prepare<[string], { seconds: number | null }>(
      'select sum(seconds) as seconds from usage where userId = ?',
    )
    .get(userId);
  return total?.seconds ?? 0;
}
