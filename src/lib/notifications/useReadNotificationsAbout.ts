import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';

import { useSetNotificationReadStatus } from './mutations';
import { notificationQueries } from './queries';

/**
 * Whoever sees what notifications speak of has read them. Goes by the time at which a question's answers were loaded, or
 * 0: one that comes later isn't on the page yet.
 */
export function useReadNotificationsAbout(questionId: string, loadedAt: number) {
  const client = useQueryClient();
  const { mutate: setStatus } = useSetNotificationReadStatus({ hideToast: true });

  const readAll = useEffectEvent(async () => {
    const { count } = await client.fetchQuery(notificationQueries.unreadCount());
    if (count === 0) return;
    const { notifications } = await client.fetchQuery(notificationQueries.newest());
    notifications
      .filter(({ readAt, resourceId }) => !readAt && resourceId === questionId)
      .forEach(({ id }) => setStatus({ notificationId: id, newStatus: 'read' }));
  });
  useEffect(() => {
    if (loadedAt > 0) readAll().catch(() => {}); // nobody has asked for it: they wait for the next visit
  }, [questionId, loadedAt]);
}
