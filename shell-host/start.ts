import { join } from 'node:path';

import { announceReady, app } from './api/app.ts';
import { takePopup } from './api/browser-window.ts';
import { isHeadless, switches } from './api/command-line.ts';
import { watchBrowserDownloads } from './api/downloads.ts';
import { answerSyncMessage } from './api/page-messages.ts';
import { readDisplays } from './api/screen.ts';
import { startChromium } from './browser/chromium.ts';
import { setBrowser } from './browser/running.ts';
import { watchTabs } from './browser/tabs.ts';
import { getAddresses } from './origin/schemes.ts';
import { listenForSchemes } from './origin/server.ts';

/** Brings up the browser for a program that has loaded and registered its schemes, and tells it that all is ready. */
export async function start() {
  if (app.isQuitting) return;
  const { port, pin } = await listenForSchemes(answerSyncMessage);

  // The port changes with every start; the origin, and with it the page's storage, must not.
  const rules = getAddresses().schemes.map((scheme) => `MAP *.${scheme}.localhost 127.0.0.1:${port}`);
  switches.set('host-resolver-rules', rules.join(', '));
  const pins = [switches.get('ignore-certificate-errors-spki-list'), pin].filter(Boolean);
  switches.set('ignore-certificate-errors-spki-list', pins.join(','));

  const announcement = createAnnouncement();
  const browser = await startChromium({
    profile: join(app.getPath('sessionData'), 'Chromium'),
    switches,
    isHeadless: isHeadless(),
    onLog: announcement.read,
  });
  void browser.exited.then((exitCode) => {
    if (app.isQuitting) return;
    console.error(`Chromium ended (exit code ${exitCode})\n${browser.getLog()}`);
    process.exit(1);
  });
  Object.assign(process.versions, { chrome: browser.version });

  await readDisplays(browser);
  await watchBrowserDownloads(browser);
  await watchTabs(browser, takePopup);
  setBrowser(browser);
  announcement.publish();
  setImmediate(announceReady); // what the program throws from here on is its own fault
}

/**
 * Test drivers wait for the line in which Chromium names its debugging port. They get it once the shell has done its
 * own first steps, so that they see no page but the program's.
 */
function createAnnouncement() {
  let log = '';
  let isPublic = false;
  const write = () => {
    const line = /DevTools listening on \S+/.exec(log)?.[0];
    if (!isPublic || !line) return;
    process.stderr.write(`\n${line}\n`);
    log = '';
  };
  return {
    read: (text: string) => {
      if (isPublic && log === '') return;
      log += text;
      write();
    },
    publish: () => {
      isPublic = true;
      write();
    },
  };
}
