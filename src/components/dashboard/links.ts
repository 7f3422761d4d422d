import { linkOptions } from '@tanstack/react-router';

import type { DashboardFavorite } from '@/lib/dashboard/favorites';
import type { LastViewedItem } from '@/lib/dashboard/lastViewed';

export function getContentLink({ id, kind }: Pick<LastViewedItem, 'id' | 'kind'>) {
  switch (kind) {
    case 'case':
      return linkOptions({ to: '/library/cases/$caseId', params: { caseId: id } });
    case 'article':
      return linkOptions({ to: '/library/dictionary/$articleId', params: { articleId: id } });
    case 'methodSchool':
    case 'recentRuling':
      return linkOptions({
        to: '/library/urteile/$recentRulingCaseId',
        params: { recentRulingCaseId: id },
      });
  }
}

export const FAVORITE_KIND_BADGE_KEYS = {
  article: 'article',
  case: 'case',
  methodSchool: 'methodSchool',
  question: 'question',
  recentRulingCase: 'recentRuling',
} as const;

export function getFavoriteLink({ favoriteType, resourceId }: DashboardFavorite) {
  const kind = FAVORITE_KIND_BADGE_KEYS[favoriteType];
  if (kind !== 'question') return getContentLink({ id: resourceId, kind });
  return linkOptions({ to: '/forum/$questionId', params: { questionId: resourceId } });
}
