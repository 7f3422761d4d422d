import { createHmac } from 'node:crypto';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';

const TOKEN_LIFETIME_MS = 3_600_000; // the page renews its token by the same figure

export const search = {
  procedures: router({
    /** With it the page asks the search service itself, which has to know who asks and how long they may. */
    getTenantToken: userProcedure.query(async ({ ctx: { auth, user } }) => {
      const { secret } = await auth.$context;
      const claims = `${user.id}.${Date.now() + TOKEN_LIFETIME_MS}`;
      return `${claims}.${createHmac('sha256', secret).update(`search ${claims}`).digest('base64url')}`;
    }),
  }),
} satisfies Area;
