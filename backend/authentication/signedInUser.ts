import type { Backend } from '../area';

/** Who sent a request, or null. */
export async function signedInUser(request: Request, backend: Backend) {
  return (await readSession(request, backend))?.user ?? null;
}

export async function readSession(request: Request, { auth }: Backend) {
  // Only the page's own read may renew the session: other answers could not carry the new cookie.
  const found = await auth.api.getSession({ headers: request.headers, query: { disableRefresh: true } });
  return found && { id: found.session.id, user: found.user };
}
