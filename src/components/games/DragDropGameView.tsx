import { SortableHandle, SortableItem, SortableList } from '@veltrana/design-system/sortable-list';
import type { DragNDropGame } from '@veltrana/shared/cases/games';
import { SUPPORT_EMAIL } from '@veltrana/shared/support';
import { useEffect, useLayoutEffect } from 'react';

import { indexOptions, orderingResult, validateDragDropGame } from '@/lib/cases/dragDropGame';
import { readGameOptions } from '@/lib/cases/gameOptions';
import { reportError } from '@/lib/logger';
import { useDragDropGameStore } from '@/stores/dragDropGame.store';
import { shuffle } from '@/utils/shuffle';

import { CheckedGame } from './CheckedGame';
import { DraggableCard } from './DraggableCard';
import { GameCard, positionInRuling } from './GameCard';
import type { GameViewProps } from './gameContext';
import { useGameSubmission } from './useGameSubmission';

const TITLE = 'Reihenfolge';

type DragDropGameViewProps = GameViewProps & Omit<DragNDropGame, '__typename'>;

/** Bring into order. */
export function DragDropGameView(props: DragDropGameViewProps) {
  const fault = validateDragDropGame(props);
  return fault ? <MisconfiguredGame {...props} fault={fault} /> : <OrderingGame {...props} />;
}

function OrderingGame(props: DragDropGameViewProps) {
  const { caseId, id } = props;
  const game = useDragDropGameStore(({ games }) => games[id]);
  const { autoSolveGame, getGameState, reorderItems, updateGameState } = useDragDropGameStore.getState();
  const submitGame = useGameSubmission(props);
  useLayoutEffect(() => {
    if (!game) getGameState(caseId, { options: indexOptions(readGameOptions(props.game)) }, id);
  });
  if (!game) return null;

  const isInProgress = game.gameStatus === 'inprogress';
  const items = game.optionsItems;

  function submit() {
    if (!game) return;
    const gameResult = orderingResult(game);
    const isRight = gameResult.gameStatus === 'win';
    updateGameState(id, {
      gameStatus: gameResult.gameStatus,
      gameSubmitted: true,
      resultMessage: isRight ? 'Richtige Reihenfolge' : 'Falsche Reihenfolge',
    });
    submitGame({ gameResult, wasSolvedCorrectly: isRight });
  }

  return (
    <CheckedGame
      {...props}
      title={TITLE}
      game={game}
      canSubmit={items.length > 0}
      onSubmit={submit}
      onReset={() =>
        updateGameState(id, {
          gameStatus: 'inprogress',
          optionsItems: shuffle(game.originalOptionsItems),
          resultMessage: '',
        })
      }
      onAutoSolve={() => autoSolveGame(id)}
    >
      <p className="text-muted-foreground text-sm">Bringe die Elemente in die richtige Reihenfolge</p>
      <SortableList
        ids={items.map((item) => item.id)}
        disabled={!isInProgress}
        onMove={(from, to) => reorderItems(id, from, to)}
        renderCopy={(dragged) => (
          <DraggableCard status="default" className="shadow-lift cursor-grabbing">
            {items.find((item) => item.id === dragged)?.label}
          </DraggableCard>
        )}
      >
        <ol className="flex flex-col gap-2">
          {items.map((item, index) => (
            <SortableItem
              key={item.id}
              id={item.id}
              label={item.label}
              className="group/row rounded-lg data-dragging:shadow-none"
            >
              <SortableHandle asChild>
                <DraggableCard
                  status={isInProgress ? 'default' : item.originalIndex === index ? 'success' : 'error'}
                  data-index={index}
                  className="group-data-dragging/row:border-dashed group-data-dragging/row:opacity-50"
                >
                  <span className="min-w-0 flex-1">{item.label}</span>
                </DraggableCard>
              </SortableHandle>
            </SortableItem>
          ))}
        </ol>
      </SortableList>
    </CheckedGame>
  );
}

/** An editor's slip takes the game away, not the text around it. */
function MisconfiguredGame({ id, fault, recentRulingCaseTest }: DragDropGameViewProps & { fault: string }) {
  useEffect(() => {
    reportError(new Error(`Drag and drop game is invalid: ${fault}`), {
      operation: 'dragDropGame.validate',
      contentId: id,
      contentType: 'DragNDropGame',
    });
  }, [fault, id]);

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
