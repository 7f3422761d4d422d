import { SUPPORT_VIEW_CHALLENGE_MESSAGE_TYPE } from '@veltrana/shared/support-view';
import { z } from 'zod';

import { fetchWithPatience } from '@/lib/api/patience';

import { SUPPORT_VIEW_PARAMS, supportViewBackendUrl } from './support-view';
import { supportViewActions } from './supportView.store';

/** Leave to look at one customer's account, issued by the staff's tool for the tab that asked for it. */
export type SupportViewGrant = { grantId: string; code: string };

const grantSchema = z.object({
  grantId: z.guid().toLowerCase(),
  code: z.string().regex(/^[\w-]{43}$/), // 32 bytes
});

export function parseSupportViewGrant(text: string): SupportViewGrant | null {
  const params = new URLSearchParams(text.replace(/^#/, ''));
  const { data } = grantSchema.safeParse({
    grantId: params.get(SUPPORT_VIEW_PARAMS.grant),
    code: params.get(SUPPORT_VIEW_PARAMS.code),
  });
  return data ?? null;
}

let postedChallenge: Promise<void> | undefined;

/** Asks the staff's tool for a grant that only this tab can redeem: it alone knows what the challenge was made of. */
export function postSupportViewChallenge(target: Window) {
  return (postedChallenge ??= postChallenge(target));
}

async function postChallenge(target: Window) {
  const codeVerifier = toBase64Url(crypto.getRandomValues(new Uint8Array(32)));
  supportViewActions.begin(codeVerifier);
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(codeVerifier));
  const challenge = toBase64Url(new Uint8Array(digest));
  // The tool's address differs from deployment to deployment, and a challenge tells nothing about its verifier.
  target.postMessage({ challenge, type: SUPPORT_VIEW_CHALLENGE_MESSAGE_TYPE }, '*');
}

function toBase64Url(bytes: Uint8Array) {
  return btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replace(/=+$/, '');
}

/** Cuts the way back to the window that opened this one. */
export function dropSupportViewOpener() {
  window.opener = null;
}

const exchanges = new Map<string, Promise<boolean>>();

/** Whether the backend let this tab in. A grant is redeemed once, however often this is called. */
export function exchangeSupportViewGrant({
  code,
  codeVerifier,
  grantId,
}: SupportViewGrant & { codeVerifier: string }) {
  const running = exchanges.get(grantId);
  if (running) return running;

  const exchange = fetchWithPatience(supportViewBackendUrl('/api/support-view/exchange'), {
    method: 'POST',
    credentials: 'include',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ code, codeVerifier, grantId }),
  }).then(({ ok }) => ok);
  exchanges.set(grantId, exchange);
  return exchange;
}
