import { SUPPORT_VIEW_CHALLENGE_MESSAGE_TYPE } from '@veltrana/shared/support-view';
import { z } from 'zod';

import type { Area } from '../area';
import { readSession } from '../authentication/session';
import { developerPage, html, Html } from '../html';
import { personField } from '../users/personField';
import { endGrant, grantTables, issueGrant, readGrant, redeemGrant } from './grants';

/** Staff see a customer's account as the customer does. The staff's own tool is played by a page here. */
export const supportView = {
  tables: grantTables,
  routes: {
    'POST /api/support-view/exchange': async (request, { db }) => {
      const { grantId, ...proof } = z
        .object({ code: z.string(), codeVerifier: z.string(), grantId: z.string() })
        .parse(await request.json());
      const cookie = redeemGrant(db, { id: grantId, ...proof });
      if (!cookie) return Response.json({ reason: 'redemption-refused' }, { status: 403 });
      return new Response(null, { status: 204, headers: { 'set-cookie': cookie } });
    },

    'GET /api/support-view/session': async (request, backend) => {
      const grant = readGrant(backend.db, request);
      if ('ended' in grant) return Response.json({ reason: grant.ended }, { status: 401 });
      const session = await readSession(request, backend);
      return Response.json({
        customer: { displayName: session?.user.name },
        staff: { displayName: 'Svea vom Support' },
        expiresAt: new Date(grant.expiresAt).toISOString(),
      });
    },

    'POST /api/support-view/end': (request, { db }) => {
      const grant = readGrant(db, request);
      if ('id' in grant) endGrant(db, grant.id, 'ended-by-staff');
      return new Response(null, { status: 204 });
    },

    'GET /support': (_request, { addresses, db }) =>
      developerPage(
        'Support view',
        html`<p class="muted">
            Stands for the staff's tool: opens a customer's account in a window of its own.
          </p>
          <form>
            ${personField(db, 'Customer')}
            <button>Open</button>
          </form>
          <script>
            ${new Html(`const webApp = ${JSON.stringify(addresses.pageUrl)};${OPEN_SUPPORT_VIEW}`)};
          </script>`,
      ),

    'POST /support': async (request, backend) => {
      const { email, challenge } = z
        .object({ email: z.email(), challenge: z.string() })
        .parse(await request.json());
      const { internalAdapter } = await backend.auth.$context;
      const customer = await internalAdapter.findUserByEmail(email);
      if (!customer) return Response.json({ error: 'No such customer' }, { status: 404 });
      return Response.json(issueGrant(backend.db, customer.user.id, challenge));
    },
  },
} satisfies Area;

const OPEN_SUPPORT_VIEW = `
  document.forms[0].addEventListener('submit', (event) => {
    event.preventDefault();
    const email = new FormData(event.target).get('email');
    const view = window.open(webApp + '/support-view/start');
    window.addEventListener('message', async ({ data, origin, source }) => {
      if (origin !== webApp || source !== view || data.type !== '${SUPPORT_VIEW_CHALLENGE_MESSAGE_TYPE}') return;
      const body = JSON.stringify({ email, challenge: data.challenge });
      const { id, code } = await (await fetch('/support', { method: 'POST', body })).json();
      view.location = webApp + '/support-view#' + new URLSearchParams({ grant: id, code });
    });
  });`;
