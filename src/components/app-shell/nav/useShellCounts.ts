import { useChangelogPosts } from '@/hooks/useChangelogPosts';
import { useAmountOfUnreadNotification } from '@/lib/notifications/queries';

/** What waits for the user, as the navigation tells it everywhere. */
export function useShellCounts() {
  const { data: notifications } = useAmountOfUnreadNotification();
  const { data: changelog } = useChangelogPosts();
  return {
    newChangelogPostsCount: changelog?.newPostsCount ?? 0,
    unreadNotificationsCount: notifications?.count ?? 0,
  };
}
