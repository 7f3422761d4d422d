/*
 * Tests the statistics row against a stubbed backend, from the request to the text on the screen.
 * The tests share the application's query client, so each must leave its cache empty for the next.
 * They cover a figure that fails beside others, the wording of the streak hint, a retry after a
 * failure, and the change of day.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { retryFailedQueries } from '@/lib/api/retryFailedQueries';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { DashboardStats } from './DashboardStats';

// Without these steps a faked date, cached answers or a replaced global would reach the next test.
// An answer left in the cache could show a figure that the test never stubbed.
afterEach(() => {
  vi.useRealTimers();
  queryClient.clear();
  vi.unstubAllGlobals();
});

/**
 * Renders with the shared client because retryFailedQueries takes no client as an argument, and a
 * client made here would hold a different cache.
 */
function renderStats() {
  render(
    <QueryClientProvider client={queryClient}>
      <TooltipProvider>
        <DashboardStats />
      </TooltipProvider>
    </QueryClientProvider>,
  );
}

test('a figure that cannot be shown leaves the others', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // The usage answer is an object where the card expects a list of days, so that figure fails
  // while the streak of 12 must still appear.
  stubBackend({
    'badges.getBadges': [],
    'streak.getWeeklyStreak': { daysInStreak: 12, thisWeeksStreak: [] },
    'userActivity.getDailyUsageTime': { from: 'another version of the backend' },
  });
  renderStats();

  await screen.findByText('Dieser Teil konnte nicht angezeigt werden');
  await screen.findByText('12');
});

// 600 seconds are 10 minutes and add a sentence to the hint; undefined must add nothing.
test.each([
  [600, ' Dafür zählt ein Tag ab 10 Minuten Lernzeit.'],
  [undefined, ''],
])('the streak says what a day needs, as far as it is known: %s', async (secondsToSatisfyDay, words) => {
  stubBackend({ 'streak.getWeeklyStreak': { daysInStreak: 12, thisWeeksStreak: [], secondsToSatisfyDay } });
  renderStats();
  await screen.findByText('12');

  screen.getByRole('button', { name: 'Was ist die Streak?' }).click();
  const { textContent } = await screen.findByRole('tooltip');
  // Splitting at the end of the first sentence leaves exactly two parts, the second being what
  // follows it. If that sentence were missing there would be one part, and the comparison would
  // fail.
  expect(textContent?.split(' deine Lernziele erreicht hast.')).toEqual([expect.any(String), words]);
});

test('a figure that did not come is no zero, and stands still while it is asked for again', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Kept in a variable so that one entry can be exchanged after the stub is in place.
  const answers: Record<string, unknown> = {
    'badges.getBadges': { badges: [], completedCount: 0, totalCount: 0 },
    'streak.getWeeklyStreak': new TRPCError({ code: 'NOT_FOUND' }),
    'userActivity.getDailyUsageTime': [],
  };
  const called = stubBackend(answers);
  renderStats();
  const isAnyBusy = () => document.querySelector('[data-slot=stat-card][aria-busy]') !== null;
  // Waits until no card is busy, so the dash and the retry button are looked for in the settled
  // state.
  await vi.waitFor(() => expect(isAnyBusy()).toBe(false));
  screen.getByText('–');
  screen.getByRole('button', { name: 'Erneut versuchen' });

  called.mockClear();
  // A promise that never settles holds the retry in flight, so the last check looks at the cards
  // while the request is still running.
  answers['streak.getWeeklyStreak'] = new Promise(() => {});
  void retryFailedQueries();
  await vi.waitFor(() => expect(called).toHaveBeenCalledWith('streak.getWeeklyStreak', undefined));
  expect(isAnyBusy()).toBe(false);
});

test('on a page that stays open, learning time and streak begin anew on a new day', async () => {
  // Only Date is faked; real timers keep waitFor and the queries going. Month 11 is December, so
  // the test begins one minute before the new year.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 11, 31, 23, 59) });
  const called = stubBackend({
    'streak.getWeeklyStreak': { daysInStreak: 12, thisWeeksStreak: [] },
    'userActivity.getDailyUsageTime': [],
  });
  renderStats();
  await screen.findByText('12');
  called.mockClear();

  vi.setSystemTime(new Date(2027, 0, 1));
  window.dispatchEvent(new Event('focus'));
  // Sorting makes the order of the requests irrelevant. The comparison is with the whole list, so
  // a repeated request for the badges would not match.
  await vi.waitFor(() =>
    expect(called.mock.calls.map(([procedure]) => procedure).toSorted()).toEqual([
      'streak.getWeeklyStreak',
      'userActivity.getDailyUsageTime',
    ]),
  );
});
