import { QueryClient, type QueryKey, QueryObserver } from '@tanstack/react-query';
import { expect, test, vi } from 'vitest';

import { api, apiClient } from '@/lib/api';

import { applySseEvent, catchUpOnEvents, catchUpOnSlowStart } from './applySseEvent';

const CACHED = {
  badges: api.badges.getBadges.queryKey(),
  firstSteps: api.users.getFirstStepsState.queryKey(),
  forum: api.forum.getOverview.queryKey({ university: 'Münster' }),
  notificationPages: api.notifications.getNotifications.infiniteQueryKey({ pageSize: 20 }),
  notifications: api.notifications.getNotifications.queryKey({ pageSize: 5 }),
  streak: api.streak.getWeeklyStreak.queryKey(),
  unread: api.notifications.getAmountOfUnreadNotifications.queryKey(),
  userDetails: api.users.getUserDetails.queryKey(),
};

const NO_BADGES = { badges: [], completedCount: 0, totalCount: 0 };

function outdatedBy(change: (queryClient: QueryClient) => void) {
  const queryClient = new QueryClient();
  for (const key of Object.values<QueryKey>(CACHED)) queryClient.setQueryData(key, {});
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

test('what this page is doing itself is no news to it', async () => {
  const tell = () =>
    outdatedBy((queryClient) => applySseEvent(queryClient, { data: { eventId: 'new-notification' } }));
  let answer = (_answer: Response) => {};
  const send = vi.fn<typeof fetch>(() => new Promise((resolve) => (answer = resolve)));
  vi.stubGlobal('fetch', send);
  const write = apiClient.notifications.markAllAsRead.mutate();
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
  expect(tell()).toEqual([]);

  answer(Response.json({ result: { data: {} } }));
  await write;
  expect(tell()).not.toEqual([]);
  vi.unstubAllGlobals();
});

test.each([null, {}, { data: null }])('a message like %j does not end the stream', (message) => {
  expect(outdatedBy((queryClient) => applySseEvent(queryClient, message))).toEqual([]);
});

test('after a break everything that events tell about is outdated, and nothing else', () => {
  const announced = Object.keys(CACHED).filter((name) => name !== 'userDetails');
  expect(outdatedBy(catchUpOnEvents)).toEqual(announced);
});

test('when the page begins to hear of events, only what it has known for long may lack some', () => {
  const badgesSince = (ageMs: number) =>
    outdatedBy((queryClient) => {
      queryClient.setQueryData(CACHED.badges, NO_BADGES, { updatedAt: Date.now() - ageMs });
      catchUpOnSlowStart(queryClient);
    });
  expect([badgesSince(500), badgesSince(5000)]).toEqual([[], ['badges']]);
});

test('what is on its way when the page begins to hear of events is not asked for twice', () => {
  const queryClient = new QueryClient();
  void queryClient.prefetchQuery({ queryKey: CACHED.badges, queryFn: () => new Promise<never>(() => {}) });
  catchUpOnSlowStart(queryClient);
  expect(queryClient.getQueryState(CACHED.badges)?.isInvalidated).toBe(false);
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
