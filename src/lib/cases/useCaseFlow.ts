import { useQuery } from '@tanstack/react-query';
import { type CaseProgressState, type GameProgressInput, isGameDone } from '@veltrana/shared/cases/progress';
import type { Case, RecentRulingCase } from '@veltrana/shared/library/records';
import { useCallback, useMemo, useState } from 'react';

import { api, queryClient } from '@/lib/api';

import {
  type CaseFlowKind,
  defaultCaseStep,
  getCaseGames,
  getTextBlocks,
  isCaseStepReachable,
  isPlayable,
  revealBlocks,
} from './caseFlow';
import { useCaseProgressSource, useGamesProgress } from './CaseProgressSource';
import { casesQueries } from './queries';

export type CaseFlow = ReturnType<typeof useCaseFlow>;

/** Where somebody is in a case or ruling: which step, which games, and how much of the text. */
export function useCaseFlow(content: Case | RecentRulingCase, kind: CaseFlowKind) {
  const id = content.id ?? '';
  const isRuling = kind === 'recent-ruling-case';
  const progress = useProgressState(id, kind);
  const { progressState } = progress;
  const gamesQuery = useGamesProgress(
    isRuling
      ? { queryType: 'byRecentRulingCaseId', recentRulingCaseId: id }
      : { queryType: 'byCaseId', caseId: id },
  );
  const gamesProgress = gamesQuery.data ?? null;
  const isLoading = progress.isLoading || gamesQuery.isLoading;
  const steps = useStepSelection(id, kind, progressState);

  const games = useMemo(() => getCaseGames(content), [content]);
  const [passedGameIds, setPassedGameIds] = useState(findGamesOnTheirWay);
  if (progressState === 'not-started' && passedGameIds.length > 0) setPassedGameIds([]); // begun anew
  const [firstUnsolvedGame] = games
    .filter((game) => game.indexInFullTextTasksJson >= 0 && isPlayable(game))
    .filter(({ id }) => !passedGameIds.includes(id) && !isGameDone(gamesProgress ?? [], id))
    .sort((one, other) => one.indexInFullTextTasksJson - other.indexInFullTextTasksJson);
  const text = useMemo(
    () => revealBlocks(getTextBlocks(content), firstUnsolvedGame),
    [content, firstUnsolvedGame],
  );

  return {
    progressState,
    ...steps,
    games,
    gamesProgress,
    areAllGamesCompleted: firstUnsolvedGame === undefined,
    currentGameId: firstUnsolvedGame?.id,
    /** For a game that only shows its fault when it is played, and one whose result is still on its way. */
    passOverGame: useCallback((gameId: string) => setPassedGameIds((ids) => [...ids, gameId]), []),
    ...text,
    isShowingFullText: isRuling
      ? progressState === 'completing-tests' || progressState === 'completed'
      : progressState === 'completing-tests' && steps.caseStepIndex === 0,
    isLoading,
    isError: !isLoading && (progressState === undefined || gamesProgress === null),
    error: progress.error ?? gamesQuery.error ?? null,
  };
}

/** Whoever comes back to a case reads on behind a game whose result is still being sent. */
function findGamesOnTheirWay(): readonly string[] {
  const mutationKey = api.gamesProgress.setGameProgress.mutationKey();
  return queryClient
    .getMutationCache()
    .findAll({ mutationKey, status: 'pending' })
    .map(({ state }) => (state.variables as GameProgressInput).gameId);
}

type Progress = { progressState?: CaseProgressState; error: unknown; isLoading: boolean };

function useProgressState(id: string, kind: CaseFlowKind): Progress {
  const isRuling = kind === 'recent-ruling-case';
  const ofCase = useCaseProgressSource().useCaseProgress(isRuling ? null : id);
  const ofRuling = useQuery(casesQueries.rulingProgress(isRuling ? id : null));
  return isRuling
    ? { ...ofRuling, progressState: ofRuling.data?.progressState }
    : { ...ofCase, progressState: ofCase.caseProgress?.progressState };
}

/** A step that somebody chose holds until their progress changes: then the new state leads on. */
function useStepSelection(id: string, kind: CaseFlowKind, progressState: CaseProgressState | undefined) {
  const scope = [kind, id, progressState].join(':');
  const [selection, setSelection] = useState<{ scope: string; step: number | null }>({ scope, step: null });
  if (selection.scope !== scope) setSelection({ scope, step: null });
  const step = selection.scope === scope ? selection.step : null;

  /** A call that comes late, from before a change, finds another scope and does nothing. */
  const select = (chosen: number) =>
    setSelection((current) => (current.scope === scope ? { scope, step: chosen } : current));

  return {
    caseStepIndex: progressState && (step ?? defaultCaseStep(kind, progressState)),
    selectStep: (chosen: number) => {
      if (isCaseStepReachable(kind, progressState, chosen)) select(chosen);
    },
    /** Right after handing in, before the new progress has arrived. */
    showResults: () => {
      if (kind === 'case' && progressState) select(2);
    },
  };
}
