/*
 * Turns the pings of open pages into learning time per user and calendar day, and answers
 * questions about the sums. The ping procedure and the happening both go through learn, which
 * looks at the day before and after counting, so that the streak is announced only by the count
 * that completes it. Moments come from the server's clock; the page supplies just its offset.
 */
import { z } from 'zod';

import type { Area, Backend } from '../area';
import { countForBadge } from '../badges/earning';
import { STREAK_DAY_SECONDS } from '../streak/streak';
import { router, userProcedure } from '../trpc';
import { fillUsage } from './sample';
import {
  addUsage,
  dailyUsage,
  dayAt,
  daysWithUsage,
  notePing,
  totalUsageSeconds,
  usageTables,
} from './usage';

/**
 * Minutes as getTimezoneOffset gives them, UTC minus local time, so two hours ahead of UTC is
 * -120.
 */
const timeZoneOffset = z
  .number()
  .min(-14 * 60)
  .max(14 * 60);

const ping = z.object({
  href: z.url(),
  path: z.string(),
  search: z.string().optional(),
  screenInfo: z.object({ devicePixelRatio: z.number(), height: z.number(), width: z.number() }),
  timeZoneOffset,
  client: z.enum(['desktop', 'mobile-app', 'web']),
  clientVersion: z.string().optional(),
});

export const userActivity = {
  tables: usageTables,
  fillStudent: (userId, { db }) => fillUsage(db, userId),
  happenings: {
    'Ten more minutes of learning': (userId, backend) => {
      const at = new Date();
      const timeZoneOffset = at.getTimezoneOffset();
      learn(backend, userId, dayAt(at, timeZoneOffset), () =>
        addUsage(backend.db, userId, { at, seconds: 600, timeZoneOffset }),
      );
    },
  },
  procedures: router({
    ping: userProcedure.input(ping).mutation(({ ctx, input }) => {
      // One moment serves both calls: learn must watch the same day that notePing adds to, also
      // around midnight.
      const now = new Date();
      learn(ctx, ctx.user.id, dayAt(now, input.timeZoneOffset), () =>
        notePing(ctx.db, ctx.user.id, now, input.timeZoneOffset),
      );
    }),
    getDailyUsageTime: userProcedure
      .input(z.object({ start: z.date(), end: z.date(), timeZoneOffset }))
      .query(({ ctx, input }) => dailyUsage(ctx.db, ctx.user.id, input)),
    getTotalUsageTime: userProcedure.query(({ ctx }) => totalUsageSeconds(ctx.db, ctx.user.id)),
  }),
} satisfies Area;

/** Open pages hear of it when the day becomes one of the streak. */
function learn(backend: Pick<Backend, 'db' | 'events'>, userId: string, day: string, count: () => void) {
  // A function, because it has to read the table again after count has written.
  const isStreakDay = () => daysWithUsage(backend.db, userId, STREAK_DAY_SECONDS).includes(day);
  const wasStreakDay = isStreakDay();
  count();
  countForBadge('hours', backend, userId);
  // Goes on only when this count carried the day over the threshold; later pings of that day find
  // wasStreakDay true and stop here.
  if (wasStreakDay || !isStreakDay()) return;
  backend.events.publish(userId, 'new-streak');
  countForBadge('daysInARow', backend, userId);
  countForBadge('daysThisWeek', backend, userId);
}
