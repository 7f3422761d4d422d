import {
  DESKTOP_RETURN_DEEP_LINK_PATH,
  type ExternalReturnTarget,
  resolveReturnTarget,
} from '@veltrana/shared/desktop-return';

import { parseDeepLink } from './callback-url';

/** The page to which a link brings the user back from the browser, or null for any other link. */
export function readReturnTarget(link: string, protocol: string): ExternalReturnTarget | null {
  const url = parseDeepLink(link, protocol);
  if (!url?.path.startsWith(`${DESKTOP_RETURN_DEEP_LINK_PATH}/`)) return null;
  return resolveReturnTarget(url.path.slice(DESKTOP_RETURN_DEEP_LINK_PATH.length), url.search);
}
