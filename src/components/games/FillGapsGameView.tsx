/*
 * Shows a text with gaps and judges what is typed into them, all gaps together. The state of the
 * game lives in a store under the game's id. The view reads it from there, derives marks and
 * solutions anew at each render, and hands CheckedGame the actions for checking, resetting and
 * solving. A check lets the store judge first, then writes the outcome back, and passes the result
 * on last.
 */
import type { RichTextNodeProps } from '@veltrana/caisy-rich-text-renderer';
import type { FillInGapsGame } from '@veltrana/shared/cases/games';
import { memo, useLayoutEffect } from 'react';

import { allMarks, allSolutions, areAllGapsFilled, fillGapsResult } from '@/lib/cases/fillGapsGame';
import { useFillGapsGameStore } from '@/stores/fillGapsGame.store';

import { GapGameContext, RichtextOverwrite } from './gaps/GapParagraph';
import { GapSolutionList } from './gaps/GapSolutionList';
import { CheckedGame } from './kit/CheckedGame';
import type { GameViewProps } from './kit/gameContext';
import { GameLegend } from './kit/GameMarks';
import { GameRichText } from './kit/GameRichText';
import { useGameSubmission } from './kit/useGameSubmission';

type FillGapsGameViewProps = GameViewProps & Omit<FillInGapsGame, '__typename'>;

/** Fill the gaps of a text. */
export function FillGapsGameView(props: FillGapsGameViewProps) {
  const { caseId, fillGameParagraph, id } = props;
  const game = useFillGapsGameStore(({ games }) => games[id]);
  const store = useFillGapsGameStore.getState();
  const submitGame = useGameSubmission(props);
  // Has no dependency list, so it runs after each render, and a game whose state was dropped from
  // the store is set up again. Being a hook, it has to stand before the early return.
  useLayoutEffect(() => store.initializeNewGameState(caseId, id));
  if (!game) return null;

  const isInProgress = game.gameStatus === 'inprogress';
  // With two of three gaps marked correct, the details read "2 von 3 Lücken richtig" and a game
  // that was not won counts as partly right. With none it is wrong.
  const rightCount = allMarks(game).filter((mark) => mark === 'correct').length;
  const solutions = allSolutions(game);

  function submit() {
    if (!game) return;
    const isRight = store.checkAnswers(id);
    store.updateGameState({
      caseId,
      id,
      update: {
        gameStatus: isRight ? 'win' : 'lose',
        gameSubmitted: true,
        resultMessage: isRight
          ? 'Sehr gut! Du hast die Frage richtig beantwortet.'
          : 'Deine Antwort war leider nicht korrekt.',
      },
    });
    // `game` is still the state of the last render, from before the check, so the verdict has to
    // go along separately.
    submitGame({ gameResult: fillGapsResult(game, isRight), wasSolvedCorrectly: isRight });
  }

  return (
    <CheckedGame
      {...props}
      title="Lückentext"
      game={game}
      canSubmit={areAllGapsFilled(game)}
      onSubmit={submit}
      onReset={() =>
        store.updateGameState({
          caseId,
          id,
          update: { answerResult: [], gameStatus: 'inprogress', resultMessage: '', userAnswers: [] },
        })
      }
      onAutoSolve={() => store.autoSolveGame(id)}
      result={game.gameStatus === 'win' ? 'right' : rightCount > 0 ? 'partly' : 'wrong'}
      resultDetails={`${rightCount} von ${solutions.length} Lücken richtig`}
    >
      <GapText gameId={id} text={fillGameParagraph} />
      {!isInProgress && (
        <>
          <GameLegend look="icon" items={LEGEND} />
          <GapSolutionList solutions={solutions} />
        </>
      )}
    </CheckedGame>
  );
}

type GapTextProps = { gameId: string; text: FillInGapsGame['fillGameParagraph'] };

/** What is typed into one gap redraws neither the text nor the other gaps. */
const GapText = memo(function GapText({ gameId, text }: GapTextProps) {
  // The rich text renderer hands a paragraph only its node and path. The gaps learn from the
  // context which game they belong to.
  return (
    <GapGameContext value={gameId}>
      <GameRichText
        data={text}
        overwrites={GAP_RENDERERS}
        className="rounded-lg border px-4 py-3 leading-loose"
      />
    </GapGameContext>
  );
});

const GAP_RENDERERS = {
  paragraph: ({ node, path }: RichTextNodeProps) => <RichtextOverwrite node={node} path={path} />,
};

const LEGEND = [
  { label: 'Richtige Antwort', status: 'success' },
  { label: 'Falsche Antwort', status: 'error' },
] as const;
