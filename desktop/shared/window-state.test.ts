import { expect, test } from 'vitest';

import { toWindowState } from './window-state';

const screen = { x: 0, y: 0, width: 1920, height: 1080 };
const defaults = { width: 1440, height: 1000, isMaximized: false };

test.each([
  ['first start', null, defaults],
  ['nothing usable', 'maximised', defaults],
  [
    'everything stored',
    { width: 1200, height: 800, isMaximized: true, x: 10, y: 20 },
    { width: 1200, height: 800, isMaximized: true, x: 10, y: 20 },
  ],
  ['damaged fields', { width: '1200', height: 800, isMaximized: 'true' }, { ...defaults, height: 800 }],
  ['half a position', { width: 1200, height: 800, x: 10 }, { width: 1200, height: 800, isMaximized: false }],
  [
    'partly off screen',
    { width: 1200, height: 800, x: -1100, y: 0 },
    { width: 1200, height: 800, isMaximized: false, x: -1100, y: 0 },
  ],
  [
    'on a screen that is gone',
    { width: 1200, height: 800, isMaximized: true, x: 1920, y: 0 },
    { width: 1200, height: 800, isMaximized: true },
  ],
  [
    'all but its edge on a screen that is gone',
    { width: 1200, height: 800, x: -1193, y: 0 },
    { width: 1200, height: 800, isMaximized: false },
  ],
  [
    'its title bar above the screen',
    { width: 1200, height: 800, x: 0, y: -700 },
    { width: 1200, height: 800, isMaximized: false },
  ],
])('%s', (_case, stored, state) => {
  expect(toWindowState(stored, [screen])).toEqual(state);
});
