import { redirect } from '@tanstack/react-router';

import { QUILLMERE_BASE_URL } from './appPaths';
import { getCurrentAppClient } from './currentAppClient';
import { isProduction } from './environment';

/** Sends a browser from a former admin page to the staff tool. Elsewhere the page says where it moved. */
export function quillmereRedirect(path: string) {
  if (isProduction && getCurrentAppClient() === 'web') throw redirect({ href: QUILLMERE_BASE_URL + path });
}
