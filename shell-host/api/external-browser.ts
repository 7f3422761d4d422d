import { join } from 'node:path';

import { type Chromium, startChromium } from '../browser/chromium.ts';
import { endBrowser } from '../browser/running.ts';
import { getPath } from './paths.ts';
import { listProtocols, openWithClient } from './protocol-clients.ts';

let running: Promise<Chromium> | undefined;

/**
 * Opens a web page beside the program, in a browser with a profile of its own. The user's everyday browser would
 * do, but for the links that lead back to the program: a bare machine does not know what to start for them, and this
 * browser tells.
 */
export async function openInBrowser(url: string) {
  running ??= start();
  const { devTools } = await running;
  await devTools.send('Target.createTarget', { url, newWindow: true });
}

/** It ends with the program. */
export async function closeExternalBrowser() {
  const browser = await running?.catch(() => undefined);
  if (browser) await endBrowser(browser);
}

async function start() {
  const profile = join(getPath('userData'), 'Browser');
  const browser = await startChromium({ profile, switches: new Map(), isHeadless: false });
  void browser.exited.then(() => {
    running = undefined;
  });

  browser.devTools.on('Target.attachedToTarget', ({ sessionId }) => {
    const page = browser.openSession(sessionId);
    page.on('Runtime.bindingCalled', ({ payload }) => openWithClient(payload));
    const calls = [
      page.send('Runtime.enable'),
      page.send('Runtime.addBinding', { name: 'SHELL_OPEN_LINK' }),
      page.send('Page.enable'),
      page.send('Page.addScriptToEvaluateOnNewDocument', { source: catchLinks(listProtocols()) }),
      page.send('Runtime.runIfWaitingForDebugger'),
    ];
    Promise.all(calls).catch(() => {}); // no page, or one that has closed again
  });
  await browser.devTools.send('Target.setAutoAttach', {
    autoAttach: true,
    waitForDebuggerOnStart: true,
    flatten: true,
  });
  return browser;
}

const catchLinks = (protocols: readonly string[]) => `
  navigation.addEventListener('navigate', (event) => {
    const { url } = event.destination;
    if (!${JSON.stringify(protocols)}.includes(url.split(':')[0])) return;
    event.preventDefault();
    SHELL_OPEN_LINK(url);
  });`;
