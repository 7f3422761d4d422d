/*
 * Queries the amount of unread notifications and hands back the whole query result.
 */
import { useQuery } from '@tanstack/react-query';

import { api } from '@/lib/api';

export function useAmountOfUnreadNotification() {
  return useQuery(api.notifications.getAmountOfUnreadNotifications.queryOptions());
}
