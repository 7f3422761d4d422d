/*
 * Checks the geometry of canvas lines against exact coordinates and path strings, without
 * rendering anything. The boxes in `items` are shared by the routing tests and never changed, so
 * expected points can be worked out by hand from their centres, such as 20/20 for `a` and 120/210
 * for `d`. The path tests further down need no boxes and pass bare points.
 */
import { describe, expect, test } from 'vitest';

import {
  arrowHeadPath,
  attachPoint,
  polylineMidpoint,
  roundedPolylinePath,
  routeCanvasConnector,
} from './canvas-route';

// `b` lies right of `a`, `c` right below `a` at exactly 45 degrees, `d` below `b`.
const items = new Map([
  ['a', { x: 0, y: 0, width: 40, height: 40 }],
  ['b', { x: 100, y: 0, width: 40, height: 40 }],
  ['c', { x: 100, y: 100, width: 40, height: 40 }],
  ['d', { x: 100, y: 200, width: 40, height: 20 }],
]);
/**
 * Not an entry of `items`: a free point is used as it is, without a lookup.
 */
const corner = { x: 70, y: 300 };

/**
 * Lets a row write its points as pairs: `at([40, 20], [100, 20])` gives two objects with `x` and
 * `y`.
 */
const at = (...points: [number, number][]) => points.map(([x, y]) => ({ x, y }));

test.each([
  ['neighbours meet on their facing sides', { from: 'a', to: 'b' }, at([40, 20], [100, 20])],
  ['on the exact diagonal, top and bottom win', { from: 'a', to: 'c' }, at([20, 40], [120, 100])],
  [
    'a side and a place on it are kept',
    { from: { id: 'a', side: 'bottom', at: 0.25 }, to: { id: 'b', side: 'top', at: 1 } },
    at([10, 40], [140, 0]),
  ],
  ['a free point stays where it is', { from: corner, to: 'a' }, at([70, 300], [20, 40])],
  ['hv turns once, into the top', { from: 'a', to: 'd', route: 'hv' }, at([40, 20], [120, 20], [120, 200])],
  ['vh turns once, into the side', { from: 'a', to: 'd', route: 'vh' }, at([20, 40], [20, 210], [100, 210])],
  [
    'vh between free points',
    { from: { x: 5, y: 6 }, to: corner, route: 'vh' },
    at([5, 6], [5, 300], [70, 300]),
  ],
  [
    'points on the way take the place of a route',
    { from: 'a', to: 'b', route: 'hv', via: at([20, 90], [120, 90]) },
    at([20, 40], [20, 90], [120, 90], [120, 40]),
  ],
] as const)('%s', (_rule, line, expected) => {
  expect(routeCanvasConnector(line, items)).toEqual(expected);
});

test('a line into nothing is refused by the name of what is missing', () => {
  expect(() => routeCanvasConnector({ from: 'a', to: 'z' }, items)).toThrow(
    'SchaubildCanvasConnector: no item with id "z" and a width and height',
  );
  // `toward` is the centre of `a` itself, so neither direction wins and the middle of the top side
  // is taken.
  expect(attachPoint({ id: 'a' }, { x: 20, y: 20 }, items)).toEqual({ x: 20, y: 0 });
});

describe('paths', () => {
  test.each([
    ['a straight line', at([0, 0], [50, 0]), 'M0 0L50 0'],
    ['a corner is rounded by 8', at([0, 0], [50, 0], [50, 50]), 'M0 0L42 0Q50 0 50 8L50 50'],
    ['by less, where a side is short', at([0, 0], [50, 0], [50, 6]), 'M0 0L47 0Q50 0 50 3L50 6'],
    ['not at all, where a side has no length', at([0, 0], [50, 0], [50, 0]), 'M0 0L50 0Q50 0 50 0L50 0'],
    ['to two decimals', at([0.123, 0], [1.005, 9.999]), 'M0.12 0L1 10'],
  ])('%s', (_rule, points, path) => {
    expect(roundedPolylinePath(points)).toBe(path);
  });

  test('a head points along its line', () => {
    // The wings start 5.5 behind the tip at 20, hence 14.5, and lie 4.5 to either side.
    expect(arrowHeadPath({ x: 0, y: 0 }, { x: 20, y: 0 })).toBe('M14.5 4.5L20 0L14.5 -4.5');
    expect(arrowHeadPath({ x: 0, y: 50 }, { x: 0, y: 20 })).toBe('M4.5 25.5L0 20L-4.5 25.5');
  });

  // Both lines are 40 long. Half way is 20 along the first piece of one; the other has used up 10
  // at its corner and goes 10 further down.
  test.each([
    ['on the longer of two pieces', at([0, 0], [30, 0], [30, 10]), { x: 20, y: 0, isHorizontal: true }],
    ['on the second one', at([0, 0], [10, 0], [10, 30]), { x: 10, y: 10, isHorizontal: false }],
    ['nowhere', [], { x: 0, y: 0, isHorizontal: true }],
  ])('half way is %s', (_rule, points, middle) => {
    expect(polylineMidpoint(points)).toEqual(middle);
  });
});
