import type { UserBadge } from './queries';

/** Earned ones come first, those that nobody can earn yet last. */
export function compareBadgesForDisplay(a: UserBadge, b: UserBadge) {
  return rank(a) - rank(b);
}

function rank({ isCompleted, publicationState }: UserBadge) {
  if (isCompleted) return 0;
  return publicationState === 'coming-soon' ? 2 : 1;
}
