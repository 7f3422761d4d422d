import { type DragOverEvent, type DragStartEvent, useDraggable, useDroppable } from '@dnd-kit/core';
import { DragArea, DragCopy } from '@veltrana/design-system/drag-and-drop';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Spinner } from '@veltrana/design-system/spinner';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { CategorisationItem } from '@veltrana/shared/cases/gameResults';
import type { DragNDropGameV2 } from '@veltrana/shared/cases/games';
import { ChevronDown } from 'lucide-react';
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';

import { BREAKPOINTS, useIsMobile } from '@/hooks/use-mobile';
import { categorisationResult, type DragDropGameV2State, placeOf, POOL_ID } from '@/lib/cases/dragDropGameV2';
import { useDragDropGameV2Store } from '@/stores/dragDropGameV2.store';

import { CheckedGame } from './CheckedGame';
import { DraggableCard } from './DraggableCard';
import type { GameViewProps } from './gameContext';
import { useGameSubmission } from './useGameSubmission';

/** Where an option may go. */
type MoveTarget = { id: string; label: string; type: 'category' | 'options' };

const POOL: MoveTarget = { id: POOL_ID, label: 'Unsortiert', type: 'options' };

type DragDropGameV2ViewProps = GameViewProps & Omit<DragNDropGameV2, '__typename'>;

/** Put each option into its category, and leave what belongs nowhere. */
export function DragDropGameV2View(props: DragDropGameV2ViewProps) {
  const { caseId, categories, id, wrongOptions } = props;
  const game = useDragDropGameV2Store(({ games }) => games[id]);
  const store = useDragDropGameV2Store.getState();
  const submitGame = useGameSubmission(props);
  useLayoutEffect(() => void store.getGameState(caseId, { categories, wrongOptions }, id));
  if (!game) return null;

  function submit() {
    if (!game) return;
    const gameResult = categorisationResult(game); // as it was placed, without marks
    submitGame({ gameResult, wasSolvedCorrectly: store.validateGameAnswers(id) });
  }

  const placedCount = Object.keys(game.originalOptionsItems).length - Object.keys(game.optionsItems).length;
  return (
    <CheckedGame
      {...props}
      title="Kategorisierung"
      game={game}
      canSubmit={placedCount > 0}
      onSubmit={submit}
      onReset={() => store.resetGameById(id)}
      onAutoSolve={() => store.autoSolveGame(id)}
    >
      {Object.keys(game.originalOptionsItems).length === 0 && game.categories.length === 0 ? (
        <Spinner className="size-6 self-center" />
      ) : (
        <Columns
          game={game}
          onMove={(optionId, { id: toId, type }) => store.moveItem(id, optionId, type, toId)}
        />
      )}
    </CheckedGame>
  );
}

type ColumnsProps = {
  game: DragDropGameV2State;
  onMove: (optionId: string, to: MoveTarget) => void;
};

