import type { ProductAnalyticsEvent } from '@veltrana/shared/events';
import { beforeEach, expect, test, vi } from 'vitest';

import { createEventQueue, type TrackedEvent } from './eventQueue';

let userId: string | undefined;
let batches: ProductAnalyticsEvent[][];
let invalid: string[];
let queue: ReturnType<typeof createEventQueue>;

beforeEach(() => {
  vi.useFakeTimers();
  userId = 'lena';
  batches = [];
  invalid = [];
  queue = createEventQueue({
    findUserId: () => userId,
    onInvalidEvent: (eventName) => invalid.push(eventName),
    send: (events) => batches.push(events),
  });
});

const id = (number: number) => `5f0c1d2e-8a4b-4c6d-9e7f-${String(number).padStart(12, '0')}`;
const view = (number: number): TrackedEvent => ({
  eventName: 'content_viewed',
  accessTier: 'free',
  contentId: id(number),
  contentType: 'case',
});
const sizes = () => batches.map(({ length }) => length);

test('events travel together, two seconds after the first', () => {
  queue.track(view(1));
  vi.advanceTimersByTime(1500);
  queue.track(view(2));
  vi.advanceTimersByTime(499);
  expect(sizes()).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(sizes()).toEqual([2]);
});

test('fifty go at once, and the next one starts over', () => {
  for (let number = 0; number < 51; number++) queue.track(view(number));
  expect(sizes()).toEqual([50]);
  vi.advanceTimersByTime(2000);
  expect(sizes()).toEqual([50, 1]);
});

test('the same thing counts again after half an hour', () => {
  for (const minutes of [0, 29, 2]) {
    vi.advanceTimersByTime(minutes * 60_000);
    queue.track(view(1));
  }
  queue.flush();
  expect(sizes()).toEqual([1, 1]);
});

test('a wrong event is dropped and forgotten', () => {
  queue.track({ ...view(1), accessTier: 'gold' } as unknown as TrackedEvent);
  queue.track(view(1));
  queue.flush();
  expect(invalid).toEqual(['content_viewed']);
  expect(sizes()).toEqual([1]);
});

test('nothing of one user is sent for the next', () => {
  queue.track(view(1));
  userId = 'jonas';
  queue.track(view(1));
  userId = undefined;
  queue.track(view(2));
  vi.runAllTimers();
  queue.endSession();
  expect(sizes()).toEqual([]);

  userId = 'jonas';
  queue.track(view(1));
  queue.endSession();
  expect(batches).toMatchObject([[{ eventName: 'content_viewed' }, { eventName: 'session_ended' }]]);
});
