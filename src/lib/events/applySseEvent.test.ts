import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { expect, test, vi } from 'vitest';

import { procedureAt } from '@/lib/api/procedureAt';

import { applySseEvent, catchUpOnEvents } from './applySseEvent';

const CACHED = {
  badges: procedureAt('badges.getBadges').queryKey(),
  firstSteps: procedureAt('users.getFirstStepsState').queryKey(),
  forum: procedureAt('forum.getOverview').queryKey({ area: 'zivilrecht' }),
  notificationPages: procedureAt('notifications.getNotifications').infiniteQueryKey({ limit: 20 }),
  notifications: procedureAt('notifications.getNotifications').queryKey({ limit: 5 }),
  streak: procedureAt('streak.getWeeklyStreak').queryKey(),
  unread: procedureAt('notifications.getAmountOfUnreadNotifications').queryKey(),
  userDetails: procedureAt('users.getUserDetails').queryKey(),
};

function outdatedBy(change: (queryClient: QueryClient) => void) {
  const queryClient = new QueryClient();
  for (const key of Object.values(CACHED)) queryClient.setQueryData(key, {});
  change(queryClient);
  return Object.entries(CACHED).flatMap(([name, key]) =>
    queryClient.getQueryState(key)?.isInvalidated ? [name] : [],
  );
}

test.each([
  ['new-badge', ['badges']],
  ['new-notification', ['forum', 'notificationPages', 'notifications', 'unread']],
  ['new-streak', ['streak']],
  ['onboarding-tasks-progress', ['firstSteps']],
  ['something-newer', []],
  ['constructor', []],
])('%s outdates %j', (eventId, expected) => {
  expect(outdatedBy((queryClient) => applySseEvent(queryClient, { data: { eventId } }))).toEqual(expected);
});

test('after a break everything that events tell about is outdated, and nothing else', () => {
  const announced = Object.keys(CACHED).filter((name) => name !== 'userDetails');
  expect(outdatedBy(catchUpOnEvents)).toEqual(announced);
});

test('what failed during the break, and is still on the screen, is asked for again', async () => {
  const queryClient = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  const queryFn = vi.fn(() => Promise.resolve('Lena')).mockRejectedValueOnce(new Error('Nobody there'));
  const shown = new QueryObserver(queryClient, { queryKey: ['name'], queryFn });
  const leave = shown.subscribe(() => {});
  await vi.waitFor(() => expect(shown.getCurrentResult().isError).toBe(true));
  catchUpOnEvents(queryClient);
  await vi.waitFor(() => expect(shown.getCurrentResult().data).toBe('Lena'));
  leave();
});
