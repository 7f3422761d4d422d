import { EventEmitter } from 'node:events';

import type { Display, Point, Rectangle } from 'electron';

import type { Chromium } from '../browser/chromium.ts';

type KnownDisplay = Pick<
  Display,
  'id' | 'bounds' | 'workArea' | 'size' | 'workAreaSize' | 'scaleFactor' | 'internal'
>;

let displays: KnownDisplay[] = [];

/** Electron answers at once, so the browser is asked before the program starts. */
export async function readDisplays({ devTools }: Chromium) {
  const { screenInfos } = await devTools.send('Emulation.getScreenInfos');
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
  getDisplayMatching: (area: Rectangle) => findLargest((display) => getOverlap(display.bounds, area)),
  getDisplayNearestPoint: (point: Point) => findLargest((display) => -getDistance(display.bounds, point)),
  getCursorScreenPoint: (): Point => ({ x: 0, y: 0 }),
});

const findLargest = (measure: (display: KnownDisplay) => number) =>
  displays.reduce((best, display) => (measure(display) > measure(best) ? display : best));

function getOverlap(a: Rectangle, b: Rectangle) {
  const width = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const height = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return Math.max(0, width) * Math.max(0, height);
}

function getDistance({ x, y, width, height }: Rectangle, point: Point) {
  const dx = Math.max(x - point.x, 0, point.x - (x + width));
  const dy = Math.max(y - point.y, 0, point.y - (y + height));
  return Math.hypot(dx, dy);
}
