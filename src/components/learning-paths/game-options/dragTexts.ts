import type { DragTexts } from '@veltrana/design-system/drag-and-drop';

export const ENGLISH_DRAG_TEXTS: DragTexts = {
  instructions: 'Space picks an option up and puts it down, the arrow keys move it, Escape cancels.',
  role: 'sortable',
  handle: (name) => `Move “${name}”`,
  place: (position, count) => `position ${position} of ${count}`,
  lifted: (name, place) => `Picked up “${name}”, ${place}.`,
  moved: (name, place) => `“${name}”: ${place}.`,
  dropped: (name, place) => `Put down “${name}”, ${place}.`,
  returned: (name) => `“${name}” is back in its place.`,
};
