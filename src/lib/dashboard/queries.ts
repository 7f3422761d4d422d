import { useQuery } from '@tanstack/react-query';
import type { inferInput, inferOutput } from '@trpc/tanstack-react-query';

import { api } from '@/lib/api';

type GetBadgesResult = inferOutput<typeof api.badges.getBadges>;
export type UserBadge = GetBadgesResult['badges'][number];

export const dashboardQueries = {
  badges: () => api.badges.getBadges.queryOptions(),
  weeklyStreak: () => api.streak.getWeeklyStreak.queryOptions(),
  dailyUsageTime: (span: inferInput<typeof api.userActivity.getDailyUsageTime>) =>
    api.userActivity.getDailyUsageTime.queryOptions(span),
};

const NO_BADGES: GetBadgesResult = { badges: [], completedCount: 0, totalCount: 0 };

export function useBadges() {
  const { data: getBadgesResult = NO_BADGES, isLoading, error } = useQuery(dashboardQueries.badges());
  return { getBadgesResult, isLoading, error };
}
