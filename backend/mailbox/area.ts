import type { Area } from '../area';
import { html, pageResponse } from '../html';
import { mailTables } from './mailbox';

export const mailbox = {
  tables: mailTables,
  routes: {
    'GET /mailbox': (request, backend) => {
      const mails = backend.mailbox.read(recipient(request));
      return pageResponse(
        'Postausgang',
        html`<p class="muted">Diese Mails hätte die Plattform verschickt, die neueste zuerst.</p>
          ${mails.length === 0 && html`<p>Noch keine.</p>`}
          ${mails.map(
            (mail) =>
              html`<article>
                <h2>${mail.subject}</h2>
                <p><small>An ${mail.to}, ${new Date(mail.sentAt).toLocaleString('de-DE')}</small></p>
                ${mail.code && html`<p><code class="big">${mail.code}</code></p>`}
                <p>${mail.text}</p>
                ${mail.link && html`<p><a href="${mail.link}">${mail.link}</a></p>`}
              </article>`,
          )}`,
      );
    },
    'GET /mailbox.json': (request, backend) => Response.json(backend.mailbox.read(recipient(request))),
  },
} satisfies Area;

function recipient(request: Request) {
  return new URL(request.url).searchParams.get('to') ?? undefined;
}
