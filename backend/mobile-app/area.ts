/*
 * Answers a single query with the minimum phone version that the backend's switches hold.
 */
import type { Area } from '../area';
import { router, visitorProcedure } from '../trpc';

export const mobileApp = {
  procedures: router({
    getMinimumVersion: visitorProcedure.query(({ ctx }) => ({
      minimumVersion: ctx.switches.minimumPhoneVersion,
    })),
  }),
} satisfies Area;
