/*
 * Checks that hooks over the cached plan update at the right moment and don't render without need.
 * Tests seed the shared queryClient, render a hook inside ApiProvider and move a fake clock.
 * Client, clock and fetch are global, so they are set up anew before each test.
 */
import { focusManager } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import { planOf, taskOf } from '@veltrana/shared/planner/samplePlan.testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';

import { lernplanerQueryOptions, readLernplanerData, useAufgabe, usePlanToday } from './queries';
import { readPlanToday } from './today';

const { queryKey } = lernplanerQueryOptions;

/**
 * A fetch that never answers: requests can be counted while the seeded plan stays as it is.
 */
const ask = vi.fn<() => Promise<Response>>(() => new Promise(() => {}));

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', ask.mockClear());
  queryClient.clear();
});
afterEach(() => {
  vi.runOnlyPendingTimers(); // a call that still waits to leave would keep those of the next test
  focusManager.setFocused(undefined);
  vi.unstubAllGlobals();
});

/**
 * Wraps the hook in a spy, so the call count of rendered is the number of renders.
 */
function render<Result>(hook: () => Result) {
  const rendered = vi.fn<() => Result>(hook);
  return { ...renderHook(rendered, { wrapper: ApiProvider }), rendered };
}

// The first row starts at 23:30 in Berlin. The others start at midnight on the days when the
// clocks change, which last 23 and 25 hours, so a fixed 24 hours would miss the next midnight.
test.each([
  ['2026-02-02T22:30Z', 30, '2026-02-02', '2026-02-03'],
  ['2026-03-28T23:00Z', 23 * 60, '2026-03-29', '2026-03-30'],
  ['2026-10-24T22:00Z', 25 * 60, '2026-10-25', '2026-10-26'],
])('from %s, a new day begins in Berlin after %i minutes', (now, minutes, today, tomorrow) => {
  vi.setSystemTime(now);
  queryClient.setQueryData(queryKey, planOf([]));
  const { rendered, result } = render(usePlanToday);
  // Stops 1 ms before midnight, where a focus event must not cause another render.
  act(() => void vi.advanceTimersByTime(minutes * 60_000 - 1));
  act(() => void window.dispatchEvent(new Event('focus')));
  expect(result.current).toBe(today);
  expect(rendered).toHaveBeenCalledOnce();

  act(() => void vi.advanceTimersByTime(1));
  expect(result.current).toBe(tomorrow);
  expect(readPlanToday()).toBe(tomorrow);
});

test('a page that slept over midnight learns of it when it wakes', () => {
  vi.setSystemTime('2026-02-02T20:00Z');
  queryClient.setQueryData(queryKey, planOf([]));
  const { result } = render(usePlanToday);
  // Moves the clock without running timers, as sleep does, so the event has to bring the new day;
  // 07:00Z is 08:00 in Berlin.
  vi.setSystemTime('2026-02-03T07:00Z');
  act(() => void document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  expect(result.current).toBe('2026-02-03');
});

test('an open plan asks for what the phone has changed when somebody comes back to it', async () => {
  queryClient.setQueryData(queryKey, planOf([]));
  render(() => useAufgabe('a'));
  // Focus has to be lost first, since regaining it triggers the refetch, and the hour in between
  // lets the plan grow old.
  focusManager.setFocused(false);
  vi.setSystemTime(Date.now() + 3_600_000);
  focusManager.setFocused(true);
  await vi.waitFor(() => expect(ask).toHaveBeenCalledOnce());
});

test('a screen about one task is left alone by the others', () => {
  const plan = planOf([taskOf('a'), taskOf('b')]);
  queryClient.setQueryData(queryKey, plan);
  const { rendered, result } = render(() => useAufgabe('a'));
  const change = (title: string, id: string) =>
    act(() => {
      const aufgaben = plan.aufgaben.map((task) => (task.id === id ? { ...task, title } : task));
      queryClient.setQueryData(queryKey, { ...plan, aufgaben });
      // React Query sends its notifications through a timer, so the fake clock must move before
      // the hook hears of the change.
      vi.advanceTimersByTime(1);
    });

  change('Anders', 'b');
  expect(rendered).toHaveBeenCalledOnce();
  change('Neu', 'a');
  expect(result.current?.title).toBe('Neu');
});

// The cache is empty here, as beforeEach clears it; today's date must still be readable without a
// plan.
test('outside of the planner, nobody may read it unloaded', () => {
  expect(readLernplanerData).toThrow(
    'readLernplanerData: lernplaner.getAll ist noch nicht im Cache. Die Route muss die Query vorher laden.',
  );
  expect(readPlanToday()).toMatch(/^\d{4}-\d\d-\d\d$/);
});

test('a screen about a task that is gone outlives a plan that could not be read again', async () => {
  queryClient.setQueryData(queryKey, planOf([]));
  const { result } = render(() => useAufgabe('gone'));
  // staleTime 0 forces a fetch although the plan was just set, and without retries it fails at
  // once. The cached plan stays beside the error, so the hook must return undefined and not throw.
  const failed = queryClient.fetchQuery({
    ...lernplanerQueryOptions,
    queryFn: () => Promise.reject(new Error('no connection')),
    retry: false,
    staleTime: 0,
  });
  await expect(failed).rejects.toThrow('no connection');
  act(() => void vi.advanceTimersByTime(1));
  expect(result.current).toBeUndefined();
});
