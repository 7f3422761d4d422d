/*
 * Plays a game in which items are dragged into the right order and then checked. The configuration
 * is validated first, and a fault leads to an error card and a report instead of a game. A valid
 * game runs on store state kept under its id: dragging reorders the items there, checking writes
 * the outcome and submits it, and retrying shuffles. The status in that state also decides whether
 * items can be moved and whether they carry right or wrong marks.
 */
import { SortableHandle, SortableItem, SortableList } from '@veltrana/design-system/sortable-list';
import type { DragNDropGame } from '@veltrana/shared/cases/games';
import { SUPPORT_EMAIL } from '@veltrana/shared/support';
import { useEffect, useLayoutEffect } from 'react';

import {
  type DragDropGameState,
  type IndexedOption,
  indexOptions,
  orderingResult,
  validateDragDropGame,
} from '@/lib/cases/dragDropGame';
import { readGameOptions } from '@/lib/cases/gameOptions';
import { reportError } from '@/lib/logger';
import { useDragDropGameStore } from '@/stores/dragDropGame.store';
import { shuffle } from '@/utils/shuffle';

import { CheckedGame } from './kit/CheckedGame';
import { DraggableCard } from './kit/DraggableCard';
import { GameCard, positionInRuling } from './kit/GameCard';
import type { GameViewProps } from './kit/gameContext';
import { useGameSubmission } from './kit/useGameSubmission';

const TITLE = 'Reihenfolge';

type DragDropGameViewProps = GameViewProps & Omit<DragNDropGame, '__typename'>;

/** Bring into order. */
export function DragDropGameView(props: DragDropGameViewProps) {
  // Chosen before any hook of the game runs, so a faulty configuration never reaches the store,
  // and each branch is a component with its own set of hooks.
  const fault = validateDragDropGame(props);
  return fault ? <MisconfiguredGame {...props} fault={fault} /> : <OrderingGame {...props} />;
}

function OrderingGame(props: DragDropGameViewProps) {
  const { caseId, id } = props;
  // Subscribes to this game's entry alone, so moves in another game do not render this one.
  const game = useDragDropGameStore(({ games }) => games[id]);
  const { autoSolveGame, getGameState, reorderItems } = useDragDropGameStore.getState();
  const { check, retry } = useDragDropCheck(props);
  // Runs after every render but acts only while the store has no entry, so an order already begun
  // is kept. Options are indexed here, before any move, because the marks later compare each
  // item's place with that index.
  useLayoutEffect(() => {
    if (!game) getGameState(caseId, { options: indexOptions(readGameOptions(props.game)) }, id);
  });
  if (!game) return null;

  return (
    <CheckedGame
      {...props}
      title={TITLE}
      game={game}
      canSubmit={game.optionsItems.length > 0}
      onSubmit={() => check(game)}
      onReset={() => retry(game)}
      onAutoSolve={() => autoSolveGame(id)}
    >
      <p className="text-muted-foreground text-sm">Bringe die Elemente in die richtige Reihenfolge</p>
      <OrderingColumn
        items={game.optionsItems}
        isInProgress={game.gameStatus === 'inprogress'}
        onMove={(from, to) => reorderItems(id, from, to)}
      />
    </CheckedGame>
  );
}

/**
 * Holds the two steps that end and restart a round. Both take the game from the caller, so they
 * work on the state that was last rendered.
 */
function useDragDropCheck(props: DragDropGameViewProps) {
  const { updateGameState } = useDragDropGameStore.getState();
  const submitGame = useGameSubmission(props);

  return {
    check: (game: DragDropGameState) => {
      // Worked out once, so that the store, the message and the submission all rest on the same
      // order. Any status other than 'win' counts as wrong.
      const gameResult = orderingResult(game);
      const isRight = gameResult.gameStatus === 'win';
      updateGameState(props.id, {
        gameStatus: gameResult.gameStatus,
        gameSubmitted: true,
        resultMessage: isRight ? 'Richtige Reihenfolge' : 'Falsche Reihenfolge',
      });
      submitGame({ gameResult, wasSolvedCorrectly: isRight });
    },
    // Shuffles the original items, not the order last tried, and goes back to 'inprogress', which
    // unlocks dragging and takes the marks away.
    retry: ({ originalOptionsItems }: DragDropGameState) =>
      updateGameState(props.id, {
        gameStatus: 'inprogress',
        optionsItems: shuffle(originalOptionsItems),
        resultMessage: '',
      }),
  };
}

type OrderingColumnProps = {
  items: readonly IndexedOption[];
  /**
   * False locks the list and shows the marks.
   */
  isInProgress: boolean;
  onMove: (from: number, to: number) => void;
};

/**
 * Item ids serve as both sort ids and React keys, so they have to be unique within a game. The
 * copy that follows the pointer is given only an id, which is why its label is looked up in the
 * items; the row itself stays in the list, dashed and faded.
 */
function OrderingColumn({ items, isInProgress, onMove }: OrderingColumnProps) {
  return (
    <SortableList
      ids={items.map(({ id }) => id)}
      disabled={!isInProgress}
      onMove={onMove}
      renderCopy={(dragged) => (
        <DraggableCard status="default" className="shadow-lift cursor-grabbing">
          {items.find(({ id }) => id === dragged)?.label}
        </DraggableCard>
      )}
    >
      <ol className="flex flex-col gap-2">
        {items.map((item, index) => (
          <SortableOrderingItem key={item.id} item={item} index={index} isInProgress={isInProgress} />
        ))}
      </ol>
    </SortableList>
  );
}

type SortableOrderingItemProps = { item: IndexedOption; index: number; isInProgress: boolean };

/**
 * Each item is judged by its own place. If A B C D is right and B A C D was laid, A has
 * originalIndex 0 but stands at 1 and B has 1 but stands at 0, so both are errors, while C and D
 * show success although the whole is wrong. During play all look alike.
 */
function SortableOrderingItem({ item, index, isInProgress }: SortableOrderingItemProps) {
  const { id, label, originalIndex } = item;
  return (
    <SortableItem id={id} label={label} className="group/row rounded-lg data-dragging:shadow-none">
      <SortableHandle asChild>
        <DraggableCard
          status={isInProgress ? 'default' : originalIndex === index ? 'success' : 'error'}
          data-index={index}
          className="group-data-dragging/row:border-dashed group-data-dragging/row:opacity-50"
        >
          <span className="min-w-0 flex-1">{label}</span>
        </DraggableCard>
      </SortableHandle>
    </SortableItem>
  );
}

/** An editor's slip takes the game away, not the text around it. */
function MisconfiguredGame({ id, fault, recentRulingCaseTest }: DragDropGameViewProps & { fault: string }) {
  // Reported from an effect tied to fault and id, so rendering again with the same values sends no
  // second report.
  useEffect(() => {
    reportError(new Error(`Drag and drop game is invalid: ${fault}`), {
      operation: 'dragDropGame.validate',
      contentId: id,
      contentType: 'DragNDropGame',
    });
  }, [fault, id]);

  // A plain GameCard, since there is no game state that could be checked, reset or solved.
  return (
    <GameCard title={TITLE} position={positionInRuling(recentRulingCaseTest)}>
      <p>
        Dieses Spiel ist falsch konfiguriert. Bitte kontaktiere den Support. Über das Feedbackformular oder
        eine E-Mail an{' '}
        <a href={`mailto:${SUPPORT_EMAIL}`} className="underline underline-offset-2">
          {SUPPORT_EMAIL}
        </a>
        .
      </p>
    </GameCard>
  );
}
