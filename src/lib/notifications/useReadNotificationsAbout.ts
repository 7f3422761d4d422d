import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';

import { useSetNotificationReadStatus } from './mutations';
import { notificationQueries } from './queries';

/**
 * Whoever sees what notifications speak of has read them. One that comes later isn't on the page before its answers are
 * loaded again, and waits for that.
 */
export function useReadNotificationsAbout(questionId: string, areAnswersLoaded: boolean) {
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
    if (areAnswersLoaded) readAll().catch(() => {}); // nobody has asked for it: they wait for the next visit
  }, [questionId, areAnswersLoaded]);
}
