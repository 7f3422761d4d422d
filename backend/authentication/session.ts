import { SUPPORT_VIEW_HEADER } from '@veltrana/shared/support-view';

import type { Backend } from '../area';
import { readGrant } from '../support-view/grants';

/** Who asks. In a support view that is the customer. */
export type Session = { id: string; user: { id: string; email: string; name: string; createdAt: Date } };

export async function readSession(request: Request, { auth, db }: Backend): Promise<Session | null> {
  if (request.headers.has(SUPPORT_VIEW_HEADER)) {
    const grant = readGrant(db, request);
    if ('ended' in grant) return null;
    const user = await (await auth.$context).internalAdapter.findUserById(grant.customerId);
    return user && { id: grant.id, user };
  }
  // Only the page's own read may renew the session: other answers could not carry the new cookie.
  const found = await auth.api.getSession({ headers: request.headers, query: { disableRefresh: true } });
  return found && { id: found.session.id, user: found.user };
}
