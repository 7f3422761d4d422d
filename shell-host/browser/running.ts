import { createDeferred } from '../deferred.ts';
import type { Chromium } from './chromium.ts';

// A browser that does not end by itself may lose what it has not written yet, so it gets time on a busy machine.
const CLOSE_LIMIT_MS = 10_000;

const started = createDeferred<Chromium>();
let browser: Chromium | undefined;

/** The one browser behind the program's windows, once it runs. */
export const whenBrowserRuns = () => started.promise;

export function setBrowser(running: Chromium) {
  browser = running;
  started.resolve(running);
}

export async function closeBrowser() {
  if (browser) await endBrowser(browser);
}

/** A polite end: Chromium then writes local storage to disk. */
export async function endBrowser({ devTools, exited, kill }: Chromium) {
  const timer = setTimeout(kill, CLOSE_LIMIT_MS);
  await devTools.send('Browser.close').catch(() => {});
  await exited;
  clearTimeout(timer);
}
