/*
 * Frames a game that is checked on the spot: the playing field in a card, the controls in its
 * footer and, once checked, the result with the editors' note. The parent owns the game state and
 * changes it in onSubmit and onReset. Those are wrapped here so that the focus follows, to the
 * banner after checking and back to the field after a reset.
 */
import { runWhenBottomBarReleased } from '@veltrana/design-system/bottom-bar-hold';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { type ReactNode, useRef } from 'react';
import { flushSync } from 'react-dom';

import type { GameState } from '@/lib/cases/gameState';

import { GameCard, GameCheckControls, GameResultBanner, positionInRuling } from './GameCard';
import type { RecentRulingGameContext } from './gameContext';
import type { GameResultLook } from './gameResultLooks';
import { GameHelpNote } from './GameRichText';

type CheckedGameProps = {
  title: string;
  question?: string | null;
  helpNote?: ContentRichText | null;
  recentRulingCaseTest?: RecentRulingGameContext;
  game: GameState;
  /**
   * Reaches the footer controls untouched through the rest props, as onAutoSolve does.
   */
  canSubmit: boolean;
  onSubmit: () => void;
  onReset: () => void;
  onAutoSolve: () => void;
  /** By default right or wrong, as the game was won or lost. */
  result?: GameResultLook;
  resultDetails?: ReactNode;
  /** What is played with. */
  children: ReactNode;
};

/** A game that is answered, then checked, then perhaps begun anew. The focus goes along. */
export function CheckedGame({
  title,
  question,
  helpNote,
  recentRulingCaseTest,
  game: { gameStatus, resultMessage },
  onSubmit,
  onReset,
  result = gameStatus === 'win' ? 'right' : 'wrong',
  resultDetails,
  children,
  ...controls
}: CheckedGameProps) {
  const field = useRef<HTMLDivElement>(null);
  const banner = useRef<HTMLDivElement>(null);
  // The default result is 'wrong' during play too, which does not show because the banner is left
  // out until the game is over.
  const isInProgress = gameStatus === 'inprogress';

  function submit() {
    // The banner is mounted by this very change. Without flushing, its ref would still be null on
    // the next line.
    flushSync(onSubmit);
    banner.current?.focus({ preventScroll: true }); // which would move also what is in sight
    runWhenBottomBarReleased(() => bringIntoSight(banner.current));
  }

  function reset() {
    // Flushed for the same reason: the field is to be focused in its fresh state, after the
    // pressed button has gone.
    flushSync(onReset);
    field.current?.focus({ preventScroll: true });
  }

  return (
    <GameCard
      title={title}
      question={question}
      position={positionInRuling(recentRulingCaseTest)}
      footer={
        <GameCheckControls isInProgress={isInProgress} onSubmit={submit} onReset={reset} {...controls} />
      }
    >
      <div
        ref={field}
        role="group"
        aria-label={question || title}
        tabIndex={-1}
        className="flex flex-col gap-4 outline-none"
      >
        {children}
      </div>
      {!isInProgress && (
        <>
          <GameResultBanner ref={banner} result={result} message={resultMessage}>
            {resultDetails}
          </GameResultBanner>
          <GameHelpNote data={helpNote} />
        </>
      )}
    </GameCard>
  );
}
