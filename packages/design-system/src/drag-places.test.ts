/*
 * Checks that the place found under a drag and the place an arrow key leads to agree with each
 * other. One fixed layout serves all cases, once as rectangles and once as detached elements whose
 * nesting tells cards from columns. The pointer cases ask findPlaceUnderDrag alone; the key cases
 * feed the position from goToNextPlace back into it, without a pointer.
 */
import type { ClientRect, CollisionDetection, KeyboardCoordinateGetter } from '@dnd-kit/core';
import { expect, test } from 'vitest';

import { findPlaceUnderDrag, goToNextPlace } from './drag-places';

// Two columns side by side: the left one holds two cards below one another, the right one is empty.
const PLACES = {
  left: rect(0, 0, 100, 200),
  upper: rect(10, 20, 80, 40),
  lower: rect(10, 80, 80, 100),
  right: rect(120, 0, 100, 200),
};
type Place = keyof typeof PLACES;

const columns = { left: document.createElement('div'), right: document.createElement('div') };
const containers = Object.keys(PLACES).map((id) => {
  const isCard = id === 'upper' || id === 'lower';
  const element = isCard ? document.createElement('div') : columns[id as 'left' | 'right'];
  // Nesting marks the left column as filled, so keys skip it. Were it left out, ArrowLeft from the
  // right column would stop at the left column (effort 120) before the lower card (120 + 2 * 30 =
  // 180).
  if (isCard) columns.left.append(element);
  return { id, node: { current: element } };
});

/**
 * Has to stay a hoisted function declaration, because PLACES calls it further up while the module
 * loads.
 */
function rect(left: number, top: number, width: number, height: number): ClientRect {
  return { left, top, width, height, right: left + width, bottom: top + height };
}

function findPlace(collisionRect: ClientRect, pointer: { x: number; y: number } | null) {
  const [place] = findPlaceUnderDrag({
    active: { id: 'upper' },
    collisionRect,
    droppableContainers: containers,
    droppableRects: new Map(Object.entries(PLACES)),
    pointerCoordinates: pointer,
  } as unknown as Parameters<CollisionDetection>[0]);
  return place?.id;
}

test.each([
  ['a card before its column', { x: 50, y: 100 }, 'lower'],
  ['the column between its cards', { x: 50, y: 70 }, 'left'],
  ['an empty column', { x: 150, y: 100 }, 'right'],
  ['nothing far outside', { x: 500, y: 100 }, undefined],
])('the pointer finds %s', (_what, pointer, place) => {
  expect(findPlace(PLACES.upper, pointer)).toBe(place);
});

test.each([
  ['ArrowDown', 'upper', 'lower'],
  ['ArrowUp', 'lower', 'upper'],
  ['ArrowRight', 'lower', 'right'],
  ['ArrowLeft', 'right', 'lower'],
] satisfies [string, Place, Place][])('%s leads from %s to %s', (code, from, to) => {
  const dragged = PLACES[from];
  const event = new KeyboardEvent('keydown', { code, cancelable: true });
  const position = goToNextPlace(event, {
    context: {
      collisionRect: dragged,
      droppableContainers: { getEnabled: () => containers },
      droppableRects: new Map(Object.entries(PLACES)),
      over: { id: from },
    },
  } as unknown as Parameters<KeyboardCoordinateGetter>[1]);

  // ArrowRight from the lower card moves it by 120 and -30 to (130, 50), which puts its centre on
  // that of the right column, (170, 100).
  expect(position && findPlace(rect(position.x, position.y, dragged.width, dragged.height), null)).toBe(to);
  expect(event.defaultPrevented).toBe(true);
});
