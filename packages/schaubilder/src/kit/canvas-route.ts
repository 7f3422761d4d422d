/**
 * Works out where a line between two ends runs and turns the result into SVG path strings. Ends
 * are first resolved to points on the sides of their boxes, which gives a list of points from
 * first to last; the path, the arrowhead and the place half way are then computed from such points
 * alone. Everything is in the canvas's own coordinates, with `y` growing downwards. Nothing here
 * keeps state or changes its input, and an unknown id throws.
 */
export type Point = { x: number; y: number };
export type Rectangle = Point & { width: number; height: number };
export type BoxSide = 'top' | 'bottom' | 'left' | 'right';

/** An item by its id, the place where a line meets it, or a free point. */
export type SchaubildCanvasEnd = string | { id: string; side?: BoxSide; at?: number } | Point;

/** `hv` runs horizontally first, `vh` vertically first. */
export type SchaubildCanvasRoute = 'straight' | 'hv' | 'vh';

type Line = {
  from: SchaubildCanvasEnd;
  to: SchaubildCanvasEnd;
  route?: SchaubildCanvasRoute;
  /** Points that the line passes through, in place of a route. */
  via?: readonly Point[];
};

/** The points of a line between two ends, from first to last. */
export function routeCanvasConnector(
  { from, to, route = 'straight', via = [] }: Line,
  items: ReadonlyMap<string, Rectangle>,
): Point[] {
  const attach = (end: SchaubildCanvasEnd, toward: Point) => attachPoint(end, toward, items);
  const firstVia = via[0];
  const lastVia = via.at(-1);
  // Each end faces the point next to it, not the other end. A single point on the way is first and
  // last at once; an empty list falls through to the route.
  if (firstVia && lastVia) return [attach(from, firstVia), ...via, attach(to, lastVia)];

  const fromCenter = centerOf(from, items);
  const toCenter = centerOf(to, items);
  // Both ends aim at the other's centre, so neither side depends on where the other end was
  // attached.
  if (route === 'straight') return [attach(from, toCenter), attach(to, fromCenter)];

  if (route === 'hv') {
    // Aiming at its own centre's height makes the box choose its left or right side. From `a` with
    // centre 20/20 to `d` with centre 120/210, the line leaves at 40/20, turns at 120/20 and
    // enters the top of `d` at 120/200.
    const start = attach(from, { x: toCenter.x, y: fromCenter.y });
    const end = attach(to, { x: toCenter.x, y: start.y });
    // The corner borrows one coordinate from each end, so both pieces stay parallel to the axes
    // even where `at` moves an end off the middle.
    return [start, { x: end.x, y: start.y }, end];
  }
  const start = attach(from, { x: fromCenter.x, y: toCenter.y });
  const end = attach(to, { x: start.x, y: toCenter.y });
  return [start, { x: start.x, y: end.y }, end];
}

function centerOf(end: SchaubildCanvasEnd, items: ReadonlyMap<string, Rectangle>): Point {
  return isPoint(end) ? end : centerOfBox(boxOf(end, items));
}

/** Where a line that comes from `toward` meets an end. */
export function attachPoint(
  end: SchaubildCanvasEnd,
  toward: Point,
  items: ReadonlyMap<string, Rectangle>,
): Point {
  if (isPoint(end)) return end;

  const box = boxOf(end, items);
  // `at` is a share of the side, counted from its left or top end: 0.25 on a side 40 wide is 10.
  // It isn't clamped, so a value outside 0 to 1 leaves the box.
  const { side = facingSide(box, toward), at = 0.5 } = typeof end === 'string' ? {} : end;
  switch (side) {
    case 'top':
      return { x: box.x + box.width * at, y: box.y };
    case 'bottom':
      return { x: box.x + box.width * at, y: box.y + box.height };
    case 'left':
      return { x: box.x, y: box.y + box.height * at };
    case 'right':
      return { x: box.x + box.width, y: box.y + box.height * at };
  }
}

