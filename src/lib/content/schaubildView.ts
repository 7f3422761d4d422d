/** Where a diagram lies on its surface: moved first, then scaled from its top left corner. */
export type SchaubildView = { scale: number; x: number; y: number };

export type Size = { width: number; height: number };
export type Point = { x: number; y: number };

/** What the pointers on the surface do, and from where: one moves the diagram, two scale it as well. */
export type Gesture =
  | { kind: 'pan'; start: Point; view: SchaubildView }
  | { kind: 'pinch'; distance: number; midpoint: Point; view: SchaubildView };

export const SCHAUBILD_FIT_MARGIN = 32; // 16 on each side
const SCHAUBILD_PAN_MARGIN = 16; // how far beyond an edge a diagram can be dragged
export const SCHAUBILD_MAX_SCALE = 4;
const MIN_SCALE = 0.05; // a window may be lower than the margins

/** The whole diagram in the middle, never larger than it was designed. */
export function fitView(viewport: Size, content: Size): SchaubildView {
  const scale = Math.max(
    MIN_SCALE,
    Math.min(
      1,
      (viewport.width - SCHAUBILD_FIT_MARGIN) / content.width,
      (viewport.height - SCHAUBILD_FIT_MARGIN) / Math.max(content.height, 1),
    ),
  );
  return {
    scale,
    x: (viewport.width - content.width * scale) / 2,
    y: (viewport.height - content.height * scale) / 2,
  };
}

export function clampScale(scale: number, viewport: Size, content: Size) {
  return Math.min(SCHAUBILD_MAX_SCALE, Math.max(fitView(viewport, content).scale, scale));
}

/** The nearest view in which the diagram cannot get lost. */
export function clampView(view: SchaubildView, viewport: Size, content: Size): SchaubildView {
  const scale = clampScale(view.scale, viewport, content);
  return {
    scale,
    x: clampOffset(view.x, viewport.width, content.width * scale),
    y: clampOffset(view.y, viewport.height, content.height * scale),
  };
}

function clampOffset(offset: number, available: number, extent: number) {
  if (extent + 2 * SCHAUBILD_PAN_MARGIN <= available) return (available - extent) / 2;
  return Math.min(SCHAUBILD_PAN_MARGIN, Math.max(available - extent - SCHAUBILD_PAN_MARGIN, offset));
}

/** What lies under the point stays under it. */
export function zoomAroundPoint(view: SchaubildView, scale: number, point: Point): SchaubildView {
  return {
    scale,
    x: point.x - ((point.x - view.x) * scale) / view.scale,
    y: point.y - ((point.y - view.y) * scale) / view.scale,
  };
}

export function startGesture([first, second]: readonly Point[], view: SchaubildView): Gesture | null {
  if (!first) return null;
  if (!second) return { kind: 'pan', start: first, view };
  return {
    kind: 'pinch',
    distance: distanceOf(first, second),
    midpoint: midpointOf(first, second),
    view,
  };
}

export function followGesture(
  gesture: Gesture,
  [first, second]: readonly Point[],
  viewport: Size,
  content: Size,
): SchaubildView {
  const { view } = gesture;
  if (gesture.kind === 'pan') {
    if (!first) return view;
    return { ...view, x: view.x + first.x - gesture.start.x, y: view.y + first.y - gesture.start.y };
  }
  if (!first || !second) return view;

  const spread = distanceOf(first, second) / gesture.distance;
  const zoomed = zoomAroundPoint(view, clampScale(view.scale * spread, viewport, content), gesture.midpoint);
  const midpoint = midpointOf(first, second);
  return {
    scale: zoomed.scale,
    x: zoomed.x + midpoint.x - gesture.midpoint.x,
    y: zoomed.y + midpoint.y - gesture.midpoint.y,
  };
}

function distanceOf(a: Point, b: Point) {
  return Math.hypot(a.x - b.x, a.y - b.y) || 1;
}

function midpointOf(a: Point, b: Point): Point {
  return { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
}
