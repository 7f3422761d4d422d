import { randomUUID } from 'node:crypto';

import { tracked } from '@trpc/server';
import { z } from 'zod';

import type { Area, Backend } from '../area';
import { backToFrontPage, html } from '../html';
import { router, userProcedure } from '../trpc';
import { personField } from '../users/personField';

export const events = {
  controls: ({ areas, db }) => html`
    <form method="post" action="/events">
      <h2>Let something happen</h2>
      <p class="muted">As if another part of the platform had done it. Open pages show it at once.</p>
      ${personField(db, 'To whom')}
      <label>
        What
        <select name="what">
          ${[...happeningsOf(areas).keys()].map((title) => html`<option>${title}</option>`)}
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
    'POST /events': async (request, backend) => {
      const { email, what } = z
        .object({ email: z.email(), what: z.string() })
        .parse(Object.fromEntries(await request.formData()));
      const { internalAdapter } = await backend.auth.$context;
      const found = await internalAdapter.findUserByEmail(email);
      const happen = happeningsOf(backend.areas).get(what);
      if (!found || !happen) return backToFrontPage('Nothing happened: the person or the event is unknown.');
      happen(found.user.id, backend);
      return backToFrontPage(`${what}, for ${found.user.name}.`);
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

function happeningsOf(areas: Backend['areas']) {
  return new Map(Object.values(areas).flatMap((area) => Object.entries(area.happenings ?? {})));
}
