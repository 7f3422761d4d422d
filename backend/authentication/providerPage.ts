/*
 * Stands in for the sign-in pages of Google and Apple. A GET shows accounts to choose from; the
 * choice comes back as a POST, which trades it for a code and sends the browser on to
 * better-auth's callback. Both go through `returnAddress` first, which also hands back the state
 * by which better-auth knows its own request again.
 */
import { z } from 'zod';

import type { Backend } from '../area';
import { html, pageResponse } from '../html';
import { JONAS, LENA, nameOf } from '../story';
import type { SocialAccount } from './socialAccounts';

const accountSchema = z.object({ name: z.string(), email: z.email() });

const ACCOUNTS: SocialAccount[] = [
  { name: nameOf(LENA), email: LENA },
  { name: nameOf(JONAS), email: JONAS },
  { name: 'Mira Yıldız', email: 'mira.yildiz@beispiel.de' },
];

/** Where Google or Apple would ask who is signing in. */
export function providerPage(request: Request, { addresses }: Backend) {
  const { pathname, searchParams } = new URL(request.url);
  const back = returnAddress(searchParams, addresses.backendUrl);
  if (!back)
    return pageResponse('Unvollständige Anmeldung', html`<p>Die Rückkehradresse fehlt.</p>`, { status: 400 });
  const provider = pathname.endsWith('/apple') ? 'Apple' : 'Google';
  // Set on `back` for the cancel link at the foot of the page; the forms do not use it.
  back.searchParams.set('error', 'access_denied');

  // The forms name no action, so they post to this same URL and keep `redirect_uri` and `state` in
  // its query.
  return pageResponse(
    `Mit ${provider} anmelden`,
    html`<p class="muted">Diese Seite steht für ${provider}. Wähle, wer sich anmeldet.</p>
      ${ACCOUNTS.map(
        ({ name, email }) =>
          html`<form method="post">
            <input type="hidden" name="name" value="${name}" />
            <button name="email" value="${email}">${name}<br /><small>${email}</small></button>
          </form>`,
      )}
      <form method="post">
        <h2>Jemand anderes</h2>
        <input name="name" placeholder="Vorname Nachname" aria-label="Name" />
        <input name="email" type="email" required placeholder="name@beispiel.de" aria-label="E-Mail" />
        <button>Anmelden</button>
      </form>
      <p><a href="${back.href}">Abbrechen</a></p>`,
  );
}

export async function returnFromProvider(request: Request, { addresses, socialAccounts }: Backend) {
  const back = returnAddress(new URL(request.url).searchParams, addresses.backendUrl);
  const account = accountSchema.safeParse(Object.fromEntries(await request.formData()));
  if (!back || !account.success) return new Response(null, { status: 400 });

  back.searchParams.set('code', socialAccounts.issueCode(account.data));
  // 303 makes the browser fetch the callback with GET after its POST.
  return new Response(null, { status: 303, headers: { location: back.href } });
}

/** The callback that better-auth asked for, with its state; nothing else gets a code. */
function returnAddress(search: URLSearchParams, backendUrl: string) {
  const redirectUri = search.get('redirect_uri') ?? '';
  // A missing `redirect_uri` became an empty string above and fails here too.
  if (!redirectUri.startsWith(`${backendUrl}/api/auth/callback/`)) return null;
  const back = new URL(redirectUri);
  back.searchParams.set('state', search.get('state') ?? '');
  return back;
}