function Columns({ game, onMove }: ColumnsProps) {
  const categories = Object.entries(game.filledCategories).map(([id, { category, options }]) => ({
    target: { id, label: category.title || 'Category', type: 'category' } satisfies MoveTarget,
    options: Object.values(options),
  }));
  const targets = [POOL, ...categories.map(({ target }) => target)];
  const isInProgress = game.gameStatus === 'inprogress';
  const isPhone = useIsMobile(BREAKPOINTS.PHONE);
  const [dragged, setDragged] = useState<{ id: string; from: string }>();

  function start({ active }: DragStartEvent) {
    const id = String(active.id);
    setDragged({ id, from: placeOf(game, id) ?? POOL_ID });
  }

  function moveTo(optionId: string, placeId: string | undefined) {
    const target = targets.find(({ id }) => id === placeId);
    if (target && placeOf(game, optionId) !== placeId) onMove(optionId, target);
  }

  const cards = (options: readonly CategorisationItem[], placeId: string) =>
    options.map((item) => (
      <OptionCard
        key={item.option.id}
        item={item}
        isInProgress={isInProgress}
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
        if (dragged) moveTo(dragged.id, dragged.from);
        setDragged(undefined);
      }}
    >
      <div className="@container">
        <div className="grid gap-4 @[40rem]:grid-cols-2">
          <Column target={POOL} placeIds={targets.map(({ id }) => id)} isDragging={Boolean(dragged)}>
            {cards(Object.values(game.optionsItems), POOL_ID)}
          </Column>
          <div className="flex flex-col gap-4">
            {categories.map(({ options, target }) => (
              <Column
                key={target.id}
                target={target}
                placeIds={targets.map(({ id }) => id)}
                isDragging={Boolean(dragged)}
                hint="Ordne die entsprechenden Optionen dieser Kategorie zu"
              >
                {cards(options, target.id)}
              </Column>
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

type ColumnProps = {
  target: MoveTarget;
  /** Of all columns: when one grows, those below it move. */
  placeIds: string[];
  isDragging: boolean;
  hint?: string;
  children: readonly ReactNode[];
};

function Column({ target: { id, label, type }, placeIds, isDragging, hint, children }: ColumnProps) {
  const frame = useRef<HTMLDivElement>(null);
  const { isOver, setNodeRef } = useDroppable({
    id,
    data: { label },
    resizeObserverConfig: { updateMeasurementsFor: placeIds, timeout: 0 },
  });
  // A column that shrank while its card is away would pull the others from under the pointer.
  useLayoutEffect(() => {
    const column = frame.current;
    if (!column || !isDragging) return;
    column.style.minHeight = `${column.offsetHeight}px`;
    return () => void column.style.removeProperty('min-height');
  }, [isDragging]);

  return (
    <div ref={frame} className="flex flex-col">
      <section
        ref={setNodeRef}
        aria-label={label}
        className={mergeClassNames(
          'flex min-h-24 grow flex-col gap-3 rounded-lg border p-3 transition-colors',
          type === 'options' ? 'bg-muted/50 border-transparent' : 'border-border',
          isDragging && isOver && 'border-focus bg-selected',
        )}
      >
        {type === 'category' && <h4 className="text-sm font-medium">{label}</h4>}
        {children.length > 0 ? (
          <div className="flex flex-wrap gap-2">{children}</div>
        ) : (
          hint && <p className="text-muted-foreground text-sm">{hint}</p>
        )}
      </section>
    </div>
  );
}

type OptionCardProps = {
  item: CategorisationItem;
  isInProgress: boolean;
  isPhone: boolean;
  targets: readonly MoveTarget[];
  onMove: (target: MoveTarget) => void;
};

/** Phones have no room to drag: there a menu names the places. */
function OptionCard({
  item: { isCorrect, option },
  isInProgress,
  isPhone,
  targets,
  onMove,
}: OptionCardProps) {
  const text = option.text ?? '';
  const canDrag = isInProgress && !isPhone;
  const { attributes, isDragging, listeners, setNodeRef } = useDraggable({
    id: option.id ?? '',
    data: { label: text },
    disabled: !canDrag,
    attributes: { roleDescription: 'verschiebbar' },
  });

  const buttonId = `game-option-${option.id}`;

  /** In its new place the card is another element. */
  function followMovedCard(event: Event) {
    event.preventDefault();
    document.getElementById(buttonId)?.focus({ preventScroll: true });
  }

  if (isInProgress && isPhone && targets.length > 0) {
    return (
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <button type="button" id={buttonId} className="outline-ring rounded-lg focus-visible:outline-2">
            <DraggableCard status="default" hasGrip={false}>
              {text}
              <ChevronDown aria-hidden className="text-muted-foreground size-4 shrink-0" />
            </DraggableCard>
          </button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end" onCloseAutoFocus={followMovedCard}>
          {targets.map((target) => (
            <DropdownMenuItem key={target.id} onSelect={() => onMove(target)}>
              {target.label}
            </DropdownMenuItem>
          ))}
        </DropdownMenuContent>
      </DropdownMenu>
    );
  }

  return (
    <DraggableCard
      ref={setNodeRef}
      status={isCorrect === null ? 'default' : isCorrect ? 'success' : 'error'}
      hasGrip={canDrag}
      {...(canDrag && { ...attributes, ...listeners })}
      className={mergeClassNames(
        canDrag && 'outline-ring cursor-grab touch-manipulation select-none focus-visible:outline-2',
        isDragging && 'border-dashed opacity-50',
      )}
    >
      {text}
    </DraggableCard>
  );
}
