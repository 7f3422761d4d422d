import { SUPPORT_VIEW_HEADER } from '@veltrana/shared/support-view';
import { z } from 'zod';

import { fetchWithPatience } from '@/lib/api/patience';

import { SUPPORT_VIEW_PATH, supportViewBackendUrl } from './support-view';

const sessionSchema = z.object({
  customer: z.object({ displayName: z.string() }),
  staff: z.object({ displayName: z.string() }),
  expiresAt: z.coerce.date(),
});

export type SupportViewSession = z.output<typeof sessionSchema>;

/** The backend may learn reasons that the page has no words for. */
export type SupportViewEndReason =
  | 'actor-not-authorized'
  | 'ended-by-staff'
  | 'expired'
  | 'invalid'
  | 'redemption-refused'
  | 'revoked'
  | 'staff-session-ended'
  | (string & {});

export class SupportViewEndedError extends Error {
  override readonly name = 'SupportViewEndedError';

  constructor(readonly reason: SupportViewEndReason) {
    super(`Support view ended: ${reason}`);
  }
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
