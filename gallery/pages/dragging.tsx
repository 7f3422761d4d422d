/*
 * Shows drag and drop in two forms: reordering one list and moving cards between columns. The list
 * examples take their order from a shared hook and give SortableList the ids plus a callback that
 * applies the move. The column example works on dnd-kit's draggable and droppable hooks directly:
 * DragArea reports start, cancel and end, and the parent keeps which column each card belongs to.
 * In both, the rendered order or place comes from React state, so a drop lasts because that state
 * changes.
 */
import { useDraggable, useDroppable } from '@dnd-kit/core';
import { arrayMove } from '@dnd-kit/sortable';
import { Badge } from '@veltrana/design-system/badge';
import { DragArea, DragCopy } from '@veltrana/design-system/drag-and-drop';
import { Item, ItemContent, ItemGroup, ItemTitle } from '@veltrana/design-system/item';
import { SortableHandle, SortableItem, SortableList } from '@veltrana/design-system/sortable-list';
import { GripVertical } from 'lucide-react';
import { type ReactNode, useState } from 'react';

import type { GalleryPage } from '../page';

/**
 * Each string is the step's text and also its React key, sortable id and label, so the entries
 * must be unique. The second one is deliberately much longer than the others and shows how a row
 * behaves when its text wraps.
 */
const STEPS = [
  'Anspruch entstanden',
  'Einigung, also Angebot und Annahme, die sich inhaltlich decken und einander zugegangen sind',
  'Keine Nichtigkeit',
  'Anspruch nicht erloschen',
  'Anspruch durchsetzbar',
];

/**
 * Gives each caller its own copy of the order, so moving a step in one example leaves the other
 * untouched.
 */
function useOrder() {
  const [steps, setSteps] = useState(STEPS);
  // arrayMove returns a new array and leaves STEPS unchanged, which matters because that constant
  // is the initial state of both lists. For example, move(0, 2) takes the first step out and puts
  // it third, so the former second and third steps each move up one place.
  return { steps, move: (from: number, to: number) => setSteps(arrayMove(steps, from, to)) };
}

/**
 * The handle is a separate element in front of the text. With asChild the Item itself becomes the
 * sortable element, so no extra wrapper comes between ItemGroup and its rows.
 */
function WithHandles() {
  const { steps, move } = useOrder();
  return (
    <SortableList ids={steps} onMove={move}>
      <ItemGroup className="max-w-page-sm">
        {steps.map((step) => (
          <SortableItem key={step} id={step} label={step} asChild>
            <Item className="bg-card">
              <SortableHandle />
              <ItemContent>
                <ItemTitle>{step}</ItemTitle>
              </ItemContent>
            </Item>
          </SortableItem>
        ))}
      </ItemGroup>
    </SortableList>
  );
}

/**
 * SortableHandle takes asChild here and wraps the entire row, so dragging can begin anywhere on
 * it. The grip icon is then just a visual hint and is hidden from assistive technology.
 */
function WholeRows() {
  const { steps, move } = useOrder();
  return (
    <SortableList ids={steps} onMove={move}>
      <ol className="max-w-page-sm flex flex-col gap-2">
        {steps.map((step) => (
          <SortableItem key={step} id={step} label={step} className="rounded-lg">
            <SortableHandle asChild>
              <div className="bg-card shadow-card flex items-center gap-2 rounded-lg p-3">
                <GripVertical aria-hidden className="text-muted-foreground size-4 shrink-0" />
                {step}
              </div>
            </SortableHandle>
          </SortableItem>
        ))}
      </ol>
    </SortableList>
  );
}

/**
 * These names are the droppable ids and also the values stored per card, so a card whose value is
 * missing from this list would not be rendered in any column.
 */
const AREAS = ['Unsortiert', 'Zivilrecht', 'Strafrecht'];

function Columns() {
  // Maps card to column, so a card can be in one column at a time. Changing an existing key keeps
  // its position in the object, so cards within a column follow the order written here, not the
  // order in which they were dropped.
  const [areas, setAreas] = useState({
    Kaufvertrag: 'Unsortiert',
    Diebstahl: 'Unsortiert',
    Pfand: 'Zivilrecht',
  });
  // Name of the card being dragged, or undefined when nothing is. It controls the badge inside
  // DragCopy, so both cancel and end have to clear it.
  const [dragged, setDragged] = useState<string>();

  return (
    <DragArea
      onDragStart={({ active }) => setDragged(String(active.id))}
      onDragCancel={() => setDragged(undefined)}
      onDragEnd={({ active, over }) => {
        // Cleared before the target is checked, so the copy also goes away when the drop hits no
        // column.
        setDragged(undefined);
        // over is null when the card is released outside every column, and the map then stays as
        // it was. Dropping 'Diebstahl' on 'Strafrecht' changes just that entry and keeps the other
        // two. String() is needed because dnd-kit ids may be strings or numbers.
        if (over) setAreas({ ...areas, [active.id]: String(over.id) });
      }}
    >
      <div className="grid gap-4 sm:grid-cols-3">
        {AREAS.map((area) => (
          <Column key={area} name={area}>
            {Object.entries(areas).map(
              ([card, place]) => place === area && <DraggableCard key={card} name={card} />,
            )}
          </Column>
        ))}
      </div>
      <DragCopy>{dragged && <Badge size="lg">{dragged}</Badge>}</DragCopy>
    </DragArea>
  );
}

/**
 * Registers the whole section as a drop target under its name, the id that onDragEnd later reads
 * from over. The false case becomes undefined so that React leaves the attribute out;
 * data-over="false" would still be present and match the data-over style.
 */
function Column({ name, children }: { name: string; children: ReactNode }) {
  const { isOver, setNodeRef } = useDroppable({ id: name, data: { label: name } });
  return (
    <section
      ref={setNodeRef}
      aria-label={name}
      data-over={isOver || undefined}
      className="data-over:bg-selected flex min-h-32 flex-col items-start gap-2 rounded-lg border p-3"
    >
      <h3 className="text-sm font-medium">{name}</h3>
      {children}
    </section>
  );
}

/**
 * The card applies no transform, so the original stays in its column, dimmed, while DragCopy shows
 * the badge that is being moved. Its id must match a key of the areas map, because the drop
 * handler writes to that key.
 */
function DraggableCard({ name }: { name: string }) {
  const { attributes, listeners, setNodeRef, isDragging } = useDraggable({
    id: name,
    data: { label: name },
    attributes: { roleDescription: 'verschiebbar' },
  });
  return (
    <Badge
      ref={setNodeRef}
      size="lg"
      data-dragging={isDragging || undefined}
      className="outline-ring cursor-grab select-none focus-visible:outline-2 data-dragging:opacity-60"
      {...attributes}
      {...listeners}
    >
      {name}
    </Badge>
  );
}

const page: GalleryPage = {
  title: 'Ziehen und Ablegen',
  sections: [
    {
      title: 'Liste mit Griffen',
      note: 'Maus sofort, Finger nach kurzem Halten, Tasten: Leertaste, Pfeile, Leertaste. Escape bricht ab.',
      Example: WithHandles,
    },
    { title: 'Die ganze Zeile ist der Griff', Example: WholeRows },
    {
      title: 'Karten in Spalten',
      note: 'Es zählt, was unter dem Zeiger liegt: außerhalb abgelegt bleibt alles, wie es war.',
      Example: Columns,
    },
  ],
};

export default page;
