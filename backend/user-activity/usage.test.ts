/*
 * Plays a series of pings against a database in memory and checks the seconds per day and in
 * total.
 */
import { expect, test } from 'vitest';

import { openDatabase, updateTables } from '../database';
import { dailyUsage, notePing, totalUsageSeconds, usageTables } from './usage';

const LENA = 'lena';

function openUsage() {
  const db = openDatabase(':memory:');
  // The usage tables refer to user (id), so a user table with this one row has to come first.
  updateTables(db, 'users', [
    'create table user (id text primary key)',
    `insert into user values ('${LENA}')`,
  ]);
  updateTables(db, 'userActivity', usageTables);
  return db;
}

/** In Berlin the clocks went forward on 29 March 2026. */
const WINTER = -60;
/**
 * Negative, as the offset is UTC minus local time.
 */
const SUMMER = -120;

test('time counts between pings, not over a pause, and for the day that the user has', () => {
  const db = openUsage();
  // Friday gets the 9 seconds up to 23:59:59 local time. The next ping, at 00:00:09, brings 10 to
  // Saturday, the ten-hour pause brings nothing, and 09:00:10 brings 10 more. 22:30 UTC on the
  // 29th is already 00:30 on the 30th in summer time.
  const pings: [at: string, timeZoneOffset: number][] = [
    ['2026-03-27T22:59:50Z', WINTER],
    ['2026-03-27T22:59:59Z', WINTER],
    ['2026-03-27T23:00:09Z', WINTER], // ten past midnight, in seconds
    ['2026-03-28T09:00:00Z', WINTER],
    ['2026-03-28T09:00:10Z', WINTER],
    ['2026-03-29T22:30:00Z', SUMMER],
    ['2026-03-29T22:30:10Z', SUMMER],
  ];
  for (const [at, offset] of pings) notePing(db, LENA, new Date(at), offset);

  const week = { start: new Date('2026-03-24T10:00Z'), end: new Date('2026-03-30T10:00Z') };
  const days = dailyUsage(db, LENA, { ...week, timeZoneOffset: SUMMER }).map(({ date, totalUsage }) => [
    date.toLocaleDateString('de-DE', { timeZone: 'Europe/Berlin' }),
    totalUsage,
  ]);
  // The 29th is missing because a day without counted seconds has no row.
  expect(days).toEqual([
    ['27.3.2026', 9],
    ['28.3.2026', 20],
    ['30.3.2026', 10],
  ]);
  expect(totalUsageSeconds(db, LENA)).toBe(39);
});
