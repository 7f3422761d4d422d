/*
 * Connects badges to the rest of the backend: their table, the sample data, a happening that
 * awards one more badge, and the procedures for the signed-in user. Reading merges the fixed list
 * of badges with the rows of that user.
 */
import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { BADGES, badgeTables, earnedBadges, markBadgeAsSeen } from './badges';
import { earnNextBadge, publicationStateOf } from './earning';
import { fillBadges } from './sample';

export const badges = {
  tables: badgeTables,
  fillStudent: (userId, backend) => fillBadges(backend, userId),
  happenings: { 'Another badge': (userId, backend) => earnNextBadge(backend, userId) },
  procedures: router({
    getBadges: userProcedure.query(({ ctx: { db, user } }) => {
      // A missing key means not earned, false means earned but unseen. That is why completion asks
      // has() and wasSeen falls back to false.
      const earned = earnedBadges(db, user.id);
      return {
        badges: BADGES.map((badge) => ({
          ...badge,
          publicationState: publicationStateOf(badge.id),
          isCompleted: earned.has(badge.id),
          wasSeen: earned.get(badge.id) ?? false,
        })),
        completedCount: earned.size,
        totalCount: BADGES.length,
      };
    }),

    markBadgeAsSeen: userProcedure
      .input(z.object({ badgeId: z.string() }))
      .mutation(({ ctx: { db, user }, input }) => markBadgeAsSeen(db, user.id, input.badgeId)),
  }),
} satisfies Area;
