import { randomUUID } from 'node:crypto';

import { tracked } from '@trpc/server';
import { SSE_EVENT_KINDS, type SseEventKind } from '@veltrana/shared/live-events';
import { z } from 'zod';

import type { Area } from '../area';
import { earnNextBadge } from '../badges/badges';
import type { Database } from '../database';
import { backToFrontPage, html } from '../html';
import { addNotification } from '../notifications/notifications';
import { JONAS, nameOf } from '../story';
import { router, userProcedure } from '../trpc';
import { addUsage } from '../user-activity/usage';
import { personField } from '../users/personField';

export const events = {
  controls: ({ db }) => html`
    <form method="post" action="/events">
      <h2>Let something happen</h2>
      <p class="muted">As if another part of the platform had done it. Open pages show it at once.</p>
      ${personField(db, 'To whom')}
      <label>
        What
        <select name="kind">
          ${SSE_EVENT_KINDS.map(
            (kind) => html`<option value="${kind}">${HAPPENINGS[kind].title} (${kind})</option>`,
          )}
        </select>
      </label>
      <button>Let it happen</button>
    </form>
    <form method="post" action="/events/cut">
      <h2>Cut the live connection</h2>
      <p class="muted">
        Pages come back after a second or more, and catch up. For a longer outage, stop the backend.
      </p>
      <button>Cut</button>
    </form>
  `,
  routes: {
    'POST /events': async (request, { auth, db, events: live }) => {
      const { email, kind } = z
        .object({ email: z.email(), kind: z.enum(SSE_EVENT_KINDS) })
        .parse(Object.fromEntries(await request.formData()));
      const { internalAdapter } = await auth.$context;
      const found = await internalAdapter.findUserByEmail(email);
      if (!found) return backToFrontPage(`Nobody here is ${email}.`);
      HAPPENINGS[kind].happen(db, found.user.id);
      const pages = live.publish(found.user.id, kind);
      return backToFrontPage(`${HAPPENINGS[kind].title}: told ${pages} open page(s) of ${email}.`);
    },
    'POST /events/cut': (_request, { events: live }) => {
      live.cut();
      return backToFrontPage('The live connection of every page was cut.');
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
const HAPPENINGS: Record<SseEventKind, { title: string; happen: (db: Database, userId: string) => void }> = {
  'new-badge': { title: 'Another badge', happen: earnNextBadge },
  'new-notification': {
    title: 'An answer in the forum',
    happen: (db, userId) =>
      addNotification(db, {
        userId,
        typeIdentifier: 'answerToForumQuestionPosted',
        senderName: nameOf(JONAS),
        createdAt: new Date().toISOString(),
        readAt: null,
      }),
  },
  'new-streak': {
    title: 'Ten more minutes of learning',
    happen(db, userId) {
      const now = new Date();
      addUsage(db, userId, { at: now, seconds: 600, timeZoneOffset: now.getTimezoneOffset() });
    },
  },
  'onboarding-tasks-progress': {
    title: 'A first step',
    happen() {}, // nobody keeps the first steps yet
  },
};
