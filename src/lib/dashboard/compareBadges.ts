import type { UserBadge } from './queries';

/** Earned ones come first; among them, and among the others, those that nobody can earn yet come last. */
export function compareBadgesForDisplay(a: UserBadge, b: UserBadge) {
  return rank(a) - rank(b);
}

function rank({ isCompleted, publicationState }: UserBadge) {
  return (isCompleted ? 0 : 2) + (publicationState === 'coming-soon' ? 1 : 0);
}
