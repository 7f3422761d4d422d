import {
  closestCenter,
  type CollisionDetection,
  type DroppableContainer,
  type KeyboardCoordinateGetter,
  pointerWithin,
} from '@dnd-kit/core';

/**
 * The pointer hits what lies under it, an item before the column around it, and outside of everything
 * nothing. Keys have no pointer: there the nearest place counts.
 */
export const findPlaceUnderDrag: CollisionDetection = (drag) =>
  drag.pointerCoordinates
    ? pointerWithin(drag)
    : closestCenter({ ...drag, droppableContainers: withoutFilledColumns(drag.droppableContainers) });

/** An arrow key leads to the next place in its direction: the next item, or the column beside. */
export const goToNextPlace: KeyboardCoordinateGetter = (event, { context }) => {
  const direction = DIRECTIONS[event.code];
  const { collisionRect: dragged, droppableContainers, droppableRects, over } = context;
  if (!direction || !dragged) return undefined;
  event.preventDefault();

  const steps = withoutFilledColumns(droppableContainers.getEnabled()).flatMap(({ id }) => {
    const place = droppableRects.get(id);
    if (!place || id === over?.id) return [];
    const x = place.left + place.width / 2 - (dragged.left + dragged.width / 2);
    const y = place.top + place.height / 2 - (dragged.top + dragged.height / 2);
    const ahead = x * direction.x + y * direction.y;
    const aside = Math.abs(x * direction.y) + Math.abs(y * direction.x);
    return ahead > 1 ? [{ x, y, effort: ahead + 2 * aside }] : [];
  });
  const [step] = steps.toSorted((a, b) => a.effort - b.effort);

  return step && { x: dragged.left + step.x, y: dragged.top + step.y };
};

const DIRECTIONS: Partial<Record<string, { x: number; y: number }>> = {
  ArrowDown: { x: 0, y: 1 },
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
};

/** A column that holds items is reached through them. */
function withoutFilledColumns(places: DroppableContainer[]) {
  return places.filter(
    (column) => !places.some((item) => item !== column && column.node.current?.contains(item.node.current)),
  );
}
