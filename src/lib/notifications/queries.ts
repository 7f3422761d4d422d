/*
 * Holds the queries for notifications and the hooks that read them. The list is loaded page by
 * page and stripped of types the app can't describe; a notification's target then decides which
 * further query supplies the title of the question or content. When a notification is followed,
 * refreshNotificationTarget marks the cached data behind it as outdated.
 */
import { type QueryClient, useInfiniteQuery, useQueries, useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';

import { api, CHANGES_ELSEWHERE } from '@/lib/api';
import { isAwaited } from '@/lib/api/loadable';
import { rulingQueries } from '@/lib/library/queries';

import {
  isKnownNotification,
  NOTIFICATION_KINDS,
  type NotificationTarget,
  type UserNotification,
} from './describeNotification';

const NOTIFICATIONS_PAGE_SIZE = 10;

/** Whoever has more unread ones than that doesn't read them one by one. */
const NEWEST_COUNT = 50;

/**
 * The mutations patch and invalidate the cache under the keys made here, so options built
 * elsewhere with other input would be a separate entry.
 */
export const notificationQueries = {
  unreadCount: () => api.notifications.getAmountOfUnreadNotifications.queryOptions(),
  newest: () => api.notifications.getNotifications.queryOptions({ pageSize: NEWEST_COUNT }),
  changelog: () => api.caisy.app.getAllChangelogPosts.queryOptions(),
  // A nextCursor of null tells TanStack Query that there is no further page.
  list: () =>
    api.notifications.getNotifications.infiniteQueryOptions(
      { pageSize: NOTIFICATIONS_PAGE_SIZE },
      { initialCursor: null, getNextPageParam: ({ nextCursor }) => nextCursor },
    ),
};

export function useAmountOfUnreadNotification() {
  return useQuery(notificationQueries.unreadCount());
}

/** Everything that is loaded, newest first. Whoever opens the page, or comes back to it, wants to see what is new. */
export function useNotificationsQuery() {
  const query = useInfiniteQuery({
    ...notificationQueries.list(),
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
  });
  // Drops unknown types before anything calls describeNotification, which would fail on them. The
  // memo keeps the same array between renders until the data changes.
  const notifications = useMemo(
    () => query.data?.pages.flatMap((page) => page.notifications ?? []).filter(isKnownNotification) ?? [],
    [query.data],
  );
  return { ...query, notifications };
}

/** What the question or content is called, if there is one and it still exists. */
export function useNotificationTargetTitle(target: NotificationTarget | null) {
  // Hooks must run on every render, so all queries are set up and enabled picks the one that fits
  // the target. The empty id is just a filler for a query that stays off.
  const questionId = target?.type === 'forumQuestion' ? target.questionId : '';
  const question = useQuery({
    ...api.forum.getQuestionById.queryOptions({ questionId }, CHANGES_ELSEWHERE),
    enabled: questionId !== '',
    retry: false,
  });
  const articles = useQuery({
    ...api.caisy.app.getAllArticles.queryOptions(),
    enabled: target?.type === 'article',
  });
  const cases = useQuery({ ...api.caisy.app.getAllCases.queryOptions(), enabled: target?.type === 'case' });
  const rulings = useQueries({
    queries: rulingQueries().map((query) => ({ ...query, enabled: target?.type === 'recentRulingCase' })),
  });

  const isLoading = [question, articles, cases, ...rulings].some(isAwaited);
  // findTitle is a hoisted function, but it reads the constants above and so can't be called
  // before them.
  return { title: findTitle(), isLoading };

  function findTitle() {
    switch (target?.type) {
      case 'forumQuestion':
        return question.data?.title;
      case 'article':
        return articles.data?.find(({ id }) => id === target.articleId)?.title;
      case 'case':
        return cases.data?.find(({ id }) => id === target.caseId)?.title;
      case 'recentRulingCase':
        // Merges the lists that have arrived; those still loading add nothing, so a title can
        // appear before all are there.
        return rulings.flatMap(({ data }) => data ?? []).find(({ id }) => id === target.recentRulingCaseId)
          ?.title;
      case undefined:
        return undefined;
    }
  }
}

/** Whoever follows a notification must find what it speaks of. */
export async function refreshNotificationTarget(
  queryClient: QueryClient,
  { typeIdentifier }: UserNotification,
  target: NotificationTarget | null,
) {
  // A forum target outdates its question and the answers of every question, as pathKey matches any
  // input. A reply to a comment outdates all comments, even when its target is null.
  const outdated =
    target?.type === 'forumQuestion'
      ? [
          api.forum.getQuestionById.queryKey({ questionId: target.questionId }),
          api.forum.getAnswers.pathKey(),
        ]
      : NOTIFICATION_KINDS[typeIdentifier].about === 'comment'
        ? [api.comments.getComments.pathKey()]
        : [];
  // Resolves once the queries in use have been fetched again; the others are merely marked and
  // load when next needed.
  await Promise.all(outdated.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}
