import type { Backend } from '../area';
import { earnBadge } from './badges';
import { COUNTS, countForBadge, type Thing } from './earning';

/** The badges for all that the sample data has her do. */
export function fillBadges(backend: Backend, userId: string) {
  earnBadge(backend, userId, 'general-3-days'); // earlier: today she may have begun to count anew
  for (const thing of Object.keys(COUNTS)) countForBadge(thing as Thing, backend, userId);
  return backend.db.prepare('update earnedBadge set wasSeen = 1 where userId = ?').run(userId).changes;
}
