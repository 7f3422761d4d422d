/*
 * Loads the badges, with an empty result in place of missing data, and orders badges for display
 * by a rank.
 */
import { useQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';

import { api } from '@/lib/api';

type GetBadgesResult = inferOutput<typeof api.badges.getBadges>;
export type UserBadge = GetBadgesResult['badges'][number];

/**
 * One object for the whole module, so its identity stays the same from render to render.
 */
const NO_BADGES: GetBadgesResult = { badges: [], completedCount: 0, totalCount: 0 };

export function useBadges() {
  const {
    data: getBadgesResult = NO_BADGES,
    isLoading,
    error,
  } = useQuery(api.badges.getBadges.queryOptions());
  return { getBadgesResult, isLoading, error };
}

/** Earned ones come first, those that nobody can earn yet last. */
export function compareBadgesForDisplay(a: UserBadge, b: UserBadge) {
  return rank(a) - rank(b);
}

/**
 * Completion is looked at first: a completed badge ranks 0 even when it is 'coming-soon'.
 */
function rank({ isCompleted, publicationState }: UserBadge) {
  if (isCompleted) return 0;
  return publicationState === 'coming-soon' ? 2 : 1;
}
