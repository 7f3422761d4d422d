import {
  type Active,
  type Announcements,
  DndContext,
  type DndContextProps,
  DragOverlay,
  KeyboardSensor,
  MouseSensor,
  type Over,
  TouchSensor,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import { GripVertical } from 'lucide-react';
import { type ComponentProps, createContext, useMemo } from 'react';
import { createPortal } from 'react-dom';

import { findPlaceUnderDrag, goToNextPlace } from './drag-places';
import { mergeClassNames } from './utils';

/** What screen readers are told. A place is "Platz 2 von 5" or the name of a column. */
export type DragTexts = {
  instructions: string;
  /** What a draggable element is, after its name. */
  role: string;
  handle: (name: string) => string;
  place: (position: number, count: number) => string;
  lifted: (name: string, place: string) => string;
  moved: (name: string, place: string) => string;
  dropped: (name: string, place: string) => string;
  returned: (name: string) => string;
};

const GERMAN_TEXTS: DragTexts = {
  instructions:
    'Die Leertaste nimmt den Eintrag auf und legt ihn wieder ab, die Pfeiltasten verschieben ihn, Escape bricht ab.',
  role: 'verschiebbar',
  handle: (name) => `„${name}“ verschieben`,
  place: (position, count) => `Platz ${position} von ${count}`,
  lifted: (name, place) => `„${name}“ aufgenommen, ${place}.`,
  moved: (name, place) => `„${name}“: ${place}.`,
  dropped: (name, place) => `„${name}“ abgelegt, ${place}.`,
  returned: (name) => `„${name}“ liegt wieder am alten Platz.`,
};

export const DragTextsContext = createContext(GERMAN_TEXTS);

/**
 * Around everything that is dragged and dropped together. Whoever makes an element draggable or a drop
 * target gives its name as `data: { label }`.
 */
export function DragArea({ texts = GERMAN_TEXTS, ...props }: DndContextProps & { texts?: DragTexts }) {
  // Not the pointer sensor: it takes touches too, and the page could no longer be scrolled.
  const sensors = useSensors(
    useSensor(MouseSensor),
    useSensor(TouchSensor, { activationConstraint: { delay: 200, tolerance: 8 } }),
    useSensor(KeyboardSensor, { coordinateGetter: goToNextPlace }),
  );
  const accessibility = useMemo(
    () => ({
      announcements: announceIn(texts),
      screenReaderInstructions: { draggable: texts.instructions },
    }),
    [texts],
  );

  return (
    <DragTextsContext value={texts}>
      <DndContext
        sensors={sensors}
        collisionDetection={findPlaceUnderDrag}
        accessibility={accessibility}
        {...props}
      />
    </DragTextsContext>
  );
}

function announceIn(texts: DragTexts): Announcements {
  function placeOf({ data }: Over) {
    const list: { index: number; items: unknown[] } | undefined = data.current?.sortable;
    return list ? texts.place(list.index + 1, list.items.length) : labelOf({ data });
  }

  // The first place is reported at once, and would drown out that the item was lifted.
  let isJustLifted = false;

  return {
    onDragStart() {
      isJustLifted = true;
      return undefined;
    },
    onDragOver({ active, over }) {
      if (!over) return undefined;
      const announce = isJustLifted ? texts.lifted : texts.moved;
      isJustLifted = false;
      return announce(labelOf(active), placeOf(over));
    },
    onDragEnd: ({ active, over }) =>
      over ? texts.dropped(labelOf(active), placeOf(over)) : texts.returned(labelOf(active)),
    onDragCancel: ({ active }) => texts.returned(labelOf(active)),
  };
}

function labelOf({ data }: Pick<Active | Over, 'data'>) {
  const label: unknown = data.current?.label;
  return typeof label === 'string' ? label : '';
}

/** What follows the pointer above the page, while the dragged element itself marks the place it came from. */
export function DragCopy(props: ComponentProps<typeof DragOverlay>) {
  return createPortal(<DragOverlay dropAnimation={null} {...props} />, document.body);
}

/** The grip of a draggable row. It needs a name. */
export function DragHandle({ className, ...props }: ComponentProps<'button'>) {
  return (
    <button
      type="button"
      data-slot="drag-handle"
      className={mergeClassNames(
        'relative -mx-1 inline-flex shrink-0 touch-none items-center justify-center rounded-sm p-1',
        'cursor-grab text-muted-foreground transition-colors hover:text-foreground active:cursor-grabbing',
        'outline-ring focus-visible:outline-2 disabled:cursor-not-allowed disabled:text-disabled',
        'max-lg:after:absolute max-lg:after:-inset-2',
        className,
      )}
      {...props}
    >
      <GripVertical aria-hidden className="size-4" />
    </button>
  );
}
