import { COMMISSION_STATUSES } from '@veltrana/shared/account/affiliate';
import { z } from 'zod';

import type { Area } from '../area';
import { sampleUserId } from '../authentication/sample';
import { refusal } from '../clientErrors';
import { LENA } from '../story';
import { router, userProcedure } from '../trpc';
import {
  affiliateTables,
  balancesOf,
  promotionCodeOf,
  readCommissions,
  readPayoutRequests,
  requestPayout,
} from './affiliates';
import { fillAffiliate } from './sample';

const affiliateProcedure = userProcedure.use(({ ctx, next }) => {
  const promotionCode = promotionCodeOf(ctx.db, ctx.user.id);
  if (!promotionCode) throw refusal('forbidden');
  return next({ ctx: { ...ctx, promotionCode } });
});

const page = z.object({
  cursor: z.number().int().nullish(),
  limit: z.number().int().min(1).max(100),
});

/** People who recommend the platform for a share of what it earns. */
export const affiliate = {
  tables: affiliateTables,
  fill: (backend) => fillAffiliate(backend.db, sampleUserId(backend, LENA)),
  procedures: router({
    getMyDashboard: affiliateProcedure.query(({ ctx }) => ({
      balances: balancesOf(ctx.db, ctx.user.id),
      code: ctx.promotionCode,
    })),
    getMyCommissions: affiliateProcedure
      .input(page.extend({ status: z.enum(COMMISSION_STATUSES).optional() }))
      .query(({ ctx, input }) => readCommissions(ctx.db, { ...input, userId: ctx.user.id })),
    getMyPayoutRequests: affiliateProcedure
      .input(page)
      .query(({ ctx, input }) => readPayoutRequests(ctx.db, { ...input, userId: ctx.user.id })),
    requestPayout: affiliateProcedure.mutation(({ ctx }) => requestPayout(ctx.db, ctx.user.id)),
  }),
} satisfies Area;
