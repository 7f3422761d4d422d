import { randomUUID } from 'node:crypto';

import { tracked } from '@trpc/server';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';

export const events = {
  procedures: router({
    /** Stays open while the page does; its keep-alive pings come from the server's settings. */
    onEvent: userProcedure.subscription(async function* ({ ctx, signal }) {
      for await (const eventId of ctx.events.listen(ctx.user.id, signal))
        yield tracked(randomUUID(), { eventId });
    }),
  }),
} satisfies Area;
