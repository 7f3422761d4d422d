import { initTRPC } from '@trpc/server';
import superjson from 'superjson';

import type { Backend } from './area';
import type { Session } from './authentication/session';
import { clientErrorOf, refusal, refusalDataOf } from './clientErrors';

/** What a procedure gets beside its input. */
export type Context = Backend & {
  request: Request;
  /** Ties the answer to the log; its first eight digits are the error code that users quote. */
  requestId: string;
  session: Session | null;
};

const t = initTRPC.context<Context>().create({
  transformer: superjson,
  isDev: false, // stacks stay in the log
  sse: {
    ping: { enabled: true, intervalMs: 10_000 },
    client: { reconnectAfterInactivityMs: 30_000 },
  },
  errorFormatter({ shape, error, ctx }) {
    const isServerFault = error.code === 'INTERNAL_SERVER_ERROR';
    return {
      ...shape,
      message: isServerFault ? 'Internal server error' : shape.message,
      data: {
        ...shape.data,
        clientError: clientErrorOf(error),
        ...refusalDataOf(error),
        ...(ctx && { reqId: ctx.requestId }),
        ...(ctx && isServerFault && { errorId: ctx.requestId.slice(0, 8) }),
      },
    };
  },
});

export const router = t.router;

const refuseChanges = t.middleware(async ({ ctx, next, type }) => {
  if (!ctx.isReadOnly) return next();
  if (type !== 'query') throw refusal('user-impersonation-mutation-not-allowed');
  const result = await next();
  // Some queries leave something behind, an AI's answer for one. The database has refused it.
  const isChange = !result.ok && (result.error.cause as { code?: unknown })?.code === 'SQLITE_READONLY';
  if (isChange) throw refusal('user-impersonation-mutation-not-allowed');
  return result;
});

/** For everybody, signed in or not. */
export const visitorProcedure = t.procedure.use(refuseChanges);

/** For signed-in users; `ctx.user` is who asks. */
export const userProcedure = t.procedure
  .use(({ ctx, next }) => {
    if (!ctx.session) throw refusal('unauthorized');
    return next({ ctx: { ...ctx, session: ctx.session, user: ctx.session.user } });
  })
  .use(refuseChanges);
