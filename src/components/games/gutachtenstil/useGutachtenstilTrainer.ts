/*
 * Brings together what the server knows about a game, what the local store holds and what is being
 * typed, and reduces it to one situation for the body and the footer. Until the store has an
 * entry, the state is derived from past evaluations and progress; from then on the stored entry
 * wins. Starting an evaluation puts its id into the store as pending, and the evaluation query
 * then follows that id. When the completed feedback arrives, an effect turns the view to feedback
 * and reports the result.
 */
import { isGameDone } from '@veltrana/shared/cases/progress';
import { useEffect, useState } from 'react';

import { useUnsavedText } from '@/hooks/useUnsavedText';
import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { isMissing } from '@/lib/api/loadable';
import { useGamesProgress } from '@/lib/cases/CaseProgressSource';
import {
  alreadyProcessingEvaluationId,
  exerciseInvalidMessage,
  useGutachtenstilEvaluation,
  useGutachtenstilEvaluations,
  useStartGutachtenstilEvaluation,
} from '@/lib/cases/gutachtenstilEvaluations';
import {
  type GutachtenstilGameState,
  initialGutachtenstilGameState,
  UNANSWERED,
} from '@/lib/cases/gutachtenstilGame';
import { answerPlace, useGutachtenstilGameStore } from '@/stores/gutachtenstilGame.store';

import type { GameViewProps } from '../kit/gameContext';
import { useGameSubmission } from '../kit/useGameSubmission';

export type Trainer = ReturnType<typeof useGutachtenstilTrainer>;
type EvaluationQuery = ReturnType<typeof useGutachtenstilEvaluation>;

/** Where somebody is with an expert opinion: what is stored, what runs, and how to have an answer evaluated. */
export function useGutachtenstilTrainer(props: GameViewProps) {
  const { caseId, contentPieceType = 'case', id: gameId } = props;
  const evaluations = useGutachtenstilEvaluations(gameId);
  const progress = useGamesProgress({ queryType: 'byGameIds', gamesIds: [gameId] });
  // Read without subscribing, as it serves for calling actions; the selector below is what renders
  // anew when this game's entry changes.
  const store = useGutachtenstilGameStore.getState();
  const stored = useGutachtenstilGameStore(({ games }) => games[gameId]);
  // A stored entry is enough by itself. Without one both requests must have answered, since the
  // initial state is built from the two together.
  const isLoaded = stored !== undefined || (evaluations.data !== undefined && progress.data !== undefined);
  const begun =
    stored ??
    initialGutachtenstilGameState(caseId, evaluations.data ?? [], isGameDone(progress.data ?? [], gameId));
  // With null as id no evaluation is asked for, as while a first answer is being written.
  const evaluation = useGutachtenstilEvaluation(
    isLoaded && begun.view !== 'answer' ? begun.activeEvaluationId : null,
  );
  const written = useUnsavedText(answerPlace(gameId), evaluation.data?.answer ?? begun.draft, {
    isFollowing: !stored && begun.view === 'answer',
    isNothing: (answer) => answer.trim() === '',
  });
  // Whoever was improving an answer when the page was left goes on with it.
  const isImproving = !stored && begun.view === 'feedback' && written.isUnsaved;
  // The overlay is worked out at each render and is not written to the store here.
  const game = isImproving ? { ...begun, ...UNANSWERED } : begun;
  const [invalidMessage, setInvalidMessage] = useState<ReturnType<typeof exerciseInvalidMessage>>();
  const { isPending: isStarting, mutateAsync } = useStartGutachtenstilEvaluation();
  useArrival(props, game, evaluation.data);

  function start(answer: string) {
    // Goes out without surrounding blanks, while the text in the field stays as typed.
    const input = { answer: answer.trim(), contentPieceId: caseId, contentPieceType, gameId };
    setInvalidMessage(undefined);
    const send = () =>
      mutateAsync(input, {
        onSuccess: ({ evaluationId }) => store.startPending(caseId, gameId, evaluationId),
        // If an evaluation of this game is already running, the error carries its id. That one is
        // then taken up as pending, just as if it had been started here, and its data is marked
        // for fetching again.
        onError(error) {
          const runningId = alreadyProcessingEvaluationId(error);
          if (runningId) {
            store.startPending(caseId, gameId, runningId);
            void invalidateQueries.invalidateGutachtenstilEvaluation({ evaluationId: runningId });
          }
          const invalid = exerciseInvalidMessage(error);
          setInvalidMessage(invalid);
          // Other errors leave invalidMessage undefined, so the game stays playable.
          if (invalid) props.onUnplayable?.();
        },
      });
    // A failed evaluation is tried again with its own answer, beside which another one may be begun.
    void (answer === written.text ? written.save(send) : send().catch(() => undefined));
  }

  return {
    game,
    /** What is being written, or what is evaluated. */
    answer: (game.view === 'answer' ? undefined : evaluation.data?.answer) ?? written.text,
    hasUnsavedAnswer: written.isUnsaved && written.text.trim() !== '',
    evaluation,
    invalidMessage,
    isStarting,
    start,
    write: (answer: string) => {
      if (!stored) store.setDraft(caseId, gameId, ''); // what another window does changes nothing here any more
      written.write(answer);
    },
    editAgain: (draft: string, evaluatedAnswer: string | null) =>
      store.editAgain(caseId, gameId, draft, evaluatedAnswer),
    // The typed text and the game's state live in two places, and both have to be cleared.
    reset: () => {
      written.drop();
      store.reset(caseId, gameId);
    },
    situation: situationOf({
      evaluation,
      view: game.view,
      isInvalid: invalidMessage !== undefined,
      isLoaded,
      isMissing: !isLoaded && [evaluations, progress].some(isMissing),
    }),
    isReloading: evaluations.isFetching || progress.isFetching,
    // Either request may be the one that is missing, so both are fetched again.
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
  // An error counts only while no final status is known: if a completed evaluation fails to
  // refresh, its data still stands and stays in sight.
  const isEvaluationMissing = evaluation.isError && status !== 'completed' && status !== 'failed';

  // Asked before loading, because a missing game is also not loaded and would otherwise show as
  // loading.
  if (isMissing) return 'game-missing';
  if (!isLoaded) return 'game-loading';
  // Feedback that is already there stays visible even if the exercise has since been refused.
  if (isInvalid && view !== 'feedback') return 'not-evaluable';
  switch (view) {
    case 'answer':
      return 'writing';
    // A status of 'completed' still gives 'waiting' here, until useArrival has turned the view to
    // feedback.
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
  // The id is compared so that data of an earlier evaluation is not taken for the one being waited
  // for.
  const arrived =
    game.view === 'pending' &&
    evaluation?.id === game.activeEvaluationId &&
    evaluation.status === 'completed' &&
    evaluation.feedback
      ? evaluation
      : undefined;

  // Runs after each render, having no dependency list. Repeats are stopped by the view, which is
  // no longer 'pending' once feedback is shown, and by the result of showFeedback.
  useEffect(() => {
    if (!arrived) return;
    const { recordProgress, showFeedback } = useGutachtenstilGameStore.getState();
    if (!showFeedback(caseId, gameId, arrived.id)) return;
    void invalidateQueries.invalidateGamesProgress();
    const isAssessed = arrived.feedback?.status === 'feedback';
    // An answer that could not be assessed shows its feedback too, but records no progress and
    // submits nothing.
    if (isAssessed && recordProgress(caseId, gameId, arrived.id)) submitGame();
  });
}
