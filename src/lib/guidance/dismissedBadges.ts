import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';
import { browserStorage } from '@/lib/webStorage';

const badgeIds = z.array(z.string());

/** Badges that were sent away while the backend could not be told. */
export function readDismissedBadges(): string[] {
  try {
    return badgeIds.parse(JSON.parse(browserStorage.getItem(USER_STORAGE_KEYS.dismissedBadges) ?? '[]'));
  } catch {
    return [];
  }
}

export function rememberDismissedBadge(badgeId: string) {
  const remembered = new Set([...readDismissedBadges(), badgeId]);
  browserStorage.setItem(USER_STORAGE_KEYS.dismissedBadges, JSON.stringify([...remembered]));
}
