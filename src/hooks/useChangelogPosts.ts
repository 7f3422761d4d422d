import { useQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import { useCallback } from 'react';

import type { api } from '@/lib/api';
import { nextAttemptAfterFailure } from '@/lib/api/queryClient';
import { notificationQueries } from '@/lib/notifications/queries';

import { useAuthState } from './useAuthState';
import { useUserDetails } from './useUserDetails';

type ChangelogPosts = inferOutput<typeof api.caisy.app.getAllChangelogPosts>;

const DAY_MS = 86_400_000;

/** What has changed in the app, newest first, and how much of it the user has not seen yet. */
export function useChangelogPosts() {
  const { isAuthenticated } = useAuthState();
  const { userDetails } = useUserDetails({ enabled: isAuthenticated });
  const lastSeenAt = userDetails?.lastSeenChangelogAt;

  const select = useCallback((answer: ChangelogPosts) => arrangeChangelog(answer, lastSeenAt), [lastSeenAt]);
  return useQuery({
    ...notificationQueries.changelog(),
    enabled: isAuthenticated,
    refetchInterval: (changelog) => nextAttemptAfterFailure(changelog) || DAY_MS,
    select,
  });
}

/** Posts without a date come last. */
export function arrangeChangelog(answer: ChangelogPosts, lastSeenAt: Date | null | undefined) {
  const posts = answer
    .map((post) => {
      const date = post.date ? new Date(post.date) : null;
      return { ...post, date, isNew: isChangelogPostNew(date, lastSeenAt) };
    })
    .sort((a, b) => Number(b.date) - Number(a.date));
  return { posts, newPostsCount: posts.filter(({ isNew }) => isNew).length };
}

/** Whoever has never opened the changelog has no news there: everything would be new. */
export function isChangelogPostNew(date: Date | null, lastSeenAt: Date | null | undefined) {
  return Boolean(date && lastSeenAt && date > lastSeenAt);
}
