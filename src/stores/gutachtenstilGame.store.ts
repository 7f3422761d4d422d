import { type GutachtenstilGameState, type SectionFilter, UNANSWERED } from '@/lib/cases/gutachtenstilGame';
import { onResetCaseGames } from '@/lib/cases/resetCaseGames';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { createGameStore } from './gameStore';

export const useGutachtenstilGameStore = createGameStore(
  'gutachtenstilGame',
  ({ caseId }: GutachtenstilGameState): GutachtenstilGameState => ({ ...UNANSWERED, caseId }),
  (games) => {
    /** A game is whole from the first write on. */
    function write(caseId: string, gameId: string, patch: Partial<GutachtenstilGameState>) {
      games.put(gameId, { ...UNANSWERED, ...games.find(gameId), ...patch, caseId });
    }

    return {
      setDraft: (caseId: string, gameId: string, draft: string) => write(caseId, gameId, { draft }),
      startPending: (caseId: string, gameId: string, evaluationId: string) =>
        write(caseId, gameId, { view: 'pending', activeEvaluationId: evaluationId, activeSegmentId: null }),
      /** Only for whoever still waits for it. Answers whether they did. */
      showFeedback: (caseId: string, gameId: string, evaluationId: string) => {
        const game = games.find(gameId);
        if (game && (game.view !== 'pending' || game.activeEvaluationId !== evaluationId)) return false;
        write(caseId, gameId, {
          view: 'feedback',
          activeEvaluationId: evaluationId,
          activeSegmentId: null,
          filter: 'alle',
        });
        return true;
      },
      /** Answers whether it is the first time for this evaluation. */
      recordProgress: (caseId: string, gameId: string, evaluationId: string) => {
        if (games.find(gameId)?.progressRecordedFor === evaluationId) return false;
        write(caseId, gameId, { progressRecordedFor: evaluationId });
        return true;
      },
      selectSegment: (caseId: string, gameId: string, evaluationId: string, activeSegmentId: string | null) =>
        write(caseId, gameId, { view: 'feedback', activeEvaluationId: evaluationId, activeSegmentId }),
      setFilter: (caseId: string, gameId: string, evaluationId: string, filter: SectionFilter) =>
        write(caseId, gameId, {
          view: 'feedback',
          activeEvaluationId: evaluationId,
          activeSegmentId: null,
          filter,
        }),
      editAgain: (caseId: string, gameId: string, draft: string, evaluatedAnswer: string | null) =>
        write(caseId, gameId, { ...UNANSWERED, draft, evaluatedAnswer }),
      reset: (caseId: string, gameId: string) => write(caseId, gameId, UNANSWERED),
    };
  },
);

/** Where an answer waits that was typed and never evaluated. */
export const answerPlace = (gameId: string) => `opinion:${gameId}`;

onResetCaseGames((caseId) => {
  for (const [gameId, game] of Object.entries(useGutachtenstilGameStore.getState().games))
    if (game.caseId === caseId) unsavedTexts.drop(answerPlace(gameId));
});

/** For those who ask the question anew from outside the game. */
export function resetGutachtenstilGame(caseId: string, gameId: string) {
  unsavedTexts.drop(answerPlace(gameId));
  useGutachtenstilGameStore.getState().reset(caseId, gameId);
}
