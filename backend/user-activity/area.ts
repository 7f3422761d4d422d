import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { updateProfile } from '../users/profile';
import { sampleMinutes } from './sampleMinutes';
import { addUsage, dailyUsage, notePing, totalUsageSeconds, usageTables } from './usage';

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

const SAMPLE_WEEKS = 6;

export const userActivity = {
  tables: usageTables,
  fillStudent: (userId, { db }) => {
    const now = new Date();
    for (let daysAgo = 0; daysAgo < SAMPLE_WEEKS * 7; daysAgo++) {
      const at = new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo, 12);
      addUsage(db, userId, {
        at,
        seconds: sampleMinutes(daysAgo) * 60,
        timeZoneOffset: at.getTimezoneOffset(),
      });
    }
    updateProfile(db, userId, { markedAsActiveAt: now.toISOString() });
    return SAMPLE_WEEKS * 7;
  },
  procedures: router({
    ping: userProcedure.input(ping).mutation(({ ctx, input }) => {
      notePing(ctx.db, ctx.user.id, new Date(), input.timeZoneOffset);
    }),
    getDailyUsageTime: userProcedure
      .input(z.object({ start: z.date(), end: z.date(), timeZoneOffset }))
      .query(({ ctx, input }) => dailyUsage(ctx.db, ctx.user.id, input)),
    getTotalUsageTime: userProcedure.query(({ ctx }) => totalUsageSeconds(ctx.db, ctx.user.id)),
  }),
} satisfies Area;
