import { createDeferred } from '../deferred.ts';
import type { Chromium } from './chromium.ts';
import type { DevTools } from './protocol.ts';
import { whenBrowserRuns } from './running.ts';

/** One page of the browser, held before its first script until the shell has put its own in front. */
export type Tab = { id: string; devTools: DevTools; gone: Promise<void> };

type Bounds = { x: number; y: number; width: number; height: number };

let onNewTab: ((tab: Tab) => void) | undefined;
let opening: Promise<unknown> = Promise.resolve();

/** Sees every page that appears: the ones that the program asked for, and those that a page opened. */
export async function watchTabs(browser: Chromium, onPopup: (tab: Tab, openerId: string) => void) {
  const gone = new Map<string, () => void>();

  browser.devTools.on('Target.attachedToTarget', ({ sessionId, targetInfo }) => {
    const devTools = browser.openSession(sessionId);
    if (targetInfo.type !== 'page') {
      devTools.send('Runtime.runIfWaitingForDebugger').catch(() => {}); // a worker
      return;
    }
    const end = createDeferred();
    gone.set(sessionId, end.resolve);
    const tab = { id: targetInfo.targetId, devTools, gone: end.promise };
    if (targetInfo.openerId) onPopup(tab, targetInfo.openerId);
    else onNewTab?.(tab);
  });
  browser.devTools.on('Target.detachedFromTarget', ({ sessionId }) => {
    gone.get(sessionId)?.();
    gone.delete(sessionId);
    browser.closeSession(sessionId);
  });
  await browser.devTools.send('Target.setAutoAttach', {
    autoAttach: true,
    waitForDebuggerOnStart: true,
    flatten: true,
  });
}

/** One at a time, so that the page that appears is the one asked for. */
export function openTab(waitingPage: string, bounds: Bounds, isHeadless: boolean): Promise<Tab> {
  const opened = opening.then(async () => {
    const browser = await whenBrowserRuns();
    const appeared = new Promise<Tab>((resolve) => {
      onNewTab = resolve;
    });
    if (isHeadless) {
      const { x: left, y: top, width, height } = bounds;
      await browser.devTools.send('Target.createTarget', {
        url: 'about:blank',
        newWindow: true,
        left,
        top,
        width,
        height,
      });
    } else {
      browser.openAppWindow(waitingPage);
    }
    return appeared;
  });
  opening = opened.catch(() => {});
  return opened;
}
