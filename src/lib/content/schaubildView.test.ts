/*
 * Checks the geometry of a diagram on its surface: fitting, limiting scale and offset, zooming
 * around a point and following fingers. A gesture keeps the view it started from, and every later
 * position is worked out from that view, not from the previous step. The expected numbers follow
 * from one screen size and two diagram sizes.
 */
import { expect, test } from 'vitest';

import {
  clampScale,
  clampView,
  fitView,
  followGesture,
  type Point,
  type SchaubildView,
  startGesture,
  zoomAroundPoint,
} from './schaubildView';

const SCREEN = { width: 1000, height: 800 };
const SMALL = { width: 600, height: 400 }; // fits as it is
/**
 * (1000 - 32) / 1936 = 0.5, the margin taken off first.
 */
const LARGE = { width: 1936, height: 400 }; // has to shrink to a half

test.each([
  ['a small diagram keeps its size', SCREEN, SMALL, { scale: 1, x: 200, y: 200 }],
  ['a wide one shrinks to the width', SCREEN, LARGE, { scale: 0.5, x: 16, y: 300 }],
  ['a high one shrinks to the height', SCREEN, { width: 100, height: 1536 }, { scale: 0.5, x: 475, y: 16 }],
  ['one of no height yet', SCREEN, { width: 600, height: 0 }, { scale: 1, x: 200, y: 400 }],
])('fits: %s', (_rule, viewport, content, expected) => {
  expect(fitView(viewport, content)).toEqual(expected);
});

test('even a window without room shows something', () => {
  // 20 - 32 is negative, so without a lower limit the scale would be negative too.
  expect(fitView({ width: 20, height: 20 }, SMALL).scale).toBeGreaterThan(0);
});

test('scales between the fit and four times the design', () => {
  expect([0.1, 0.7, 3.5 * 1.25].map((scale) => clampScale(scale, SCREEN, LARGE))).toEqual([0.5, 0.7, 4]);
});

// At scale 2 the small diagram is 1200 wide, so x may lie between 1000 - 1200 - 16 = -216 and 16.
// At scale 1 it fits with its margins and is centred whatever offset it had.
test.each<[string, SchaubildView, SchaubildView]>([
  ['no further right than the margin', { scale: 2, x: 300, y: 0 }, { scale: 2, x: 16, y: 0 }],
  ['no further left', { scale: 2, x: -900, y: 0 }, { scale: 2, x: -216, y: 0 }],
  ['within both, as it was put', { scale: 2, x: -100, y: 5 }, { scale: 2, x: -100, y: 5 }],
  ['centred where there is room', { scale: 1, x: -500, y: 700 }, { scale: 1, x: 200, y: 200 }],
])('a dragged diagram stays in reach: %s', (_rule, view, expected) => {
  expect(clampView(view, SCREEN, SMALL)).toEqual(expected);
});

test('keeps what lies under the pointer there', () => {
  const view = { scale: 1, x: 200, y: 200 };
  const point = { x: 500, y: 300 };
  // Reverses the view, from a point on the screen back to the place in the diagram.
  const under = ({ scale, x, y }: SchaubildView) => ({ x: (point.x - x) / scale, y: (point.y - y) / scale });

  expect(under(zoomAroundPoint(view, 2.5, point))).toEqual(under(view));
});

test('one finger moves, two scale around their middle, and lifting one goes on without a jump', () => {
  const follow = (view: SchaubildView, from: Point[], to: Point[]) =>
    followGesture(startGesture(from, view)!, to, SCREEN, SMALL);
  const view = { scale: 2, x: -100, y: 0 };

  const panned = follow(view, [{ x: 300, y: 300 }], [{ x: 320, y: 290 }]);
  expect(panned).toEqual({ scale: 2, x: -80, y: -10 });

  const from = [
    { x: 400, y: 400 },
    { x: 600, y: 400 },
  ];
  const to = [
    { x: 350, y: 420 },
    { x: 650, y: 420 },
  ];
  const pinched = follow(view, from, to);
  // The distance grows from 200 to 300, so scale 2 becomes 3. Zooming around (500, 400) gives y =
  // 400 - 400 * 3 / 2 = -200, and the middle moving down by 20 makes it -180.
  expect(pinched).toEqual({ scale: 3, x: -400, y: -180 });
  // The remaining finger starts a new pan from the view reached so far, and as it hasn't moved,
  // nothing may shift.
  expect(follow(pinched, to.slice(1), to.slice(1))).toEqual(pinched);
});

test('two fingers on one spot do not blow the diagram up', () => {
  const spot = { x: 10, y: 10 };
  const gesture = startGesture([spot, spot], { scale: 1, x: 0, y: 0 })!;
  // A distance of zero counts as 1, so moving 2 apart doubles the scale instead of dividing by
  // zero.
  expect(followGesture(gesture, [spot, { x: 12, y: 10 }], SCREEN, SMALL).scale).toBe(2);
});
