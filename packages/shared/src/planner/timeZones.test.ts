/*
 * Checks the conversions between clock times and instants where zones make them hard: clock
 * changes, a skipped calendar day, far offsets and malformed times.
 */
import { expect, test } from 'vitest';

import {
  findMissingTimeWindowEnd,
  isValidTimeZone,
  listTimeZones,
  msUntilNextMidnight,
  zonedDay,
  zonedTimeToEpoch,
} from './timeZones';

const BERLIN = 'Europe/Berlin';

test.each([
  ['2026-02-02', '09:30', BERLIN, '2026-02-02T08:30Z'],
  ['2026-03-29', '02:30', BERLIN, null], // the clock goes from two to three
  ['2026-03-29', '03:00', BERLIN, '2026-03-29T01:00Z'],
  ['2026-10-25', '02:30', BERLIN, '2026-10-25T00:30Z'], // it comes twice, and the first one counts
  ['2026-02-02', '00:15', 'Pacific/Kiritimati', '2026-02-01T10:15Z'],
  ['2026-02-02', '23:45', 'Pacific/Pago_Pago', '2026-02-03T10:45Z'],
  ['2011-12-30', '12:00', 'Pacific/Apia', null], // Samoa left this day out
  ['2026-02-02', '9:00', BERLIN, null],
  ['2026-02-02', '24:00', BERLIN, null],
])('%s %s in %s is %s', (day, time, zone, instant) => {
  // `toBe` compares with `Object.is`, so NaN matches NaN; that is the result for a time that does
  // not exist or is badly written.
  expect(zonedTimeToEpoch(day, time, zone)).toBe(instant === null ? NaN : Date.parse(instant));
});

// On this night Berlin has no times from 02:00 up to 03:00. 03:00 itself exists, so the last row
// lacks nothing.
test.each([
  ['02:30', '03:30', 'from'],
  ['01:30', '02:15', 'to'],
  ['03:00', '04:00', null],
])('from %s to %s, a night in March lacks: %s', (from, to, missing) => {
  expect(findMissingTimeWindowEnd('2026-03-29', { from, to }, BERLIN)).toBe(missing);
});

test.each([
  ['a usual evening', BERLIN, '2026-02-02T22:59:59.500Z', 500],
  ['the whole short day', BERLIN, '2026-03-28T23:00Z', 23 * 3_600_000],
  ['the whole long day', BERLIN, '2026-10-24T22:00Z', 25 * 3_600_000],
  ['the evening before clocks skip midnight', 'Africa/Cairo', '2026-04-23T21:00Z', 3_600_000],
])('midnight comes on time: %s', (_case, zone, now, delay) => {
  // In the Cairo row it is 23:00, and an hour later the clock shows 01:00: the new day starts
  // there without a midnight.
  const time = Date.parse(now);
  expect(msUntilNextMidnight(zone, time)).toBe(delay);
  // The delay must be exact: one millisecond earlier it is still the old day.
  expect(zonedDay(zone, time + delay - 1)).toBe(zonedDay(zone, time));
  expect(zonedDay(zone, time + delay)).not.toBe(zonedDay(zone, time));
});

test('zones go by the names that the runtime knows', () => {
  // The full list depends on the runtime, so just two members are required.
  expect(listTimeZones()).toEqual(expect.arrayContaining([BERLIN, 'UTC']));
  expect([BERLIN, 'UTC', 'Europe/Atlantis', '+02:00', ''].map(isValidTimeZone)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});
