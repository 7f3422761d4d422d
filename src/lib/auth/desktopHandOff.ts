import { getDesktopProtocol } from '@veltrana/shared/desktop-app';

import { decodeCookie, readCookie } from '@/lib/cookies';
import { environment } from '@/lib/environment';

import type { DesktopAuthorizeRequest } from './desktopRequest';
import { webAuthClient } from './webAuthClient';

/** Has the backend issue a code for the session of this browser, which only the app that asked can redeem. */
export async function transferSessionToDesktop(request: DesktopAuthorizeRequest): Promise<string> {
  const { data, error } = await webAuthClient.electron.transferUser({ fetchOptions: { query: request } });
  if (error) throw error;
  const code = data?.electron_authorization_code;
  if (!code) throw new Error('Die Anmeldung konnte nicht an die App übergeben werden.');
  return encodeDesktopHandOffToken(code, request.state);
}

/** The link that takes the token to the app. */
export function buildDesktopCallbackLink(protocol: string, token: string): string {
  return `${protocol}:/auth/callback#token=${token}`;
}

/** The deep-link protocol of the app that belongs to this deployment. */
export const desktopProtocol = getDesktopProtocol(environment.NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT);

export function encodeDesktopHandOffToken(identifier: string, state: string): string {
  const bytes = new TextEncoder().encode(JSON.stringify({ identifier, state }));
  const base64 = btoa(String.fromCharCode(...bytes));
  return base64.replaceAll('+', '-').replaceAll('/', '_').replace(/=+$/, '');
}

export function decodeDesktopHandOffToken(token: string): { identifier: string; state: string } | null {
  try {
    const base64 = decodeURIComponent(token).replaceAll('-', '+').replaceAll('_', '/').replace(/=+$/, '');
    const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
    const content = JSON.parse(new TextDecoder().decode(bytes)) as Record<string, unknown> | null;
    const { identifier, state } = content ?? {};
    return typeof identifier === 'string' && typeof state === 'string' ? { identifier, state } : null;
  } catch {
    return null;
  }
}

/** The backend leaves a token here when the way to it led over Google or Apple. */
const DESKTOP_HANDOFF_COOKIE = 'better-auth.electron';

/** The token that is waiting for this very request, if there is one. */
export function readDesktopHandOffCookie(state: string): string | null {
  const token = decodeCookie(readCookie(DESKTOP_HANDOFF_COOKIE) ?? '');
  return decodeDesktopHandOffToken(token)?.state === state ? token : null;
}

/** The cookies to write so that the token is gone, whichever domain it was set for. */
function clearDesktopHandOffCookie(domain: string): string[] {
  const expired = `${DESKTOP_HANDOFF_COOKIE}=; expires=Thu, 01 Jan 1970 00:00:00 GMT; path=/`;
  return domain ? [`${expired}; domain=${domain}`, expired] : [expired];
}

export function forgetDesktopHandOff() {
  for (const cookie of clearDesktopHandOffCookie(environment.NEXT_PUBLIC_WEBAPP_COOKIE_DOMAIN)) {
    document.cookie = cookie;
  }
}

/** What forms need to know when they sign somebody in for the desktop app. */
export type DesktopHandOffContext = {
  request: DesktopAuthorizeRequest;
  onHandoff: (token: string) => void;
  /** While true, the forms stay, whoever the browser's session belongs to. */
  onSignInPending: (isPending: boolean) => void;
};
