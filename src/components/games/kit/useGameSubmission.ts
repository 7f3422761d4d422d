import type { GameResult } from '@veltrana/shared/cases/gameResults';

import { useSetGameProgress } from '@/lib/cases/CaseProgressSource';
import { sendUntilStored } from '@/lib/cases/insistOnProgress';
import { useSetRecentRulingCaseProgress } from '@/lib/cases/mutations';
import { withPlainBlanks } from '@/lib/content/statuteReferences';
import {
  useInsertLearningPathUnitCompletion,
  useInsertLearningPathUnitProgress,
} from '@/lib/learning-paths/mutations';

import type { GameViewProps } from './gameContext';

/**
 * What follows when a game is checked: its result is stored, and the unit test or ruling around it moves on, whether the
 * answer was right or not. Nothing waits for anything else.
 */
export function useGameSubmission({
  id,
  learningPathUnitTest,
  recentRulingCaseTest,
  onChecked,
}: Pick<GameViewProps, 'id' | 'learningPathUnitTest' | 'onChecked' | 'recentRulingCaseTest'>) {
  const setGameProgress = useSetGameProgress(sendUntilStored);
  const completeUnit = useInsertLearningPathUnitCompletion(sendUntilStored);
  const advanceUnit = useInsertLearningPathUnitProgress(sendUntilStored);
  const setRulingProgress = useSetRecentRulingCaseProgress(sendUntilStored);

  /** Without a result for a game whose results the backend stores by itself. */
  return function submitGame(checked?: { gameResult: GameResult; wasSolvedCorrectly: boolean }) {
    onChecked?.();
    learningPathUnitTest?.onGameSubmitted();
    if (checked)
      setGameProgress.mutate({ ...withPlainBlanks(checked), gameId: id, progressState: 'completed' });

    if (learningPathUnitTest) {
      const { currentLearningPathId, currentLearningPathUnitTestId } = learningPathUnitTest;
      const write = isLastGame(learningPathUnitTest) ? completeUnit : advanceUnit;
      write.mutate({
        learningPathId: currentLearningPathId,
        learningPathUnitTestId: currentLearningPathUnitTestId,
      });
    }
    if (recentRulingCaseTest && isLastGame(recentRulingCaseTest)) {
      const { recentRulingCaseId } = recentRulingCaseTest;
      setRulingProgress.mutate({ recentRulingCaseId, progressState: 'completed' });
    }
  };
}

function isLastGame({ position, totalGamesCount }: { position: number; totalGamesCount: number }) {
  return position + 1 === totalGamesCount;
}
