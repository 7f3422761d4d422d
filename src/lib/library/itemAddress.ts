import { isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';

import { getItemPath } from './libraryPaths';

/** A content's whole address. The desktop program's own leads nowhere outside it, so there it is the web app's. */
export function getItemAddress(item: Parameters<typeof getItemPath>[0]) {
  const origin = isDesktop ? environment.NEXT_PUBLIC_SHARED_WEBAPP_URL : window.location.origin;
  return new URL(getItemPath(item), origin).href;
}
