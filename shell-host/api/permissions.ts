/*
 * Settles a permission that a page asks for and passes the decision on to the browser. One handler
 * is kept for the whole module; `requestPermission` waits for its answer, translates the
 * permission's name and sets the result for the page's web origin. The caller gets the answer only
 * after the browser has taken each name.
 */
import type { Session } from 'electron';

import type { Protocol } from '../browser/protocol.ts';
import { whenBrowserRuns } from '../browser/running.ts';
import { getAddresses } from '../origin/schemes.ts';
import type { WebContents } from './web-contents.ts';

type RequestHandler = Parameters<Session['setPermissionRequestHandler']>[0];
type Request = { permission: string; mediaTypes: string[]; pageUrl: string };

// The browser's own names for what Electron calls by one name.
const BROWSER_NAMES: Record<string, readonly string[]> = {
  notifications: ['notifications'],
  geolocation: ['geolocation'],
  'clipboard-read': ['clipboard-read'],
  'clipboard-sanitized-write': ['clipboard-write'],
};

let handler: RequestHandler = null;

export function setPermissionRequestHandler(next: RequestHandler) {
  handler = next;
}

/** Asks the program, as Electron does before the user is asked; without a handler everything is granted. */
export async function requestPermission(contents: WebContents, { permission, mediaTypes, pageUrl }: Request) {
  const isGranted = await new Promise<boolean>((resolve) => {
    const details = { requestingUrl: pageUrl, isMainFrame: true, mediaTypes };
    if (handler) handler(contents as never, permission as never, resolve, details as never);
    else resolve(true);
  });

  // For `media`, the types `audio` and `video` become `microphone` and `camera`. A permission that
  // the table lacks gives no names, so the browser is told nothing and only the return value
  // carries the decision.
  const names =
    permission === 'media'
      ? mediaTypes.map((type) => (type === 'audio' ? 'microphone' : 'camera'))
      : (BROWSER_NAMES[permission] ?? []);
  const { devTools } = await whenBrowserRuns();
  const setting: Protocol.Browser.PermissionSetting = isGranted ? 'granted' : 'denied';
  for (const name of names) {
    const { origin } = new URL(getAddresses().toWeb(pageUrl));
    await devTools.send('Browser.setPermission', { permission: { name }, setting, origin });
  }
  return isGranted;
}
