import { type MouseEvent, type TouchEvent, useRef } from 'react';

export type FaceGestures = {
  onFaceTap?: () => void;
  onSwipeLeft?: () => void;
  onSwipeRight?: () => void;
};

type Point = { x: number; y: number };

const MIN_SWIPE_PX = 60;
const OWN_TAPS = [
  'a',
  'button',
  'input',
  'textarea',
  'select',
  'label',
  '[role="button"]',
  '[contenteditable="true"]',
];

/** Taps and swipes on the face of a card, as props for it. */
export function useFaceGestures({ onFaceTap, onSwipeLeft, onSwipeRight }: FaceGestures) {
  const start = useRef<Point>(undefined);

  return {
    onClick(event: MouseEvent<HTMLElement>) {
      const isOwnTap = (event.target as Element).closest(OWN_TAPS.join());
      const isSelecting = !(window.getSelection()?.isCollapsed ?? true);
      if (isOnFace(event) && !isOwnTap && !isSelecting) onFaceTap?.();
    },
    onTouchStart(event: TouchEvent<HTMLElement>) {
      start.current = isOnFace(event) ? pointOf(event.touches[0]) : undefined;
    },
    onTouchEnd({ changedTouches }: TouchEvent<HTMLElement>) {
      const end = pointOf(changedTouches[0]);
      const swipe = start.current && end && readSwipe(start.current, end);
      start.current = undefined;
      if (swipe === 'left') onSwipeLeft?.();
      if (swipe === 'right') onSwipeRight?.();
    },
  };
}

/** A dialog that was opened from the face sends its events here, too. */
function isOnFace({ currentTarget, target }: MouseEvent<HTMLElement> | TouchEvent<HTMLElement>) {
  return currentTarget.contains(target as Node);
}

function pointOf(touch: { clientX: number; clientY: number } | undefined): Point | undefined {
  return touch && { x: touch.clientX, y: touch.clientY };
}

function readSwipe(from: Point, to: Point) {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  if (Math.abs(dx) < MIN_SWIPE_PX || Math.abs(dx) < 1.5 * Math.abs(dy)) return;
  return dx < 0 ? 'left' : 'right';
}
