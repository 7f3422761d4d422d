import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';

import { useSetNotificationReadStatus } from './mutations';
import { notificationQueries } from './queries';

/**
 * Whoever sees all answers to a question, or all replies below a content, has read what notifications say of them. One
 * that comes later isn't on the page before they are loaded again, and waits for that.
 */
export function useReadNotificationsAbout(resourceId: string, areAnswersSeen: boolean) {
  const client = useQueryClient();
  const { mutate: setStatus } = useSetNotificationReadStatus({ hideToast: true });

  const readAll = useEffectEvent(async () => {
    const { count } = await client.fetchQuery(notificationQueries.unreadCount());
    if (count === 0) return;
    const { notifications } = await client.fetchQuery(notificationQueries.newest());
    notifications
      .filter((news) => !news.readAt && news.resourceId === resourceId)
      .forEach(({ id }) => setStatus({ notificationId: id, newStatus: 'read' }));
  });
  useEffect(() => {
    if (areAnswersSeen) readAll().catch(() => {}); // nobody has asked for it: they wait for the next visit
  }, [resourceId, areAnswersSeen]);
}
