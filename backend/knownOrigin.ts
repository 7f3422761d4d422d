import { DESKTOP_APP_VERSION_HEADER } from '@veltrana/shared/desktop-app';

import type { Context } from './trpc';

/** Where the asking page knows the backend to be. The desktop program loads pictures over https only. */
export function knownOrigin({ addresses, request }: Pick<Context, 'addresses' | 'request'>) {
  const isDesktop = request.headers.has(DESKTOP_APP_VERSION_HEADER);
  return isDesktop ? addresses.secureUrl : `http://${request.headers.get('host')}`;
}
