/*
 * Runs the state holder against a fake clock to see when the restart offer appears, hides and
 * returns. States come from the real reducer, go through the holder and reach a listener that
 * writes down the offer's visibility at every change. Those notes, together with the snooze ends
 * handed over for storing, are what the tests compare.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { createInitialUpdateState, reduceUpdateEvent } from './update-state';
import { createUpdateStateHolder } from './update-state-holder';

const DAY = 86_400_000;
/**
 * The globals are looked up at each call, so the holder gets the fake ones that are installed
 * before every test.
 */
const clock = {
  now: () => Date.now(),
  startTimer: (callback: () => void, delayMs: number) => setTimeout(callback, delayMs),
  stopTimer: (timer: NodeJS.Timeout) => clearTimeout(timer),
};

beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

function createHolder(snoozedUntil: number | null = null) {
  const stored: (number | null)[] = [];
  const first = { currentVersion: '1.0.0', isEnabled: true, isInApplicationsFolder: true, snoozedUntil };
  const holder = createUpdateStateHolder(clock, createInitialUpdateState(first), (end) => stored.push(end));
  const offers: boolean[] = [];
  // The listener joins after the holder is made, so the initial state is not among the notes.
  holder.subscribe(({ isOfferVisible }) => offers.push(isOfferVisible));
  const download = () =>
    holder.setState(reduceUpdateEvent(holder.getState(), { type: 'downloaded', version: '1.1.0' }));
  return { download, holder, offers, stored };
}

test('a snoozed offer comes back by itself after seven days', () => {
  const { download, holder, offers, stored } = createHolder();
  holder.snooze(); // there is nothing to snooze yet
  download();
  holder.snooze();
  expect(stored).toEqual([7 * DAY]);

  vi.advanceTimersByTime(7 * DAY - 1);
  expect(offers).toEqual([true, false]);
  vi.advanceTimersByTime(1);
  expect(offers).toEqual([true, false, true]);
});

test('a search in the menu ends the snooze of an earlier run', () => {
  // The first call stores null and tells a change in which the offer is still hidden, as nothing
  // is downloaded. The second finds no snooze and does nothing, which is why each list has no
  // further entry.
  const { download, holder, offers, stored } = createHolder(3 * DAY);
  holder.endSnooze();
  holder.endSnooze();
  download();
  expect(stored).toEqual([null]);
  expect(offers).toEqual([false, true]);
  expect(vi.getTimerCount()).toBe(0);
});

test('a snooze too long for one timer ends on time all the same', () => {
  // One timer reaches about 24.9 days, so 60 days take three in a row. The first two find the
  // offer still snoozed and tell nobody.
  const { download, offers } = createHolder(60 * DAY);
  download();
  vi.advanceTimersByTime(60 * DAY - 1);
  expect(offers).toEqual([false]);
  vi.advanceTimersByTime(1);
  expect(offers).toEqual([false, true]);
});

test('a sleeping computer wakes up to the offer', () => {
  const { download, holder, offers } = createHolder(DAY);
  download();
  // This moves the clock without running the timers that became due.
  vi.setSystemTime(2 * DAY); // timers stood still
  holder.refreshOfferVisibility();
  expect(offers).toEqual([false, true]);
});

test('who stops listening, and who has nothing new to hear, is left alone', () => {
  const { download, holder, offers } = createHolder();
  const heard = vi.fn();
  holder.subscribe(heard)();
  // Handing back the same state must tell nobody, as the holder compares by reference.
  holder.setState(holder.getState());
  holder.refreshOfferVisibility();
  expect(offers).toEqual([]);
  download();
  expect(heard).not.toHaveBeenCalled();
});