export function facingSide(box: Rectangle, toward: Point): BoxSide {
  const center = centerOfBox(box);
  const dx = toward.x - center.x;
  const dy = toward.y - center.y;
  // The comparison is strict, so a tie goes to top or bottom, and a `toward` in the very centre
  // gives the top.
  if (Math.abs(dx) > Math.abs(dy)) return dx > 0 ? 'right' : 'left';
  return dy > 0 ? 'bottom' : 'top';
}

function isPoint(end: SchaubildCanvasEnd): end is Point {
  return typeof end === 'object' && 'x' in end;
}

function centerOfBox({ x, y, width, height }: Rectangle): Point {
  return { x: x + width / 2, y: y + height / 2 };
}

function boxOf(end: Exclude<SchaubildCanvasEnd, Point>, items: ReadonlyMap<string, Rectangle>) {
  const id = typeof end === 'string' ? end : end.id;
  const box = items.get(id);
  if (!box) throw new Error(`SchaubildCanvasConnector: no item with id "${id}" and a width and height`);
  return box;
}

const CORNER_RADIUS = 8;

/** The line as an SVG path whose corners are rounded as far as their shorter side allows. */
export function roundedPolylinePath(points: readonly Point[]) {
  return points
    .map((point, index) => {
      const previous = points[index - 1];
      const next = points[index + 1];
      if (!previous) return `M${write(point)}`;
      if (!next) return `L${write(point)}`;

      // Half of each side at most, so that the curves at both ends of a short side can't overlap:
      // a side of 6 allows a radius of 3.
      const radius = Math.min(CORNER_RADIUS, distance(previous, point) / 2, distance(point, next) / 2);
      const before = moveToward(point, previous, radius);
      const after = moveToward(point, next, radius);
      return `L${write(before)}Q${write(point)} ${write(after)}`;
    })
    .join('');
}

/** An open chevron at the end of a segment, pointing along it. */
export function arrowHeadPath(start: Point, end: Point) {
  // Without the 1, two equal points would divide by zero and write NaN into the path.
  const length = distance(start, end) || 1;
  const ux = (end.x - start.x) / length;
  const uy = (end.y - start.y) / length;
  const base = { x: end.x - 5.5 * ux, y: end.y - 5.5 * uy };
  const left = { x: base.x - 4.5 * uy, y: base.y + 4.5 * ux };
  const right = { x: base.x + 4.5 * uy, y: base.y - 4.5 * ux };
  return `M${write(left)}L${write(end)}L${write(right)}`;
}

/** Half way along a line, and whether the line runs horizontally there. */
export function polylineMidpoint(points: readonly Point[]) {
  const segments = points.slice(1).map((end, index) => {
    const start = points[index] ?? end;
    return { start, end, length: distance(start, end) };
  });
  let rest = segments.reduce((sum, segment) => sum + segment.length, 0) / 2;

  for (const [index, { start, end, length }] of segments.entries()) {
    // The last segment takes whatever is left, so a rounding error in the subtractions can't run
    // past the end of the list.
    if (rest <= length || index === segments.length - 1) {
      const isHorizontal = Math.abs(end.x - start.x) >= Math.abs(end.y - start.y);
      return { ...moveToward(start, end, rest), isHorizontal };
    }
    rest -= length;
  }
  // Reached with fewer than two points, when there is no segment to walk.
  return { x: 0, y: 0, isHorizontal: true };
}

function moveToward(start: Point, end: Point, length: number): Point {
  const share = length / (distance(start, end) || 1);
  return { x: start.x + (end.x - start.x) * share, y: start.y + (end.y - start.y) * share };
}

function distance(a: Point, b: Point) {
  return Math.hypot(b.x - a.x, b.y - a.y);
}

function write({ x, y }: Point) {
  return `${round(x)} ${round(y)}`;
}

function round(value: number) {
  return Math.round(value * 100) / 100;
}
