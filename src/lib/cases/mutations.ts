import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

import { showBegunAnew } from './queries';
import { resetCaseGames } from './resetCaseGames';

const rulingProgress = api.recentRulingCaseProgress;
export const useSetRecentRulingCaseProgress = createMutation(rulingProgress.setProgressState, {
  toast: { mode: 'silent' },
  onSuccess: (_, progress) =>
    void queryClient.setQueryData(
      rulingProgress.getProgress.queryKey({ recentRulingCaseId: progress.recentRulingCaseId }),
      progress,
    ),
});

/** The ruling begins anew, without its games' answers. */
export const useResetRulingProgress = createMutation(api.recentRulingCaseProgress.resetProgress, {
  toast: { mode: 'error-only' },
  onSuccess(recentRulingCaseId) {
    resetCaseGames(recentRulingCaseId);
    showBegunAnew(recentRulingCaseId);
  },
  invalidateQueries: [
    api.gamesProgress.getGamesProgress.queryKey(),
    api.gutachtenstil.listEvaluations.queryKey(),
    api.recentRulingCaseProgress.pathKey(),
    api.learningPath.getAllLearningPathsProgressForOverview.queryKey(),
  ],
});

/** Stores one more version of somebody's own solution. */
export const useSubmitCaseSolution = createMutation(api.casesProgress.submitSolution, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Einreichen der Lösung' },
  invalidateQueries: [api.casesProgress.getAllSubmittedSolutions.queryKey()],
});

/** Asks the proofreader to read a version. */
export const useStartLlmFeedback = createMutation(api.llmFeedback.startLlmFeedback, {
  toast: { mode: 'error-only' },
  invalidateQueries: [
    api.llmFeedback.getAllFeedbacks.queryKey(),
    api.llmFeedback.getLlmFeedbackProcessingStatus.queryKey(),
  ],
});

export const useRateLlmFeedback = createMutation(api.llmFeedback.rateLlmFeedback, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Bewerten des Feedbacks' },
  invalidateQueries: [],
});
