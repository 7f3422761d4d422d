/*
 * Hands addresses and files over to programs outside the shell. A headless run only logs an
 * external address; otherwise web addresses go to `openInBrowser` and others to the system's
 * opener.
 */
import { spawn } from 'node:child_process';

import { isHeadless } from './command-line.ts';
import { openInBrowser } from './external-browser.ts';

const OPENER = process.platform === 'darwin' ? 'open' : 'xdg-open';

const openWithSystem = (target: string) =>
  new Promise<void>((resolve, reject) => {
    const child = spawn(OPENER, [target], { detached: true, stdio: 'ignore' });
    child.once('error', reject);
    // Settles once the opener has started, without waiting for its exit; `openPath` reports a
    // failed start as a message instead of rejecting.
    child.once('spawn', () => {
      child.unref();
      resolve();
    });
  });

export const shell = {
  async openExternal(url: string) {
    if (isHeadless()) console.log(`Opened outside: ${url}`);
    else if (/^https?:/.test(url)) await openInBrowser(url);
    else await openWithSystem(url);
  },
  openPath: (path: string) =>
    openWithSystem(path).then(
      () => '',
      (error: Error) => error.message,
    ),
  beep: () => void process.stderr.write('\u0007'),
};
