import type { WebContents } from 'electron';

const CRASH_LOOP_MS = 60_000;

/** Without its process a page is an empty window. Loaded again, it has what was typed. */
export function reloadCrashedPage(webContents: Pick<WebContents, 'isDestroyed' | 'on' | 'reload'>) {
  let lastCrashAt = -Infinity;
  webContents.on('render-process-gone', (_event, { exitCode, reason }) => {
    console.error('[main] page process gone', reason, exitCode);
    const isLooping = performance.now() - lastCrashAt < CRASH_LOOP_MS;
    lastCrashAt = performance.now();
    if (isLooping) return;
    // A reload within this event would end the whole program.
    setImmediate(() => webContents.isDestroyed() || webContents.reload());
  });
}
