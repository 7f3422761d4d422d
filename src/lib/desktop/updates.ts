import { useSyncExternalStore } from 'react';

import { getDesktopBridge } from './bridge';
import type { DesktopUpdateState } from './channels';

let state: DesktopUpdateState | null = null;
let stopFollowing: (() => void) | undefined;
const listeners = new Set<() => void>();

/** How the desktop program's own update stands; null outside of it and until the first answer. */
export function useDesktopUpdateState() {
  return useSyncExternalStore(subscribe, () => state);
}

export const installDesktopUpdate = () => getDesktopBridge()?.updates.install();
export const checkForDesktopUpdate = () => getDesktopBridge()?.updates.check();
/** @public */
export const snoozeDesktopUpdate = () => getDesktopBridge()?.updates.snooze();

function subscribe(listener: () => void) {
  listeners.add(listener);
  stopFollowing ??= follow();
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    stopFollowing?.();
    stopFollowing = undefined;
  };
}

/** Listens first and asks then, so that no change falls between the two. */
function follow() {
  const updates = getDesktopBridge()?.updates;
  if (!updates) return undefined;
  let wasPushed = false;
  const publish = (next: DesktopUpdateState) => {
    state = next;
    listeners.forEach((listener) => listener());
  };
  const stop = updates.onStateChanged((next) => {
    wasPushed = true;
    publish(next);
  });
  updates.getState().then(
    (current) => wasPushed || publish(current),
    () => {}, // the next push tells
  );
  return stop;
}
