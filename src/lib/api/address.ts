import { DESKTOP_PROXY_BASE, isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';

/** Where the page reaches the backend. In the desktop app that is its own origin, whose handler forwards. */
export const BACKEND_CALL_BASE = isDesktop
  ? DESKTOP_PROXY_BASE
  : environment.NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL.replace(/\/$/, '');

export const PROCEDURE_ENDPOINT = backendUrl('/api/trpc');

export function backendUrl(path: string) {
  return BACKEND_CALL_BASE + path;
}

/** Whether an address is the backend's. Others, such as a file store's, must not learn who asks. */
export function isBackendAddress(address: string) {
  return address.startsWith(BACKEND_CALL_BASE) && /^([/?#]|$)/.test(address.slice(BACKEND_CALL_BASE.length));
}
