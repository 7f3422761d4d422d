/*
 * Sorts five badges that cover the four possible ranks, 0 to 3, and compares the resulting order
 * of ids.
 */
import { expect, test } from 'vitest';

import { compareBadgesForDisplay } from './compareBadges';
import type { UserBadge } from './queries';

test('earned badges come first, announced ones last, and the rest stays as it was', () => {
  const badge = (id: string, isCompleted: boolean, publicationState: UserBadge['publicationState']) =>
    ({ id, isCompleted, publicationState }) as UserBadge;
  // The two open badges share rank 2, so they keep their order by the stability of toSorted; the
  // earned coming-soon badge has rank 1 and the announced one 3.
  const badges = [
    badge('open', false, 'available'),
    badge('announced', false, 'coming-soon'),
    badge('earned before it was announced', true, 'coming-soon'),
    badge('earned', true, 'available'),
    badge('open too', false, 'available'),
  ];
  expect(badges.toSorted(compareBadgesForDisplay).map(({ id }) => id)).toEqual([
    'earned',
    'earned before it was announced',
    'open',
    'open too',
    'announced',
  ]);
});
