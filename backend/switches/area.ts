import { SSE_EVENT_KINDS } from '@veltrana/shared/live-events';

import type { Area } from '../area';
import { html, developerPage } from '../html';
import { REFUSALS, switchesSchema } from './switches';

/** The backend's own front page: what it did, and what it should do next. */
export const switches = {
  routes: {
    'GET /': (_request, { addresses, switches: now }) =>
      developerPage(
        'Local backend',
        html`<p class="muted">It answers <a href="${addresses.pageUrl}">${addresses.pageUrl}</a>.</p>
          <form method="post" action="/switches">
            <h2>Switches</h2>
            <label>
              Refuse requests
              <select name="refusal">
                ${REFUSALS.map(
                  (reason) => html`<option ${reason === now.refusal && html`selected`}>${reason}</option>`,
                )}
              </select>
            </label>
            ${textField('requiredDesktopVersion', 'Required desktop version', now.requiredDesktopVersion)}
            ${textField('minimumPhoneVersion', 'Minimum phone version', now.minimumPhoneVersion)}
            ${textField('delayMs', 'Delay of every answer in ms', now.delayMs)}
            ${textField('deployedRelease', 'Release in /version.json', now.deployedRelease)}
            ${textField('socialSignInError', 'Refuse Google and Apple with', now.socialSignInError)}
            ${textField('demoSeedError', 'Fail filling demo accounts with', now.demoSeedError)}
            <button>Set</button>
          </form>
          <form method="post" action="/events">
            <h2>Send a live event</h2>
            <input name="email" type="email" value="lena.hoffmann@beispiel.de" aria-label="To" />
            <select name="kind" aria-label="Kind">
              ${SSE_EVENT_KINDS.map((kind) => html`<option>${kind}</option>`)}
            </select>
            <button>Send</button>
          </form>
          <form method="post" action="/system-messages">
            <h2>Publish a system message</h2>
            <label>Title<input name="title" required /></label>
            <label>Text<textarea name="text" rows="4" required></textarea></label>
            <label>Address of a picture<input name="imageUrl" /></label>
            <label>Label of a link<input name="ctaTitle" /></label>
            <label>Address of the link<input name="ctaUrl" /></label>
            <button>Publish</button>
          </form>`,
      ),

    'POST /switches': async (request, backend) => {
      const fields = Object.entries(Object.fromEntries(await request.formData()));
      const given = Object.fromEntries(fields.filter(([, value]) => value !== ''));
      Object.assign(backend.switches, switchesSchema.parse(given));
      return new Response(null, { status: 303, headers: { location: '/' } });
    },
  },
} satisfies Area;

function textField(name: string, label: string, value: string | number | null) {
  return html`<label>${label}<input name="${name}" value="${value}" /></label>`;
}
