import { z } from 'zod';

import { DESKTOP_SIGN_IN_PATH } from '@/lib/desktop/contract';

import { isSafeRelativeRedirect, resolvePath } from './safeRedirect';
import { desktopAuthorizeSearchSchema, isDesktopClient } from './searchSchemas';

/** With this the desktop app asks the browser for a session that nobody but the app can fetch. */
export type DesktopAuthorizeRequest = {
  client_id: string;
  code_challenge: string;
  code_challenge_method: 'S256';
  state: string;
};

const desktopAuthorizeSearch = z.object(desktopAuthorizeSearchSchema);
type DesktopAuthorizeSearch = z.output<typeof desktopAuthorizeSearch>;

/** The request in an address, or null when it lacks something or asks for a method that we don't speak. */
export function toDesktopAuthorizeRequest(search: DesktopAuthorizeSearch): DesktopAuthorizeRequest | null {
  const { client_id, code_challenge, code_challenge_method, state } = search;
  if (!client_id || !isDesktopClient(search) || !code_challenge || !state) return null;
  if (code_challenge_method === 'unsupported') return null;
  return { client_id, code_challenge, code_challenge_method: 'S256', state };
}

/** Where every way back from a provider leads, so that the desktop sign-in goes on. */
export function buildLoginUrl(request: DesktopAuthorizeRequest): string {
  return `${DESKTOP_SIGN_IN_PATH}?${new URLSearchParams(request)}`;
}

export function isDesktopAuthorizeRedirect(path: string): boolean {
  const url = isSafeRelativeRedirect(path) ? resolvePath(path) : null;
  if (url?.pathname !== DESKTOP_SIGN_IN_PATH) return false;
  const search = desktopAuthorizeSearch.parse(Object.fromEntries(url.searchParams));
  return toDesktopAuthorizeRequest(search) !== null;
}
