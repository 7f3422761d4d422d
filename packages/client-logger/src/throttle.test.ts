/*
 * Exercises the throttle against a hand-driven clock, so no test waits for real time. The clock
 * given to `createThrottle` reads the shared `now` and puts its callbacks into `timers`, which
 * `passTime` runs in order of their due times. Summaries land in `aggregates`, stamped with the
 * time at which they went out. The `acquire` helper looks up `throttle` at the moment of the call,
 * so a test may put one with other limits in its place first.
 */
import { beforeEach, expect, test } from 'vitest';

import { createThrottle, type Throttle, type ThrottleAggregate, type ThrottleLimits } from './throttle';

let now: number;
let timers: { at: number; callback: () => void }[];
let aggregates: (ThrottleAggregate & { at: number })[];
let throttle: Throttle;

beforeEach(() => {
  now = 1_000_000;
  timers = [];
  aggregates = [];
  throttle = createWith({});
});

function createWith(limits: Partial<ThrottleLimits>) {
  return createThrottle({
    clock: { now: () => now, setTimer: (callback, delay) => timers.push({ at: now + delay, callback }) },
    limits,
    onAggregate: (aggregate) => aggregates.push({ ...aggregate, at: now }),
  });
}

function passTime(duration: number) {
  const end = now + duration;
  // The next timer is looked up afresh after every callback, because a callback may set another
  // one that falls due within the same span.
  for (let due = nextTimer(end); due; due = nextTimer(end)) {
    timers.splice(timers.indexOf(due), 1);
    now = Math.max(now, due.at);
    due.callback();
  }
  now = end;
}

function nextTimer(end: number) {
  return timers.filter(({ at }) => at <= end).sort((a, b) => a.at - b.at)[0];
}

/**
 * Answers how many of the calls got a slot. Without `maxEvents` the throttle falls back to its own
 * limit per fingerprint.
 */
const acquire = (fingerprint: string, times = 1, maxEvents?: number) =>
  Array.from({ length: times }, () => throttle.acquire(fingerprint, maxEvents)).filter(Boolean).length;

test('two hundred equal failures end as five events and a summary', () => {
  const start = now;
  expect(acquire('a', 200)).toBe(5);
  passTime(59_999);
  expect(aggregates).toEqual([]);
  passTime(600_000);
  // Five of 200 are sent and 195 held back. The first one held back sets the timer for the full
  // 60,000 ms, as no summary went out before.
  expect(aggregates).toEqual([{ fingerprints: { a: 195 }, suppressedCount: 195, at: start + 60_000 }]);
  expect(throttle.suppressedCount).toBe(195);
});

test('a class with a lower limit drops its repeats without counting them', () => {
  expect(acquire('content|case|1', 10, 1)).toBe(1);
  // The limit is min(5, 1) = 1, so the nine repeats return before anything is counted or a timer
  // is set.
  expect([throttle.suppressedCount, timers.length]).toEqual([0, 0]);
});

test('after thirty events only new fingerprints send, after fifty none', () => {
  for (let i = 0; i < 30; i += 1) acquire(`first-${i}`);
  expect(acquire('first-0')).toBe(0);
  for (let i = 0; i < 30; i += 1) acquire(`second-${i}`);
  expect(throttle.sentCount).toBe(50);
  passTime(600_000);
  expect([aggregates, timers]).toEqual([[], []]);
  // One repeat of `first-0`, plus the 10 of 30 new fingerprints that found the cap of 50 reached.
  // The full cap also keeps the summary back.
  expect(throttle.suppressedCount).toBe(11);
});

test('a summary names the ten most frequent and counts beyond a hundred as others', () => {
  throttle = createWith({ perSession: 120, hardCap: 200 });
  for (let round = 0; round < 2; round += 1) {
    for (let i = 0; i < 120; i += 1) acquire(`f${i}`);
  }
  passTime(60_000);
  expect(aggregates[0]?.suppressedCount).toBe(120);
  // In the second round 100 names fill the list and the other 20 fall under `other`. Equal counts
  // keep their order, so `f0` to `f8` take the nine places left.
  expect(Object.entries(aggregates[0]?.fingerprints ?? {})).toEqual([
    ['other', 20],
    ...Array.from({ length: 9 }, (_, i) => [`f${i}`, 1]),
  ]);
});

test('at most five summaries go out, a minute apart', () => {
  acquire('a', 5);
  for (let i = 0; i < 100; i += 1) {
    acquire('a');
    passTime(10_000);
  }
  expect(aggregates).toHaveLength(5);
  const gaps = aggregates.slice(1).map(({ at }, index) => at - (aggregates[index]?.at ?? 0));
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(60_000);
});

test('a slot given back may be taken again', () => {
  acquire('a', 5);
  throttle.release('a');
  // A fingerprint without a slot must not lower `sentCount`, or the last line would find 4.
  throttle.release('never sent');
  expect(acquire('a', 2)).toBe(1);
  expect(throttle.sentCount).toBe(5);
});

test('asking for the summary early sends it only when a minute has passed since the last', () => {
  acquire('a', 6);
  throttle.flushAggregate();
  acquire('a');
  throttle.flushAggregate();
  expect(aggregates).toHaveLength(1);
});
