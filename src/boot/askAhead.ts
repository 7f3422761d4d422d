// Runs in the head, while the page's scripts are on their way: who is signed in decides what comes next.
import { SUPPORT_VIEW_STORAGE_KEY } from '@veltrana/shared/support-view';

declare const __BACKEND_URL__: string;

if (isOrdinaryVisit()) {
  window.sessionAhead = fetch(`${__BACKEND_URL__}/api/auth/get-session`, { credentials: 'include' }).catch(
    () => Response.error(),
  );
}

/** The desktop program reaches the backend on its own road, and a support view names its customer. */
function isOrdinaryVisit() {
  try {
    return !('veltranaDesktop' in window) && sessionStorage.getItem(SUPPORT_VIEW_STORAGE_KEY) === null;
  } catch {
    return false; // blocked storage: the page asks by itself
  }
}
