import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { notePing, totalUsageSeconds, usageTables } from './usage';

const ping = z.object({
  href: z.url(),
  path: z.string(),
  search: z.string().optional(),
  screenInfo: z.object({ devicePixelRatio: z.number(), height: z.number(), width: z.number() }),
  timeZoneOffset: z
    .number()
    .min(-14 * 60)
    .max(14 * 60),
  client: z.enum(['desktop', 'mobile-app', 'web']),
  clientVersion: z.string().optional(),
});

export const userActivity = {
  tables: usageTables,
  procedures: router({
    ping: userProcedure.input(ping).mutation(({ ctx, input }) => {
      notePing(ctx.db, ctx.user.id, Date.now(), input.timeZoneOffset);
    }),
    getTotalUsageTime: userProcedure.query(({ ctx }) => totalUsageSeconds(ctx.db, ctx.user.id)),
  }),
} satisfies Area;
