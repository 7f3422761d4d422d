/*
 * Keeps the scale and position of a diagram on its surface and changes them by buttons, pointers,
 * wheel and trackpad pinch. Every change starts from the newest view held in a ref, is clamped to
 * the measured sizes, and is written to both the ref and the state, of which the state is what
 * gets rendered. Pointer gestures are computed from where they began, wheel and pinch go through
 * the same zoom as the buttons. Until the surface has been measured, changes are ignored.
 */
import { type PointerEvent, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

import { useElementSize } from '@/hooks/useElementSize';
import {
  clampScale,
  clampView,
  fitView,
  followGesture,
  type Gesture,
  type Point,
  SCHAUBILD_FIT_MARGIN,
  type SchaubildView,
  type Size,
  startGesture,
  zoomAroundPoint,
} from '@/lib/content/schaubildView';

type SurfaceRef = RefObject<HTMLDivElement | null>;

const UNMEASURED: SchaubildView = { scale: 1, x: 0, y: 0 };

/** Where a diagram lies on its surface, and the ways to change that. */
export function useSchaubildView(surfaceRef: SurfaceRef, contentRef: SurfaceRef, designWidth: number) {
  const viewport = useElementSize(surfaceRef);
  // The height is 0 until the content has been measured, and isMeasured stays false for that long.
  const height = useElementSize(contentRef)?.height ?? 0;
  const content: Size = { width: designWidth + SCHAUBILD_FIT_MARGIN, height };

  const [userView, setUserView] = useState<SchaubildView | null>(null); // null: fitted
  const newestView = useRef(userView); // several steps may come before the next render

  // A null view is fitted anew from the current sizes on each call, so a fitted diagram follows a
  // resize. A chosen view is clamped again for the same reason.
  const viewOf = (chosen: SchaubildView | null) =>
    viewport ? clampView(chosen ?? fitView(viewport, content), viewport, content) : UNMEASURED;

  function show(chosen: SchaubildView | null) {
    newestView.current = chosen;
    setUserView(chosen);
  }

  // Starts from the ref, because the state still holds the old view until the next render. Two
  // calls of zoomBy(2) in a row thus lead from 0.5 over 1 to 2, if the limits allow it, instead of
  // ending at 1 twice.
  function change(next: (view: SchaubildView, viewport: Size) => SchaubildView) {
    if (viewport) show(clampView(next(viewOf(newestView.current), viewport), viewport, content));
  }

  // The scale is limited before the zoom, so that the position is worked out for the scale that is
  // really used. Without a point, the middle of the surface is the centre.
  function zoomTo(scaleFrom: (scale: number) => number, point?: Point) {
    change((view, size) =>
      zoomAroundPoint(
        view,
        clampScale(scaleFrom(view.scale), size, content),
        point ?? { x: size.width / 2, y: size.height / 2 },
      ),
    );
  }

  const getView = () => viewOf(newestView.current);
  useWheelAndPinch(surfaceRef, getView, zoomTo);

  return {
    view: viewOf(userView),
    fitScale: viewport ? fitView(viewport, content).scale : 1,
    contentWidth: content.width,
    isMeasured: viewport !== null && height > 0,
    // Stores null and not the fitted view itself, which would stay as it is when the surface
    // changes its size.
    fit: () => show(null),
    zoomBy: (factor: number) => zoomTo((scale) => scale * factor),
    moveBy: ({ x, y }: Point) => change((view) => ({ ...view, x: view.x + x, y: view.y + y })),
    pointerHandlers: usePointers(getView, (gesture, positions) =>
      change((_view, size) => followGesture(gesture, positions, size, content)),
    ),
  };
}

function usePointers(
  getView: () => SchaubildView,
  follow: (gesture: Gesture, positions: readonly Point[]) => void,
) {
  const pointers = useRef(new Map<number, Point>()); // in order of arrival
  const gesture = useRef<Gesture>(null);

  // Runs whenever a pointer comes or goes: the gesture then begins again from the present view and
  // the remaining positions, as the old starting points no longer match the pointers.
  function restart() {
    gesture.current = startGesture([...pointers.current.values()], getView());
  }

  function drop(event: PointerEvent) {
    // Lifting a pointer also ends its capture, so this can run twice for one pointer. Only the
    // first call finds it in the map and restarts the gesture.
    if (pointers.current.delete(event.pointerId)) restart();
  }

  return {
    onPointerDown(event: PointerEvent) {
      // Of a mouse, only the main button drags. Touch and pen pass.
      if (event.pointerType === 'mouse' && event.button !== 0) return;
      // With the capture, moves keep arriving here after the pointer has left the surface.
      event.currentTarget.setPointerCapture(event.pointerId);
      pointers.current.set(event.pointerId, positionOn(event.currentTarget, event));
      restart();
    },
    onPointerMove(event: PointerEvent) {
      // A mouse that merely hovers was never entered, so its moves change nothing.
      if (!pointers.current.has(event.pointerId)) return;
      // Setting a key that exists keeps its place in the map, so the order of arrival survives the
      // moves.
      pointers.current.set(event.pointerId, positionOn(event.currentTarget, event));
      if (gesture.current) follow(gesture.current, [...pointers.current.values()]);
    },
    onPointerUp: drop,
    onPointerCancel: drop,
    onLostPointerCapture: drop,
  };
}

/** WebKit reports a trackpad's pinch by events of its own. */
type TrackpadPinch = Event & { scale: number; clientX: number; clientY: number };

/** Listened to by hand: React's own listeners could not keep the page from scrolling. */
function useWheelAndPinch(
  surfaceRef: SurfaceRef,
  getView: () => SchaubildView,
  zoomTo: (scaleFrom: (scale: number) => number, point: Point) => void,
) {
  // The scale at the start of a pinch. WebKit reports each change relative to that start: from
  // 1.5, a reported 2 asks for 3, before the limits.
  const pinchedFrom = useRef(1);

  // As an effect event it sees the getView and zoomTo of the latest render, while the listeners
  // stay attached.
  const handle = useEffectEvent((event: Event, surface: HTMLElement) => {
    event.preventDefault();
    if (event.type === 'gesturestart') {
      pinchedFrom.current = getView().scale;
    } else if (event.type === 'gesturechange') {
      const { scale, clientX, clientY } = event as TrackpadPinch;
      zoomTo(() => pinchedFrom.current * scale, positionOn(surface, { clientX, clientY }));
    } else {
      const turn = event as WheelEvent;
      zoomTo((scale) => scale * wheelFactor(turn, surface), positionOn(surface, turn));
    }
  });

  useEffect(() => {
    const surface = surfaceRef.current;
    if (!surface) return;
    const listening = new AbortController();
    for (const type of ['wheel', 'gesturestart', 'gesturechange']) {
      // In a passive listener preventDefault would have no effect, and the page would scroll or
      // zoom along.
      surface.addEventListener(type, (event) => handle(event, surface), {
        passive: false,
        signal: listening.signal,
      });
    }
    return () => listening.abort();
  }, [surfaceRef]);
}

const WHEEL_LINE = 16;

function wheelFactor({ deltaY, deltaMode, ctrlKey }: WheelEvent, surface: HTMLElement) {
  const isByLine = deltaMode === WheelEvent.DOM_DELTA_LINE;
  const isByPage = deltaMode === WheelEvent.DOM_DELTA_PAGE;
  const unit = isByLine ? WHEEL_LINE : isByPage ? surface.offsetHeight : 1;
  // Most trackpads report a pinch as a turn with Ctrl, in much smaller steps.
  const sensitivity = ctrlKey ? 0.01 : 0.002;
  // The exponential makes equal turns equal ratios: 100 pixels down give about 0.82, 100 up about
  // 1.22, and both together lead back to the same scale.
  return Math.exp(-deltaY * unit * sensitivity);
}

function positionOn(surface: Element, { clientX, clientY }: { clientX: number; clientY: number }): Point {
  const { left, top } = surface.getBoundingClientRect();
  return { x: clientX - left, y: clientY - top };
}
