import { backendRefusalMessage } from '@veltrana/shared/client-errors';
import { DESKTOP_APP_VERSION_HEADER } from '@veltrana/shared/desktop-app';

import type { Switches } from './switches/switches';

/**
 * The backend turns away a build that it no longer serves, or everybody during maintenance:
 * status 503 or 426 with `{ message, reason, requiredVersion }`.
 */
export function refuseBuild(request: Request, switches: Switches): Response | null {
  const { refusal: reason, requiredDesktopVersion: requiredVersion } = switches;
  const isDesktop = request.headers.has(DESKTOP_APP_VERSION_HEADER);
  const concerned =
    reason === 'maintenance' ||
    (reason === 'desktop-update-required' && isDesktop) ||
    (reason === 'web-build-blocked' && !isDesktop);
  if (!concerned) return null;

  return Response.json(
    { message: backendRefusalMessage(reason), reason, requiredVersion },
    { status: reason === 'maintenance' ? 503 : 426 },
  );
}
