import { useQuery } from '@tanstack/react-query';

import { api } from '@/lib/api';

export const notificationQueries = {
  unreadCount: () => api.notifications.getAmountOfUnreadNotifications.queryOptions(),
  changelog: () => api.caisy.app.getAllChangelogPosts.queryOptions(),
};

export function useAmountOfUnreadNotification() {
  return useQuery(notificationQueries.unreadCount());
}
