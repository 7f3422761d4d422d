/*
 * Turns dashboard entries into link options for the router. Viewed items go straight to the route
 * of their content; favourites first have their type translated into a content kind, and questions
 * among them lead to the forum.
 */
import { linkOptions } from '@tanstack/react-router';

import type { DashboardFavorite } from '@/lib/dashboard/favorites';
import type { LastViewedItem } from '@/lib/dashboard/lastViewed';
import { getContentRoute } from '@/lib/library/libraryPaths';
import type { ViewsHistoryEntry } from '@/lib/library/viewsHistory';

export function getContentLink({ id, kind }: Pick<LastViewedItem, 'id' | 'kind'>) {
  return getContentRoute(kind, id);
}

/**
 * The satisfies clause makes a favourite type without an entry a type error, while as const keeps
 * each value literal. Only recentRulingCase changes its name on the way, to recentRuling.
 */
export const FAVORITE_KIND_BADGE_KEYS = {
  article: 'article',
  case: 'case',
  methodSchool: 'methodSchool',
  question: 'question',
  recentRulingCase: 'recentRuling',
} as const satisfies Record<DashboardFavorite['favoriteType'], ViewsHistoryEntry['kind']>;

export function getFavoriteLink({ favoriteType, resourceId }: DashboardFavorite) {
  const kind = FAVORITE_KIND_BADGE_KEYS[favoriteType];
  // The comparison also narrows the type: past this line the kind can only be question.
  if (kind !== 'question') return getContentLink({ id: resourceId, kind });
  return linkOptions({ to: '/forum/$questionId', params: { questionId: resourceId } });
}
