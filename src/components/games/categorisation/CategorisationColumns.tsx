/*
 * Sorts options into categories by dragging, or through the menu of a card. The game state passed
 * in is the only record of where a card lies; every move goes out through `onMove` and returns as
 * new state. A dragged card moves as soon as it is over another column, not when it is dropped.
 * This is why the drag remembers where it began: a cancelled one has to take the card back. The
 * columns hold their height meanwhile and measure one another anew when one grows.
 */
import { type DragOverEvent, type DragStartEvent, useDroppable } from '@dnd-kit/core';
import { DragArea, DragCopy } from '@veltrana/design-system/drag-and-drop';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { CategorisationItem } from '@veltrana/shared/cases/gameResults';
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';

import { BREAKPOINTS, useIsMobile } from '@/hooks/use-mobile';
import { type DragDropGameV2State, placeOf, POOL_ID } from '@/lib/cases/dragDropGameV2';

import { DraggableCard } from '../kit/DraggableCard';
import { CategorisationOptionCard, type MoveTarget } from './CategorisationOptionCard';

/**
 * The unsorted options are a target like any category, so a card can also be moved back.
 */
const POOL: MoveTarget = { id: POOL_ID, label: 'Unsortiert', type: 'options' };

type CategorisationColumnsProps = {
  game: DragDropGameV2State;
  onMove: (optionId: string, to: MoveTarget) => void;
};

/** What is not sorted yet, beside the categories. */
export function CategorisationColumns({ game, onMove }: CategorisationColumnsProps) {
  // Turns each category into a target for moves and a plain list of its options. The entry's key
  // serves as the id of the column.
  const categories = Object.entries(game.filledCategories).map(([id, { category, options }]) => ({
    target: { id, label: category.title || 'Category', type: 'category' } satisfies MoveTarget,
    options: Object.values(options),
  }));
  const targets = [POOL, ...categories.map(({ target }) => target)];
  const isPhone = useIsMobile(BREAKPOINTS.PHONE);
  // `from` is fixed at the start, because the game state has the card in its new column soon
  // after.
  const [dragged, setDragged] = useState<{ id: string; from: string }>();
  const column = { placeIds: targets.map(({ id }) => id), isDragging: dragged !== undefined };

  function start({ active }: DragStartEvent) {
    const id = String(active.id);
    setDragged({ id, from: placeOf(game, id) ?? POOL_ID });
  }

  // Ignores a pointer that is over no column and a card that already lies there. With "rad" in
  // "sachen", further events over "sachen" change nothing; only another column leads to a move.
  function moveTo(optionId: string, placeId: string | undefined) {
    const target = targets.find(({ id }) => id === placeId);
    if (target && placeOf(game, optionId) !== placeId) onMove(optionId, target);
  }

  // Builds the cards of one column. Its own place is left out of the targets, so a menu offers
  // only real moves.
  const cards = (options: readonly CategorisationItem[], placeId: string) =>
    options.map((item) => (
      <CategorisationOptionCard
        key={item.option.id}
        item={item}
        isInProgress={game.gameStatus === 'inprogress'}
        isPhone={isPhone}
        targets={targets.filter(({ id }) => id !== placeId)}
        onMove={(target) => onMove(item.option.id ?? '', target)}
      />
    ));

  return (
    <DragArea
      onDragStart={start}
      onDragOver={({ active, over }: DragOverEvent) => moveTo(String(active.id), over?.id.toString())}
      onDragEnd={() => setDragged(undefined)}
      onDragCancel={() => {
        // The card may have passed several columns by now. If it is back where it began, `moveTo`
        // does nothing.
        if (dragged) moveTo(dragged.id, dragged.from);
        setDragged(undefined);
      }}
    >
      <div className="@container">
        <div className="grid gap-4 @[40rem]:grid-cols-2">
          <ColumnWrapperV2 target={POOL} className="bg-muted/50 border-transparent" {...column}>
            {cards(Object.values(game.optionsItems), POOL_ID)}
          </ColumnWrapperV2>
          <div className="flex flex-col gap-4">
            {categories.map(({ options, target }) => (
              <ColumnWrapperV2
                key={target.id}
                target={target}
                heading={target.label}
                hint="Ordne die entsprechenden Optionen dieser Kategorie zu"
                {...column}
              >
                {cards(options, target.id)}
              </ColumnWrapperV2>
            ))}
          </div>
        </div>
      </div>
      <DragCopy>
        {dragged && (
          <DraggableCard status="default" className="shadow-lift cursor-grabbing">
            {game.originalOptionsItems[dragged.id]?.option.text}
          </DraggableCard>
        )}
      </DragCopy>
    </DragArea>
  );
}

type ColumnWrapperV2Props = {
  target: MoveTarget;
  /** Of all columns: when one grows, those below it move. */
  placeIds: string[];
  /**
   * True for all columns during a drag, not only for the one the card came from.
   */
  isDragging: boolean;
  heading?: string;
  /** Stands in an empty column. */
  hint?: string;
  className?: string;
  /**
   * An array, because its length decides between cards and hint.
   */
  children: readonly ReactNode[];
};

function ColumnWrapperV2({
  target: { id, label },
  placeIds,
  isDragging,
  heading,
  hint,
  className,
  children,
}: ColumnWrapperV2Props) {
  // The frame carries the fixed height and the section inside grows to fill it, so the whole
  // height still accepts a card.
  const frame = useRef<HTMLDivElement>(null);
  // When this column changes its size, dnd-kit measures all columns again without delay. With
  // outdated positions the card would go to a column that has moved away from the pointer.
  const { isOver, setNodeRef } = useDroppable({
    id,
    data: { label },
    resizeObserverConfig: { updateMeasurementsFor: placeIds, timeout: 0 },
  });
  // A column that shrank while its card is away would pull the others from under the pointer.
  useLayoutEffect(() => {
    const column = frame.current;
    if (!column || !isDragging) return;
    // A minimum, not a fixed height: a column of 180px stays at 180px when its card leaves, yet
    // grows when cards arrive. It is measured once, when the drag begins, and removed when it
    // ends.
    column.style.minHeight = `${column.offsetHeight}px`;
    return () => void column.style.removeProperty('min-height');
  }, [isDragging]);

  return (
    <div ref={frame} className="flex flex-col">
      <section
        ref={setNodeRef}
        aria-label={label}
        className={mergeClassNames(
          'flex min-h-26 grow flex-col gap-3 rounded-lg border p-3 transition-colors', // as high as with one card
          className,
          isDragging && isOver && 'border-focus bg-selected',
        )}
      >
        {heading && <h4 className="text-sm font-medium">{heading}</h4>}
        {children.length > 0 ? (
          <div className="flex flex-wrap gap-2">{children}</div>
        ) : (
          hint && <p className="text-muted-foreground text-sm">{hint}</p>
        )}
      </section>
    </div>
  );
}
