/*
 * Connects referrals to the platform with their tables, sample data and procedures. Looking up a
 * code is open to visitors, while the other procedures need a user and pass that user's own id to
 * the functions of `referrals`.
 */
import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure, visitorProcedure } from '../trpc';
import {
  countReferrals,
  createReferralCode,
  findReferrer,
  ownReferralCode,
  referralTables,
  referrerOf,
} from './referrals';
import { fillReferrals } from './sample';

export const referral = {
  tables: referralTables,
  fill: fillReferrals,
  procedures: router({
    /** The page knows this procedure by its old, misspelt name. */
    getReffererByCode: visitorProcedure
      .input(z.object({ code: z.string().max(64) }))
      .query(({ ctx, input }) => {
        // Visitors may ask this, so only the handle is given out of the profile found; an unknown
        // code gives null.
        const referrer = findReferrer(ctx.db, input.code);
        return referrer ? { handle: referrer.handle } : null;
      }),
    getOwnReferrer: userProcedure.query(({ ctx }) => referrerOf(ctx.db, ctx.user.id) ?? null),
    getOwnReferralCode: userProcedure.query(({ ctx }) => ownReferralCode(ctx.db, ctx.user.id)),
    getReferralCounts: userProcedure.query(({ ctx }) => countReferrals(ctx.db, ctx.user.id)),
    createReferralCode: userProcedure.mutation(({ ctx }) => createReferralCode(ctx.db, ctx.user.id)),
  }),
} satisfies Area;
