import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { dayAt, daysWithUsage } from '../user-activity/usage';
import { STREAK_DAY_SECONDS, weeklyStreak } from './streak';

export const streak = {
  procedures: router({
    getWeeklyStreak: userProcedure.query(({ ctx: { db, user } }) => {
      const now = new Date();
      return weeklyStreak(
        daysWithUsage(db, user.id, STREAK_DAY_SECONDS),
        dayAt(now, now.getTimezoneOffset()),
      );
    }),
  }),
} satisfies Area;
