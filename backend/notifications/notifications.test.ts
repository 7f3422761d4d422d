/*
 * Tests paging and the read state through the API, on one backend with sample data. The first test
 * only reads, so the changes that the second one makes to Lena's notifications do not get in its
 * way.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { JONAS, LENA } from '../story';
import { signIn, startTestBackend, type TestBackend } from '../testing';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
});
afterAll(() => backend.stop());

test('page by page, every notification comes once, the newest first', async () => {
  const { api } = await signIn(backend, LENA);
  const found = [];
  let cursor: Awaited<ReturnType<typeof api.notifications.getNotifications.query>>['nextCursor'] = null;
  // Null stands for the first page in the request and for the end in the answer, so the condition
  // can only be checked after a request.
  do {
    const page = await api.notifications.getNotifications.query({ cursor, pageSize: 2 });
    found.push(...page.notifications);
    cursor = page.nextCursor;
  } while (cursor);

  const times = found.map(({ createdAt }) => createdAt.getTime());
  // `toSorted` returns a copy, so this compares the order received with the proper one.
  expect(times).toEqual(times.toSorted((a, b) => b - a));
  expect(new Set(found.map(({ id }) => id)).size).toBe(found.length);
  // More than four at two per page means at least three pages, so the cursor was used more than
  // once.
  expect(found.length).toBeGreaterThan(4);
});

test('what is read stays read until its owner says otherwise', async () => {
  const [lena, jonas] = await Promise.all([signIn(backend, LENA), signIn(backend, JONAS)]);
  const unread = async () => (await lena.api.notifications.getAmountOfUnreadNotifications.query()).count;
  const { notifications } = await lena.api.notifications.getNotifications.query({ pageSize: 1 });
  const notificationId = notifications[0]!.id;

  await lena.api.notifications.markAllAsRead.mutate();
  expect(await unread()).toBe(0);
  const change = { notificationId, newStatus: 'not-read' } as const;
  // The notification exists but is not Jonas's, so he is refused.
  await expect(jonas.api.notifications.setNotificationReadStatus.mutate(change)).rejects.toThrow('not-found');
  await lena.api.notifications.setNotificationReadStatus.mutate(change);
  // Exactly one, as all were read before and only this one was set back.
  expect(await unread()).toBe(1);
});
