import { skipToken } from '@tanstack/react-query';
import {
  type GamesProgressEntry,
  type GamesProgressQuery,
  gamesProgressQuerySchema,
} from '@veltrana/shared/cases/progress';

import { api, CHANGES_ELSEWHERE, queryClient } from '@/lib/api';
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

/** For a case or ruling that begins anew: nothing of what was done in it shows until that is read again. */
export function showBegunAnew(id: string) {
  const notStarted = { progressState: 'not-started' } as const;
  const unplayed = (games?: GamesProgressEntry[]) => games?.map((game) => ({ ...game, results: [] }));
  const { gamesProgress, progress, rulingProgress, submittedSolutions } = casesQueries;
  const ofCase = gamesProgress({ queryType: 'byCaseId', caseId: id });
  const ofRuling = gamesProgress({ queryType: 'byRecentRulingCaseId', recentRulingCaseId: id });
  for (const { queryKey } of [ofCase, ofRuling]) queryClient.setQueryData(queryKey, unplayed);
  queryClient.setQueryData(submittedSolutions(id).queryKey, (solutions) => solutions && []);
  queryClient.setQueryData(progress(id).queryKey, (known) => known && { ...known, ...notStarted });
  queryClient.setQueryData(rulingProgress(id).queryKey, (known) => known && { ...known, ...notStarted });
}
