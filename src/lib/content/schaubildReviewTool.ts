import { QUILLMERE_BASE_URL, QUILLMERE_PATHS } from '@/lib/appPaths';
import type { DeploymentEnvironment } from '@/lib/readEnvironment';
import { parseUrl } from '@/utils/parseUrl';

// Developers who run everything behind one proxy reach the parts by name instead of port.
const LOCAL_WEBAPP_HOST = 'app.veltrana.localhost';
const LOCAL_QUILLMERE_HOST = 'quillmere.veltrana.localhost';
const QUILLMERE_PORT_OFFSET = 10;

/** The page of the staff tool on which a redrawn diagram is approved. */
export function schaubildReviewToolUrl(
  assetId: string,
  environment: DeploymentEnvironment,
  webappUrl: string | undefined,
) {
  const base = schaubildReviewToolBase(environment, webappUrl);
  return `${base}${QUILLMERE_PATHS.schaubilder}/${encodeURIComponent(assetId)}`;
}

/** A local page leads to the local staff tool. */
function schaubildReviewToolBase(environment: DeploymentEnvironment, webappUrl = '') {
  const url = parseUrl(webappUrl);
  if (environment !== 'localhost' || !url) return QUILLMERE_BASE_URL;

  const { hostname, port, protocol } = url;
  if (hostname === LOCAL_WEBAPP_HOST && !port) return `${protocol}//${LOCAL_QUILLMERE_HOST}`;
  if (hostname === 'localhost' && port)
    return `${protocol}//localhost:${Number(port) + QUILLMERE_PORT_OFFSET}`;
  return QUILLMERE_BASE_URL;
}
