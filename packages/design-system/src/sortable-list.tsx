import type { DragEndEvent } from '@dnd-kit/core';
import { SortableContext, useSortable, verticalListSortingStrategy } from '@dnd-kit/sortable';
import { Slot } from 'radix-ui';
import { type ComponentProps, createContext, type ReactNode, use, useState } from 'react';

import { DragArea, DragCopy, DragHandle, type DragTexts, DragTextsContext } from './drag-and-drop';
import { mergeClassNames } from './utils';

type SortableListProps = {
  /** Of the rows, in their order. */
  ids: readonly string[];
  onMove: (from: number, to: number) => void;
  disabled?: boolean;
  texts?: DragTexts;
  /** What follows the pointer above the page, while the row itself marks its place. Without it the row follows. */
  renderCopy?: (id: string) => ReactNode;
  /** The list itself, whose rows are `SortableItem`s. */
  children: ReactNode;
};

/** Rows that are brought into order by mouse, finger or keys. The caller keeps the order. */
export function SortableList({
  ids,
  onMove,
  disabled = false,
  texts,
  renderCopy,
  children,
}: SortableListProps) {
  const [dragged, setDragged] = useState<string>();

  function move({ active, over }: DragEndEvent) {
    setDragged(undefined);
    if (!over || over.id === active.id) return;
    onMove(ids.indexOf(String(active.id)), ids.indexOf(String(over.id)));
  }

  return (
    <DragArea
      texts={texts}
      onDragStart={({ active }) => setDragged(String(active.id))}
      onDragCancel={() => setDragged(undefined)}
      onDragEnd={move}
    >
      <SortableContext items={[...ids]} strategy={verticalListSortingStrategy} disabled={disabled}>
        {children}
      </SortableContext>
      {renderCopy && <DragCopy>{dragged !== undefined && renderCopy(dragged)}</DragCopy>}
    </DragArea>
  );
}

type SortableItemProps = Omit<ComponentProps<'li'>, 'id' | 'ref'> & {
  id: string;
  /** The row's name, as it is read aloud. */
  label: string;
  asChild?: boolean;
};

/** A row. It is taken by the `SortableHandle` inside. */
export function SortableItem({ id, label, asChild = false, className, style, ...props }: SortableItemProps) {
  const { role } = use(DragTextsContext);
  const sortable = useSortable({ id, data: { label }, attributes: { roleDescription: role } });
  const { transform, transition, isDragging, setNodeRef } = sortable;
  const Element = asChild ? Slot.Root : 'li';

  return (
    <SortableItemContext value={{ ...sortable, label }}>
      <Element
        ref={setNodeRef}
        data-slot="sortable-item"
        data-dragging={isDragging || undefined}
        className={mergeClassNames(
          'relative data-dragging:z-10 data-dragging:shadow-lift motion-reduce:transition-none!',
          className,
        )}
        style={{
          transform: transform ? `translate3d(${transform.x}px, ${transform.y}px, 0)` : undefined,
          transition,
          ...style,
        }}
        {...props}
      />
    </SortableItemContext>
  );
}

type SortableItemState = ReturnType<typeof useSortable> & { label: string };
const SortableItemContext = createContext<SortableItemState | null>(null);

/** Takes its row along. With `asChild` its child does, so that the whole row can be the handle. */
export function SortableHandle({
  asChild = false,
  className,
  ...props
}: ComponentProps<typeof DragHandle> & { asChild?: boolean }) {
  const texts = use(DragTextsContext);
  const item = use(SortableItemContext);
  if (!item) throw new Error('SortableHandle stands inside a SortableItem');

  const { 'aria-disabled': isDisabled } = item.attributes;
  const grip = { ref: item.setActivatorNodeRef, ...item.attributes, ...item.listeners };

  if (asChild) {
    return (
      <Slot.Root
        {...(!isDisabled && grip)}
        data-is-dragging={item.isDragging}
        className={mergeClassNames(
          !isDisabled && 'cursor-grab touch-manipulation select-none active:cursor-grabbing',
          'outline-ring focus-visible:outline-2',
          className,
        )}
        {...props}
      />
    );
  }

  return (
    <DragHandle
      {...grip}
      disabled={isDisabled}
      aria-label={texts.handle(item.label)}
      className={className}
      {...props}
    />
  );
}
