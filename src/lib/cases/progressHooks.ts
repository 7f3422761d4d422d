import type { UseQueryResult } from '@tanstack/react-query';
import type {
  CaseProgressEntry,
  GameProgressInput,
  GamesProgressEntry,
  GamesProgressQuery,
  SubmittedCaseSolution,
} from '@veltrana/shared/cases/progress';

import type { createMutation } from '@/lib/api/createMutation';

/** The hooks by which case screens, the case flow and the games read and write progress. */
export type CaseProgressSource = {
  useCaseProgress: (caseId: string | null) => Loading & { caseProgress?: CaseProgressEntry };
  useGamesProgress: (query: GamesProgressQuery, options?: GamesProgressOptions) => GamesProgressResult;
  /** Newest first. */
  useSubmittedCaseSolutions: (
    caseId: string,
  ) => Loading & { submittedCaseSolutions?: SubmittedCaseSolution[] };
  useSetCaseProgress: MutationHook<CaseProgressEntry, void>;
  useSetGameProgress: MutationHook<GameProgressInput, void>;
  /** Answers the id of the case. */
  useResetCaseProgress: MutationHook<Pick<CaseProgressEntry, 'caseId'>, string>;
};

type Loading = { error: unknown; isLoading: boolean };
type GamesProgressOptions = {
  enabled?: boolean;
  refetchOnMount?: boolean | 'always';
  staleTime?: number;
};
type GamesProgressResult = Pick<
  UseQueryResult<GamesProgressEntry[], unknown>,
  'data' | 'error' | 'isError' | 'isFetching' | 'isLoading' | 'isPending' | 'refetch'
>;
type MutationHook<Input, Result> = ReturnType<typeof createMutation<Input, Result>>;
