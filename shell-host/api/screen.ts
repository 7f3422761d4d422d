/*
 * Copies the browser's screens into a list for the whole module, from which `screen` then answers
 * without waiting. Until `readDisplays` has finished, that list is empty and `getPrimaryDisplay`
 * gives undefined.
 */
import { EventEmitter } from 'node:events';

import type { Display } from 'electron';

import type { Chromium } from '../browser/chromium.ts';

type KnownDisplay = Pick<
  Display,
  'id' | 'bounds' | 'workArea' | 'size' | 'workAreaSize' | 'scaleFactor' | 'internal'
>;

let displays: KnownDisplay[] = [];

/** Electron answers at once, so the browser is asked before the program starts. */
export async function readDisplays({ devTools }: Chromium) {
  const { screenInfos } = await devTools.send('Emulation.getScreenInfos');
  // The primary screen has to come first, because `getPrimaryDisplay` takes the first entry. The
  // sort is stable, so the other screens keep the order in which the browser named them.
  displays = screenInfos
    .toSorted((a, b) => Number(b.isPrimary) - Number(a.isPrimary))
    .map((info): KnownDisplay => {
      const bounds = { x: info.left, y: info.top, width: info.width, height: info.height };
      const workArea = {
        x: info.availLeft,
        y: info.availTop,
        width: info.availWidth,
        height: info.availHeight,
      };
      return {
        id: Number(info.id),
        bounds,
        workArea,
        size: { width: bounds.width, height: bounds.height },
        workAreaSize: { width: workArea.width, height: workArea.height },
        scaleFactor: info.devicePixelRatio,
        internal: info.isInternal,
      };
    });
}

export const screen = Object.assign(new EventEmitter(), {
  getAllDisplays: () => displays,
  getPrimaryDisplay: () => displays[0]!,
});
