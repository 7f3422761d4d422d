import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { dayAt, daysWithUsage } from '../user-activity/usage';
import { weeklyStreak } from './streak';

const LEARNING_GOAL_SECONDS = 10 * 60;

export const streak = {
  procedures: router({
    getWeeklyStreak: userProcedure.query(({ ctx: { db, user } }) => {
      const now = new Date();
      return weeklyStreak(
        daysWithUsage(db, user.id, LEARNING_GOAL_SECONDS),
        dayAt(now, now.getTimezoneOffset()),
      );
    }),
  }),
} satisfies Area;
