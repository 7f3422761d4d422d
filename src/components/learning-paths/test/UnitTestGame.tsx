/*
 * Shows one question of a unit test and makes sure that it can be passed, even when it fails. One
 * submit function, bound to the game and its context, goes two ways: to the game as onUnplayable,
 * and through a React context to the fallback of the error boundary. The fallback either tries
 * again or submits and moves on.
 */
import { Button } from '@veltrana/design-system/button';
import type { GameEntry } from '@veltrana/shared/cases/games';
import { createContext, use } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import type { ErrorFallbackProps } from '@/components/errors/WidgetErrorFallback';
import { Game, GAME_VIEWS } from '@/components/games/EmbeddedGame';
import type { LearningPathGameContext } from '@/components/games/kit/gameContext';
import { useGameSubmission } from '@/components/games/kit/useGameSubmission';
import { Notice } from '@/components/page/Notice';
import { useUnitTestOverlayStore } from '@/stores/unitTestOverlay.store';

type UnitTestGameProps = { game: GameEntry; context: LearningPathGameContext };

/** The game of the question that is shown. It records by itself how it was played. */
export function UnitTestGame({ game, context }: UnitTestGameProps) {
  // The hook stands before the early return because hooks have to run in the same order on each
  // render.
  const submitGame = useGameSubmission({ id: game.id, learningPathUnitTest: context });
  if (!(game.__typename in GAME_VIEWS) || !game.id) return null;
  // The key gives each game id a fresh component, so nothing typed into one question shows up in
  // the next.
  return (
    <SubmitGameContext value={submitGame}>
      <ErrorBoundary name="game" resetKey={game.id} fallback={FailedGame}>
        <Game
          key={game.id}
          game={game}
          caseId={context.currentLearningPathUnitTestId}
          contentPieceType="case"
          learningPathUnitTest={context}
          onUnplayable={submitGame} // what can't be evaluated must not hold up the test
        />
      </ErrorBoundary>
    </SubmitGameContext>
  );
}

/**
 * The boundary renders the fallback with its own props, so the submit function has to reach it by
 * context.
 */
const SubmitGameContext = createContext(() => {});

/** A question that can't be shown must not keep anybody from finishing the lesson. */
function FailedGame({ reset }: ErrorFallbackProps) {
  const submitGame = use(SubmitGameContext);

  // The submission belongs to the question on show, so it is sent before the store moves to the
  // next one.
  function skip() {
    submitGame();
    useUnitTestOverlayStore.getState().goToNext();
  }
  return (
    <Notice
      variant="scarlet"
      title="Diese Frage kann gerade nicht angezeigt werden"
      actions={
        <div className="flex flex-wrap gap-2">
          <Button type="button" variant="secondary" size="sm" onClick={reset}>
            Erneut versuchen
          </Button>
          <Button type="button" variant="subtle" size="sm" onClick={skip}>
            Frage überspringen
          </Button>
        </div>
      }
    >
      Versuche es noch einmal, oder geh ohne sie weiter.
    </Notice>
  );
}
