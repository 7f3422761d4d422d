import type { Area } from '../area';
import { router, visitorProcedure } from '../trpc';

export const health = {
  routes: { 'GET /api/health': () => Response.json({ status: 'ok' }) },
  procedures: router({
    /** Asked when the event stream is down: any answer tells a dead stream from a dead backend. */
    keepAlive: visitorProcedure.query(() => ({ isAlive: true })),
  }),
} satisfies Area;
