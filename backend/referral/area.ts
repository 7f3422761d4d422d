import { z } from 'zod';

import type { Area } from '../area';
import { sampleUserId } from '../authentication/samplePeople';
import { JONAS, LENA, NEWCOMER } from '../story';
import { router, userProcedure, visitorProcedure } from '../trpc';
import {
  createReferralCode,
  findReferrer,
  noteReferral,
  ownReferralCode,
  referralTables,
  referrerOf,
} from './referrals';

export const referral = {
  tables: referralTables,
  fill: (backend) => {
    const addCode = backend.db.prepare('insert into referralCode (userId, code) values (?, ?)');
    addCode.run(sampleUserId(backend, JONAS), 'JONAS789');
    addCode.run(sampleUserId(backend, LENA), 'LENA2345');
    noteReferral(backend.db, sampleUserId(backend, LENA), 'JONAS789');
    noteReferral(backend.db, sampleUserId(backend, NEWCOMER), 'LENA2345');
  },
  procedures: router({
    /** The page knows this procedure by its old, misspelt name. */
    getReffererByCode: visitorProcedure
      .input(z.object({ code: z.string().max(64) }))
      .query(({ ctx, input }) => {
        const referrer = findReferrer(ctx.db, input.code);
        return referrer ? { handle: referrer.handle } : null;
      }),
    getOwnReferrer: userProcedure.query(({ ctx }) => referrerOf(ctx.db, ctx.user.id) ?? null),
    getOwnReferralCode: userProcedure.query(({ ctx }) => ownReferralCode(ctx.db, ctx.user.id)),
    createReferralCode: userProcedure.mutation(({ ctx }) => createReferralCode(ctx.db, ctx.user.id)),
  }),
} satisfies Area;
