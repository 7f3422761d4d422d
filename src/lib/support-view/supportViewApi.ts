import { SUPPORT_VIEW_CHALLENGE_MESSAGE_TYPE, SUPPORT_VIEW_HEADER } from '@veltrana/shared/support-view';
import { z } from 'zod';

import { fetchWithPatience } from '@/lib/api/patience';

import { SUPPORT_VIEW_PARAMS, SUPPORT_VIEW_PATH, supportViewBackendUrl } from './support-view';
import { supportViewActions } from './supportView.store';

/** Leave to look at one customer's account, issued by the staff's tool for the tab that asked for it. */
export type SupportViewGrant = { grantId: string; code: string };

const sessionSchema = z.object({
  customer: z.object({ displayName: z.string() }),
  staff: z.object({ displayName: z.string() }),
  expiresAt: z.coerce.date(),
});

export type SupportViewSession = z.output<typeof sessionSchema>;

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

const INVALID_LINK = 'Der Link zur Supportansicht ist ungültig oder abgelaufen.';

/** The backend may learn reasons that the page has no words for. */
type SupportViewEndReason =
  | 'actor-not-authorized'
  | 'ended-by-staff'
  | 'expired'
  | 'invalid'
  | 'redemption-refused'
  | 'revoked'
  | 'staff-session-ended'
  | (string & {});

const END_MESSAGES = new Map<SupportViewEndReason, string>([
  ['expired', 'Die 60 Minuten der Supportansicht sind abgelaufen.'],
  ['revoked', 'Die Supportansicht wurde im Quillmere widerrufen.'],
  ['actor-not-authorized', 'Dein Zugang zur Supportansicht besteht nicht mehr.'],
  ['staff-session-ended', 'Deine Quillmere-Sitzung ist beendet. Melde dich dort erneut an.'],
  ['redemption-refused', INVALID_LINK],
  ['invalid', INVALID_LINK],
]);

export function describeSupportViewEnd(reason: SupportViewEndReason) {
  return END_MESSAGES.get(reason) ?? 'Die Supportansicht ist beendet.';
}

export class SupportViewEndedError extends Error {
  override readonly name = 'SupportViewEndedError';

  constructor(readonly reason: SupportViewEndReason) {
    super(`Support view ended: ${reason}`);
  }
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

export async function fetchSupportViewSession(grantId: string): Promise<SupportViewSession> {
  const response = await callSupportView('/session', grantId);
  if (response.status === 401) throw new SupportViewEndedError(await readEndReason(response));
  if (!response.ok) throw new Error(`Support-view session lookup failed with ${response.status}`);
  return sessionSchema.parse(await response.json());
}

async function readEndReason(response: Response) {
  const answer = (await response.json().catch(() => null)) as { reason?: unknown } | null;
  return typeof answer?.reason === 'string' && answer.reason ? answer.reason : 'invalid';
}

export async function endSupportViewSession(grantId: string) {
  await callSupportView('/end', grantId, 'POST').catch(() => {});
}

function callSupportView(route: '/end' | '/session', grantId: string, method = 'GET') {
  return fetchWithPatience(supportViewBackendUrl(`/api/support-view${route}`), {
    method,
    credentials: 'include',
    headers: { [SUPPORT_VIEW_HEADER]: grantId },
  });
}

/** Forgets all that the tab kept, which is about the customer. This page stays a support view until it is gone. */
export function leaveSupportView(reason: SupportViewEndReason) {
  sessionStorage.clear();
  window.location.replace(`${SUPPORT_VIEW_PATH}?ended=${encodeURIComponent(reason)}`);
}

/** Leaves whatever the backend says to it. The customer's own session stays as it is. */
export async function endSupportView(grantId: string) {
  try {
    await fetchSupportViewSession(grantId);
  } catch (error) {
    if (error instanceof SupportViewEndedError) return leaveSupportView(error.reason);
  }
  await endSupportViewSession(grantId);
  leaveSupportView('ended-by-staff');
}
