/*
 * Plays a categorisation game whose state lives in a store under the game's id. After rendering,
 * the component asks the store for that state and shows nothing until the entry exists. Moves,
 * resets and solving go to the store as actions, and the changed entry renders the view again.
 */
import { Spinner } from '@veltrana/design-system/spinner';
import type { DragNDropGameV2 } from '@veltrana/shared/cases/games';
import { useLayoutEffect } from 'react';

import { categorisationResult } from '@/lib/cases/dragDropGameV2';
import { useDragDropGameV2Store } from '@/stores/dragDropGameV2.store';

import { CategorisationColumns } from './categorisation/CategorisationColumns';
import { CheckedGame } from './kit/CheckedGame';
import type { GameViewProps } from './kit/gameContext';
import { useGameSubmission } from './kit/useGameSubmission';

type DragDropGameV2ViewProps = GameViewProps & Omit<DragNDropGameV2, '__typename'>;

/** Put each option into its category, and leave what belongs nowhere. */
export function DragDropGameV2View(props: DragDropGameV2ViewProps) {
  const { caseId, categories, id, wrongOptions } = props;
  const game = useDragDropGameV2Store(({ games }) => games[id]);
  // Read without subscribing, for the actions only; the line above is what listens for changes,
  // and only to this game.
  const store = useDragDropGameV2Store.getState();
  const submitGame = useGameSubmission(props);
  // Without a dependency list this runs after every render, so getGameState has to bear repeated
  // calls for the same id.
  useLayoutEffect(() => void store.getGameState(caseId, { categories, wrongOptions }, id));
  if (!game) return null;

  // The result is taken before validateGameAnswers runs.
  function submit() {
    if (!game) return;
    const gameResult = categorisationResult(game); // as it was placed, without marks
    submitGame({ gameResult, wasSolvedCorrectly: store.validateGameAnswers(id) });
  }

  // Options not yet placed remain in optionsItems: 8 in all with 5 left makes 3 placed. One is
  // enough to submit, as some options may belong nowhere.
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
        <CategorisationColumns
          game={game}
          onMove={(optionId, { id: toId, type }) => store.moveItem(id, optionId, type, toId)}
        />
      )}
    </CheckedGame>
  );
}
