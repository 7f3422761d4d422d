/*
 * Builds the mutation hooks that mark notifications or the changelog as seen. The two for
 * notifications patch readAt in the cached lists through shows, then invalidate the notification
 * queries and the forum overview.
 */
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

import { notificationQueries } from './queries';

const { notifications, forum, users } = api;
/** The forum counts the unread ones of its questions. */
const invalidateQueries = [notifications.pathKey(), forum.getOverview.pathKey()];

export const useSetNotificationReadStatus = createMutation(notifications.setNotificationReadStatus, {
  toast: { mode: 'error-only', errorTitle: 'Da ist leider etwas schiefgelaufen.' },
  // Gives the queries to patch, the ids of the rows and the fields to change. Marking as unread
  // puts readAt back to null.
  shows: (_result, { newStatus, notificationId }) => [
    notifications.getNotifications.pathKey(),
    [notificationId],
    { readAt: newStatus === 'read' ? new Date() : null },
  ],
  invalidateQueries,
});

export const useMarkAllNotificationsAsRead = createMutation(notifications.markAllAsRead, {
  toast: {
    mode: 'error-only',
    errorTitle: 'Die Benachrichtigungen konnten nicht als gelesen markiert werden.',
  },
  onSuccess: () => void queryClient.setQueryData(notificationQueries.unreadCount().queryKey, { count: 0 }),
  // Collects the ids from the pages loaded so far; if the list was never loaded, there are none to
  // patch.
  shows() {
    const { pages = [] } = queryClient.getQueryData(notificationQueries.list().queryKey) ?? {};
    const ids = pages.flatMap((page) => page.notifications.map(({ id }) => id));
    return [notifications.getNotifications.pathKey(), ids, { readAt: new Date() }];
  },
  invalidateQueries,
});

export const useMarkChangelogSeen = createMutation(users.updateLastSeenChangelogAt, {
  toast: { mode: 'silent' },
  invalidateQueries: [users.getUserDetails.pathKey()],
});
