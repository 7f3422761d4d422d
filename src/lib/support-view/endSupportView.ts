import { SUPPORT_VIEW_HEADER } from '@veltrana/shared/support-view';

import { backendUrl } from '@/lib/api/address';

import { supportViewActions } from './supportView.store';

/**
 * Leaves the view that staff have of a customer's account, whatever the backend says to it. The customer's own
 * session stays as it is.
 */
export async function endSupportView(grantId: string) {
  const endReason = await findEndReason(grantId);
  if (endReason) return leaveSupportView(endReason);
  await callSupportView('/end', grantId, 'POST').catch(() => {});
  leaveSupportView('ended-by-staff');
}

/** Why the view is over already, or nothing while it runs or nobody can tell. */
async function findEndReason(grantId: string): Promise<string | undefined> {
  try {
    const response = await callSupportView('/session', grantId);
    if (response.status !== 401) return undefined;
    const { reason } = (await response.json().catch(() => ({}))) as { reason?: unknown };
    return typeof reason === 'string' && reason ? reason : 'invalid';
  } catch {
    return undefined;
  }
}

function callSupportView(route: '/end' | '/session', grantId: string, method = 'GET') {
  return fetch(backendUrl(`/api/support-view${route}`), {
    method,
    credentials: 'include',
    headers: { [SUPPORT_VIEW_HEADER]: grantId },
  });
}

function leaveSupportView(reason: string) {
  supportViewActions.clear();
  window.location.replace(`/support-view?ended=${encodeURIComponent(reason)}`);
}
