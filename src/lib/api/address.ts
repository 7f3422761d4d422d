import { BACKEND_CALL_BASE, supportViewBackendUrl } from '@/lib/support-view/support-view';

export const PROCEDURE_ENDPOINT = supportViewBackendUrl('/api/trpc');

/** Whether an address is the backend's. Others, such as a file store's, must not learn who asks. */
export function isBackendAddress(address: string) {
  return address.startsWith(BACKEND_CALL_BASE) && /^([/?#]|$)/.test(address.slice(BACKEND_CALL_BASE.length));
}
