/*
 * Shows the stored mails as a page for developers and as JSON. Both routes read from
 * `backend.mailbox` and can be narrowed to one recipient with the `to` parameter of the URL. On
 * the page, code and link appear only for mails that have them.
 */
import type { Area } from '../area';
import { html, developerPage } from '../html';
import { mailTables } from './mailbox';

export const mailbox = {
  tables: mailTables,
  routes: {
    'GET /mailbox': (request, backend) => {
      const mails = backend.mailbox.read(recipient(request));
      return developerPage(
        'Mailbox',
        html`<p class="muted">The mails that the platform would have sent, newest first.</p>
          ${mails.length === 0 && html`<p>Nothing yet.</p>`}
          ${mails.map(
            (mail) =>
              html`<article>
                <h2>${mail.subject}</h2>
                <p><small>To ${mail.to}, ${new Date(mail.sentAt).toLocaleString('de-DE')}</small></p>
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

/**
 * A missing parameter gives null, which becomes undefined, and `read` then returns the mails of
 * all recipients.
 */
function recipient(request: Request) {
  return new URL(request.url).searchParams.get('to') ?? undefined;
}
