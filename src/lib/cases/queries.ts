import { skipToken } from '@tanstack/react-query';
import { type GamesProgressQuery, gamesProgressQuerySchema } from '@veltrana/shared/cases/progress';

import { api, CHANGES_ELSEWHERE } from '@/lib/api';
import { nextAttemptAfterFailure } from '@/lib/api/queryClient';

export const casesQueries = {
  case: (id: string) => api.caisy.app.getCaseById.queryOptions({ id }),
  /** The one that everybody may try, without an account. */
  introCase: () => api.caisy.app.getIntroCase.queryOptions(),

  /** Nothing is asked without an id. */
  progress: (caseId: string | null) =>
    api.casesProgress.getCaseProgress.queryOptions(
      caseId === null ? skipToken : { caseId },
      CHANGES_ELSEWHERE,
    ),
  submittedSolutions: (caseId: string) =>
    api.casesProgress.getAllSubmittedSolutions.queryOptions({ caseId }, CHANGES_ELSEWHERE),
  rulingProgress: (recentRulingCaseId: string | null) =>
    api.recentRulingCaseProgress.getProgress.queryOptions(
      recentRulingCaseId === null ? skipToken : { recentRulingCaseId },
      CHANGES_ELSEWHERE,
    ),
  /** The backend has no answer for what names no content. */
  gamesProgress: (query: GamesProgressQuery) =>
    api.gamesProgress.getGamesProgress.queryOptions(query, {
      enabled: gamesProgressQuerySchema.safeParse(query).success,
      ...CHANGES_ELSEWHERE,
    }),
  /** The proofreader's assessments of all versions, newest first. */
  proofreadings: (caseId: string) =>
    api.llmFeedback.getAllFeedbacks.queryOptions({ caseId }, CHANGES_ELSEWHERE),
  /** Asked again for as long as the proofreader reads. Nothing is asked without an id. */
  proofreadingStatus: (feedbackId: string | undefined) =>
    api.llmFeedback.getLlmFeedbackProcessingStatus.queryOptions(feedbackId ? { feedbackId } : skipToken, {
      refetchInterval: (query) =>
        query.state.data?.status === 'processing'
          ? LLM_FEEDBACK_POLL_INTERVAL_MS
          : nextAttemptAfterFailure(query),
    }),
};

const LLM_FEEDBACK_POLL_INTERVAL_MS = 5000;
