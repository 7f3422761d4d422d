/*
 * Checks what the two read mutations leave in the query cache. Both tests fill the shared
 * queryClient with two unread notifications and a count of 2, run the mutation through its hook,
 * and then read the cache instead of any rendered output.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { useMarkAllNotificationsAsRead, useSetNotificationReadStatus } from './mutations';
import { notificationQueries } from './queries';

afterEach(() => vi.unstubAllGlobals());

const list = notificationQueries.list().queryKey;
const unread = notificationQueries.unreadCount().queryKey;

/**
 * The cache is filled before the hook renders. Both tests use the same queryClient, so this also
 * overwrites what the previous one left.
 */
function open<Hook>(hook: () => Hook) {
  stubBackend({});
  const notifications = ['a', 'b'].map((id) => ({ id, readAt: null }));
  // The cast lets the rows consist of id and readAt alone.
  queryClient.setQueryData(list, { pageParams: [], pages: [{ notifications, nextCursor: null }] } as never);
  queryClient.setQueryData(unread, { count: 2 });
  return renderHook(hook, { wrapper: ApiProvider }).result;
}
const readStates = () =>
  queryClient
    .getQueryData(list)
    ?.pages.flatMap((page) => page.notifications.map(({ readAt }) => readAt !== null));

test('what was read is no news at once, and the unread ones are counted anew', async () => {
  const set = open(() => useSetNotificationReadStatus());
  await act(() => set.current.mutateAsync({ notificationId: 'a', newStatus: 'read' }));
  expect(readStates()).toEqual([true, false]);
  expect(queryClient.getQueryState(unread)?.isInvalidated).toBe(true);
});

test('after all were read, none is left that says otherwise', async () => {
  const markAll = open(() => useMarkAllNotificationsAsRead());
  await act(() => markAll.current.mutateAsync());
  expect(readStates()).toEqual([true, true]);
  // Setting data clears the invalidated flag in TanStack Query, so both facts hold together only
  // if the invalidation comes after the count is set.
  expect(queryClient.getQueryState(unread)).toMatchObject({ data: { count: 0 }, isInvalidated: true });
});
