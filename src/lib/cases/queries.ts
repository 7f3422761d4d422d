import { skipToken } from '@tanstack/react-query';
import { type GamesProgressQuery, gamesProgressQuerySchema } from '@veltrana/shared/cases/progress';

import { api } from '@/lib/api';

export const casesQueries = {
  /** Nothing is asked without an id. */
  progress: (caseId: string | null) =>
    api.casesProgress.getCaseProgress.queryOptions(caseId === null ? skipToken : { caseId }),
  submittedSolutions: (caseId: string) => api.casesProgress.getAllSubmittedSolutions.queryOptions({ caseId }),
  rulingProgress: (recentRulingCaseId: string | null) =>
    api.recentRulingCaseProgress.getProgress.queryOptions(
      recentRulingCaseId === null ? skipToken : { recentRulingCaseId },
    ),
  /** The backend has no answer for what names no content. */
  gamesProgress: (query: GamesProgressQuery) =>
    api.gamesProgress.getGamesProgress.queryOptions(query, {
      enabled: gamesProgressQuerySchema.safeParse(query).success,
    }),
};
