/*
 * Tells the backend that a system message, a badge or the app tour was seen, each with a silent
 * toast. Badges take a longer way: the cached list changes before the request goes out, a failure
 * is remembered by badge id, and the badges are invalidated in either case.
 */
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { callOffReadings } from '@/lib/api/listsBehind';
import { dashboardQueries } from '@/lib/dashboard/queries';

import { rememberDismissedBadge } from './dismissedBadges';

export const useMarkSystemMessageAsSeen = createMutation(api.systemMessages.markSystemMessageAsSeen, {
  toast: { mode: 'silent' },
});

const useMarkBadgeAsSeenMutation = createMutation(api.badges.markBadgeAsSeen, {
  toast: { mode: 'silent' },
  invalidateQueries: [], // also after a failure, below
});

/** The badge is no news from this moment on, whatever the backend says to it. */
export function useMarkBadgeAsSeen() {
  return useMarkBadgeAsSeenMutation({
    async onMutate({ badgeId }) {
      const { queryKey } = dashboardQueries.badges();
      // Comes before the write, or an older answer still on its way could put the unseen badge
      // back.
      await callOffReadings(queryClient, queryKey);
      // With no badges cached the updater returns undefined, and the cache stays as it is.
      queryClient.setQueryData(
        queryKey,
        (result) =>
          result && {
            ...result,
            badges: result.badges.map((badge) =>
              badge.id === badgeId ? { ...badge, wasSeen: true } : badge,
            ),
          },
      );
    },
    onError: (_error, { badgeId }) => rememberDismissedBadge(badgeId),
    onSettled: () => invalidateQueries.invalidateBadges(),
  });
}

export const useMarkAppTourAsSeen = createMutation(api.users.markAppTourAsSeen, {
  toast: { mode: 'silent' },
  invalidateQueries: [api.users.getUserDetails.queryKey()],
});
