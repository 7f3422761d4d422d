/*
 * Fills the query cache with what the dashboard reads, so that its hooks find answers already
 * there. One refresh starts all requests side by side; webinars and favorites are chains of two
 * steps, as their first answer decides what to ask next. Data passes between steps through the
 * `QueryClient` alone: a prefetch returns nothing and swallows its failure, so each second step
 * reads the cache.
 */
import type { FetchQueryOptions, QueryClient } from '@tanstack/react-query';
import { LIBRARY_HISTORY_ITEM_TYPES } from '@veltrana/shared/library/contentPieces';

import { accountQueries } from '@/lib/account/queries';
import { CHANGES_ELSEWHERE } from '@/lib/api';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { learningPathQueries } from '@/lib/learning-paths/queries';
import { contentQueries, libraryQueries } from '@/lib/library/queries';
import { waitAtMost } from '@/utils/waitAtMost';

import { favoriteQuestions } from './favorites';
import { dashboardQueries, findLastUsage, usageSpan } from './queries';
import { isActiveWebinar } from './webinars';

const PATIENCE_MS = 150;

/**
 * With a quick answer the first dashboard is complete when it is drawn, which is sooner done than drawing its
 * placeholders before. Later ones show at once what is known.
 */
export async function loadDashboard(client: QueryClient) {
  // The weekly streak stands for the whole dashboard: once it has data, later calls return while
  // their refresh still runs.
  const isFirst = client.getQueryData(dashboardQueries.weeklyStreak().queryKey) === undefined;
  const refreshed = refreshDashboard(client);
  if (isFirst) await waitAtMost(PATIENCE_MS, refreshed);
}

/** Asks for all that the dashboard shows and that isn't there yet, or may have changed elsewhere. */
export async function refreshDashboard(client: QueryClient) {
  // Each usage span ends at the present moment and so makes a new query key. Without the look for
  // an earlier answer, every refresh would ask for learning time again.
  await Promise.all([
    ...contents().map((query) => client.prefetchQuery(query as FetchQueryOptions)),
    ...own().map((query) => client.prefetchQuery({ ...query, ...CHANGES_ELSEWHERE } as FetchQueryOptions)),
    !findLastUsage(client) && client.prefetchQuery(dashboardQueries.dailyUsageTime(usageSpan(new Date()))),
    refreshWebinars(client),
    refreshFavorites(client),
  ]);
}

/**
 * Prefetched with their own options, so an answer that is still fresh by its stale time isn't
 * fetched again. Every entry of `contentQueries` must be callable without arguments.
 */
const contents = () => [
  learningPathQueries.all(),
  ...Object.values(contentQueries).map((ofKind) => ofKind()),
];

const own = () => [
  accountQueries.ownReferralCode(),
  dashboardQueries.badges(),
  dashboardQueries.firstSemesterSelection(),
  dashboardQueries.referralCounts(),
  dashboardQueries.weeklyStreak(),
  flashcardQueries.statistics(),
  learningPathQueries.progress(),
  libraryQueries.casesProgress(),
  ...LIBRARY_HISTORY_ITEM_TYPES.map((itemType) => libraryQueries.lastViewed(itemType)),
  libraryQueries.readArticles(),
  libraryQueries.rulingsProgress(),
  libraryQueries.seenArticles(),
];

async function refreshWebinars(client: QueryClient) {
  const query = dashboardQueries.webinars();
  await client.prefetchQuery({ ...query, ...CHANGES_ELSEWHERE });
  // After a failed prefetch this is the older list or, with none cached, an empty one, and then no
  // status is asked for.
  const webinars = client.getQueryData(query.queryKey) ?? [];
  const active = webinars.filter((webinar) => isActiveWebinar(webinar, new Date()));
  await Promise.all(
    active.map(({ id }) =>
      client.prefetchQuery({ ...dashboardQueries.webinarStatus(id), ...CHANGES_ELSEWHERE }),
    ),
  );
}

async function refreshFavorites(client: QueryClient) {
  const query = libraryQueries.bookmarks();
  await client.prefetchQuery({ ...query, ...CHANGES_ELSEWHERE });
  const bookmarks = client.getQueryData(query.queryKey) ?? [];
  const questionIds = bookmarks
    .filter(({ resourceType }) => resourceType === 'forumQuestion')
    .map(({ resourceId }) => resourceId);
  // Without a bookmarked forum question there is nothing to look up, so no request is sent.
  if (questionIds.length > 0) await client.prefetchInfiniteQuery(favoriteQuestions(questionIds));
}
