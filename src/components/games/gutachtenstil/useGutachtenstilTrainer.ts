import { isGameDone } from '@veltrana/shared/cases/progress';
import { useEffect, useState } from 'react';

import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { useGamesProgress } from '@/lib/cases/CaseProgressSource';
import {
  alreadyProcessingEvaluationId,
  exerciseInvalidMessage,
  useGutachtenstilEvaluation,
  useGutachtenstilEvaluations,
  useStartGutachtenstilEvaluation,
} from '@/lib/cases/gutachtenstilEvaluations';
import { type GutachtenstilGameState, initialGutachtenstilGameState } from '@/lib/cases/gutachtenstilGame';
import { useGutachtenstilGameStore } from '@/stores/gutachtenstilGame.store';

import type { GameViewProps } from '../kit/gameContext';
import { useGameSubmission } from '../kit/useGameSubmission';

export type Trainer = ReturnType<typeof useGutachtenstilTrainer>;
type EvaluationQuery = ReturnType<typeof useGutachtenstilEvaluation>;

/** Where somebody is with an expert opinion: what is stored, what runs, and how to have an answer evaluated. */
export function useGutachtenstilTrainer(props: GameViewProps) {
  const { caseId, contentPieceType = 'case', id: gameId } = props;
  const evaluations = useGutachtenstilEvaluations(gameId);
  const progress = useGamesProgress({ queryType: 'byGameIds', gamesIds: [gameId] });
  const store = useGutachtenstilGameStore.getState();
  const stored = useGutachtenstilGameStore(({ games }) => games[gameId]);
  const isLoaded = stored !== undefined || (evaluations.data !== undefined && progress.data !== undefined);
  const game =
    stored ??
    initialGutachtenstilGameState(caseId, evaluations.data ?? [], isGameDone(progress.data ?? [], gameId));

  const activeId = isLoaded && game.view !== 'answer' ? game.activeEvaluationId : null;
  const evaluation = useGutachtenstilEvaluation(activeId);
  const [invalidMessage, setInvalidMessage] = useState<ReturnType<typeof exerciseInvalidMessage>>();
  const { isPending: isStarting, mutate } = useStartGutachtenstilEvaluation();
  useArrival(props, game, evaluation.data);

  function start(answer: string) {
    const input = { answer: answer.trim(), contentPieceId: caseId, contentPieceType, gameId };
    setInvalidMessage(undefined);
    mutate(input, {
      onSuccess: ({ evaluationId }) => store.startPending(caseId, gameId, evaluationId),
      onError(error) {
        const runningId = alreadyProcessingEvaluationId(error);
        if (runningId) {
          store.startPending(caseId, gameId, runningId);
          void invalidateQueries.invalidateGutachtenstilEvaluation({ evaluationId: runningId });
        }
        const invalid = exerciseInvalidMessage(error);
        setInvalidMessage(invalid);
        if (invalid) props.onUnplayable?.();
      },
    });
  }

  return {
    game,
    /** What is being written, or what is evaluated. */
    answer: (game.view === 'answer' ? undefined : evaluation.data?.answer) ?? game.draft,
    evaluation,
    invalidMessage,
    isStarting,
    start,
    setDraft: (draft: string) => store.setDraft(caseId, gameId, draft),
    editAgain: (draft: string, evaluatedAnswer: string | null) =>
      store.editAgain(caseId, gameId, draft, evaluatedAnswer),
    reset: () => store.reset(caseId, gameId),
    situation: situationOf({
      evaluation,
      view: game.view,
      isInvalid: invalidMessage !== undefined,
      isLoaded,
      isMissing: !isLoaded && [evaluations, progress].some(({ data, isError }) => isError && !data),
    }),
    isReloading: evaluations.isFetching || progress.isFetching,
    reload: () => void Promise.all([evaluations.refetch(), progress.refetch()]),
  };
}

type Facts = {
  evaluation: Pick<EvaluationQuery, 'data' | 'isError'>;
  view: GutachtenstilGameState['view'];
  isInvalid: boolean;
  isLoaded: boolean;
  isMissing: boolean;
};

/** What the game shows. Its buttons follow from that. */
function situationOf({ evaluation, isInvalid, isLoaded, isMissing, view }: Facts) {
  const status = evaluation.data?.status;
  const isEvaluationMissing = evaluation.isError && status !== 'completed' && status !== 'failed';

  if (isMissing) return 'game-missing';
  if (!isLoaded) return 'game-loading';
  if (isInvalid && view !== 'feedback') return 'not-evaluable';
  switch (view) {
    case 'answer':
      return 'writing';
    case 'pending':
      if (status === 'failed') return 'failed';
      return isEvaluationMissing ? 'pending-missing' : 'waiting';
    case 'feedback':
      if (status === 'completed') return 'evaluated';
      return isEvaluationMissing ? 'evaluation-missing' : 'evaluation-loading';
  }
}

/** The feedback is there: the backend has stored the game's result, and what stands around the game moves on. */
function useArrival(props: GameViewProps, game: GutachtenstilGameState, evaluation: EvaluationQuery['data']) {
  const { caseId, id: gameId } = props;
  const submitGame = useGameSubmission(props);
  const arrived =
    game.view === 'pending' &&
    evaluation?.id === game.activeEvaluationId &&
    evaluation.status === 'completed' &&
    evaluation.feedback
      ? evaluation
      : undefined;

  useEffect(() => {
    if (!arrived) return;
    const { recordProgress, showFeedback } = useGutachtenstilGameStore.getState();
    if (!showFeedback(caseId, gameId, arrived.id)) return;
    void invalidateQueries.invalidateGamesProgress();
    const isAssessed = arrived.feedback?.status === 'feedback';
    if (isAssessed && recordProgress(caseId, gameId, arrived.id)) submitGame();
  });
}
