import { type QueryClient, useQuery } from '@tanstack/react-query';
import type { inferInput, inferOutput } from '@trpc/tanstack-react-query';

import { api } from '@/lib/api';
import { isAwaited } from '@/lib/api/loadable';

type GetBadgesResult = inferOutput<typeof api.badges.getBadges>;
export type UserBadge = GetBadgesResult['badges'][number];
export type WeeklyStreak = inferOutput<typeof api.streak.getWeeklyStreak>;

export const dashboardQueries = {
  badges: () => api.badges.getBadges.queryOptions(),
  /** No event tells that a new day has begun. */
  weeklyStreak: () => api.streak.getWeeklyStreak.queryOptions(undefined, { refetchOnMount: 'always' }),
  dailyUsageTime: (span: inferInput<typeof api.userActivity.getDailyUsageTime>) =>
    api.userActivity.getDailyUsageTime.queryOptions(span),

  webinars: () => api.caisy.app.getAllWebinars.queryOptions(),
  webinarStatus: (webinarKey: string) => api.webinar.getStatus.queryOptions({ webinarKey }),

  /**
   * Which learning paths the platform chose for the first semester, and whether the user is in it. The profile decides
   * that, and the sets are the user's own to change, so that each visit asks anew.
   */
  firstSemesterSelection: () =>
    api.erstiPackage.getSelection.queryOptions(undefined, { refetchOnMount: 'always' }),
  firstSemesterFlashcardSets: () =>
    api.erstiPackage.getFlashcardSets.queryOptions(undefined, { refetchOnMount: 'always' }),

  onboardingMeetingStatus: () => api.surveys.getOnboardingMeetingStatus.queryOptions(),
  /** Friends who came by the user's link, and pay. */
  referralCounts: () => api.referral.getReferralCounts.queryOptions(),
};

export const LEARNING_TIME_DAYS = 7;

/** The last seven days, up to now. */
export function usageSpan(end: Date) {
  const start = new Date(end);
  start.setDate(end.getDate() - (LEARNING_TIME_DAYS - 1));
  return { start, end, timeZoneOffset: end.getTimezoneOffset() };
}

/** The learning time as it was last answered, for whichever days. */
export function findLastUsage(client: QueryClient) {
  const answered = client
    .getQueryCache()
    .findAll({ queryKey: api.userActivity.getDailyUsageTime.pathKey() })
    .filter(({ state }) => state.data !== undefined)
    .toSorted((a, b) => a.state.dataUpdatedAt - b.state.dataUpdatedAt);
  return answered.at(-1)?.state.data as inferOutput<typeof api.userActivity.getDailyUsageTime> | undefined;
}

const NO_BADGES: GetBadgesResult = { badges: [], completedCount: 0, totalCount: 0 };

export function useBadges() {
  const query = useQuery(dashboardQueries.badges());
  return { ...query, getBadgesResult: query.data ?? NO_BADGES, isLoading: isAwaited(query) };
}

export function useWeeklyStreak() {
  return useQuery(dashboardQueries.weeklyStreak());
}

export function useFirstSemesterFlashcardSets() {
  return useQuery(dashboardQueries.firstSemesterFlashcardSets());
}

export function useOnboardingMeetingStatus() {
  return useQuery(dashboardQueries.onboardingMeetingStatus());
}
