import { SECURE_PORT_OFFSET } from '@veltrana/shared/localPorts';

import { isDesktop } from '@/lib/desktop/bridge';
import { environment, isLocalhost } from '@/lib/environment';

/** Where the CMS keeps an image file. */
export function cmsImageAddress(fileName: string) {
  return `${IMAGE_SERVICE}/${fileName}`;
}

const IMAGE_SERVICE = isLocalhost ? localImageService() : 'https://assets.caisy.io/assets';

/** A developer's backend stands in for the service. The desktop program loads images over https only. */
function localImageService() {
  const { hostname, origin, port } = new URL(environment.NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL);
  const base = isDesktop ? `https://${hostname}:${Number(port) + SECURE_PORT_OFFSET}` : origin;
  return `${base}/caisy`;
}
