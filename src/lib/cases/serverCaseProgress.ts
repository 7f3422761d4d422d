import { useQuery } from '@tanstack/react-query';

import { trackContentEventWithKnownTier } from '@/lib/analytics/productAnalytics';
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

import type { CaseProgressSource } from './progressHooks';
import { casesQueries, showBegunAnew } from './queries';
import { resetCaseGames } from './resetCaseGames';

const { casesProgress, gamesProgress } = api;

/** Progress as the platform keeps it. */
export const serverCaseProgressSource: CaseProgressSource = {
  useCaseProgress(caseId) {
    const { data: caseProgress, error, isLoading } = useQuery(casesQueries.progress(caseId));
    return { caseProgress, error, isLoading };
  },
  useGamesProgress: (query, options) => useQuery({ ...casesQueries.gamesProgress(query), ...options }),
  useSubmittedCaseSolutions(caseId) {
    const { data, error, isLoading } = useQuery(casesQueries.submittedSolutions(caseId));
    return { submittedCaseSolutions: data, error, isLoading };
  },

  useSetCaseProgress: createMutation(casesProgress.setProgressState, {
    toast: { mode: 'silent' },
    onSuccess(_, progress) {
      const { caseId, progressState } = progress;
      queryClient.setQueryData(casesProgress.getCaseProgress.queryKey({ caseId }), progress);
      if (progressState === 'completing-tests')
        trackContentEventWithKnownTier('learning_action_started', 'case', caseId);
      if (progressState === 'completed')
        trackContentEventWithKnownTier('learning_action_completed', 'case', caseId);
    },
  }),
  useSetGameProgress: createMutation(gamesProgress.setGameProgress, {
    toast: { mode: 'silent' },
    invalidateQueries: [gamesProgress.getGamesProgress.queryKey()],
  }),
  useResetCaseProgress: createMutation(casesProgress.resetProgress, {
    toast: { mode: 'silent' },
    onSuccess(caseId) {
      resetCaseGames(caseId);
      showBegunAnew(caseId);
    },
    invalidateQueries: [
      gamesProgress.getGamesProgress.queryKey(),
      casesProgress.getCaseProgress.queryKey(),
      casesProgress.getCasesProgress.queryKey(),
      casesProgress.getAllSubmittedSolutions.queryKey(),
      api.gutachtenstil.listEvaluations.queryKey(),
      api.llmFeedback.getAllFeedbacks.queryKey(),
      api.learningPath.getAllLearningPathsProgressForOverview.queryKey(),
    ],
  }),
};
