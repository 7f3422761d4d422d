import { randomUUID } from 'node:crypto';

import { tracked } from '@trpc/server';
import { SSE_EVENT_KINDS, type SseEventKind } from '@veltrana/shared/live-events';
import { z } from 'zod';

import type { Area } from '../area';
import { earnNextBadge } from '../badges/badges';
import type { Database } from '../database';
import { addNotification } from '../notifications/notifications';
import { router, userProcedure } from '../trpc';
import { addUsage } from '../user-activity/usage';

export const events = {
  routes: {
    /** For developers: lets something happen to a user, as if another part of the platform had done it. */
    'POST /events': async (request, backend) => {
      const { email, kind } = z
        .object({ email: z.email(), kind: z.enum(SSE_EVENT_KINDS) })
        .parse(Object.fromEntries(await request.formData()));
      const { internalAdapter } = await backend.auth.$context;
      const found = await internalAdapter.findUserByEmail(email);
      if (!found) return new Response(`Nobody here is ${email}`, { status: 404 });
      happen(kind, backend.db, found.user.id);
      backend.events.publish(found.user.id, kind);
      return new Response(null, { status: 303, headers: { location: '/' } });
    },
  },
  procedures: router({
    /** Stays open while the page does; its keep-alive pings come from the server's settings. */
    onEvent: userProcedure.subscription(async function* ({ ctx, signal }) {
      for await (const eventId of ctx.events.listen(ctx.user.id, signal))
        yield tracked(randomUUID(), { eventId });
    }),
  }),
} satisfies Area;

/** What the page will find when it looks at what the event is about. */
function happen(kind: SseEventKind, db: Database, userId: string) {
  const now = new Date();
  switch (kind) {
    case 'new-badge':
      return earnNextBadge(db, userId);
    case 'new-notification':
      return addNotification(db, {
        userId,
        typeIdentifier: 'answerToForumQuestionPosted',
        senderName: 'Jonas Weber',
        createdAt: now.toISOString(),
        readAt: null,
      });
    case 'new-streak':
      return addUsage(db, userId, { at: now, seconds: 600, timeZoneOffset: now.getTimezoneOffset() });
    case 'onboarding-tasks-progress':
      return; // nobody keeps the first steps yet
  }
}
