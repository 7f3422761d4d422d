/*
 * Connects the evaluation and rating requests to React Query. Starting an evaluation invalidates
 * the cached lists, and rating one invalidates the cached ratings, so both show the change. A
 * single evaluation is polled by its id while it is processed. The two error readers at the end
 * recognise refusals that the game explains itself, and the start mutation uses them to choose its
 * toast.
 */
import { skipToken, useQuery } from '@tanstack/react-query';

import { api, CHANGES_ELSEWHERE } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { nextAttemptAfterFailure } from '@/lib/api/queryClient';
import { getErrorContent, hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';

const { getEvaluation, listEvaluations, listRatings, rateEvaluation, startEvaluation } = api.gutachtenstil;

const EVALUATION_POLL_INTERVAL_MS = 3000;

/** Asks again until the evaluation is there. */
export function useGutachtenstilEvaluation(evaluationId: string | null) {
  // Without an id there is nothing to ask for, and skipToken keeps the query from running.
  return useQuery(
    getEvaluation.queryOptions(evaluationId ? { evaluationId } : skipToken, {
      // While the status is "processing" the next request follows after three seconds. Before the
      // first data, and with any other status, nextAttemptAfterFailure decides.
      refetchInterval: (query) =>
        query.state.data?.status === 'processing'
          ? EVALUATION_POLL_INTERVAL_MS
          : nextAttemptAfterFailure(query),
    }),
  );
}

/** Newest first. */
export function useGutachtenstilEvaluations(gameId: string) {
  return useQuery(listEvaluations.queryOptions({ gameId }, CHANGES_ELSEWHERE));
}

export function useGutachtenstilRatings(evaluationId: string | null) {
  return useQuery(listRatings.queryOptions(evaluationId ? { evaluationId } : skipToken));
}

/**
 * A recognised refusal gives null for the toast, any other error undefined. The list's key is
 * taken without a gameId, so the invalidation is not tied to one game.
 */
export const useStartGutachtenstilEvaluation = createMutation(startEvaluation, {
  toast: { mode: 'error-only', errorTitle: 'Auswertung konnte nicht gestartet werden' },
  // The game itself says what these two mean.
  errorToast: (error) =>
    alreadyProcessingEvaluationId(error) || exerciseInvalidMessage(error) ? null : undefined,
  invalidateQueries: [listEvaluations.queryKey()],
});

export const useRateGutachtenstilEvaluation = createMutation(rateEvaluation, {
  toast: { mode: 'error-only', errorTitle: 'Bewertung konnte nicht gespeichert werden' },
  invalidateQueries: [listRatings.queryKey()],
});

/** The evaluation of the same game that still runs, perhaps in another window. */
export function alreadyProcessingEvaluationId(error: unknown) {
  if (!hasClientErrorIdentifier(error, 'gutachtenstil-evaluation-already-processing')) return;
  // The payload is unchecked, so anything but a string gives undefined, and errorToast then
  // doesn't count the error as this refusal.
  const { data } = error as { data?: { evaluationId?: unknown } };
  return typeof data?.evaluationId === 'string' ? data.evaluationId : undefined;
}

/** Why an exercise can't be evaluated. */
export function exerciseInvalidMessage(error: unknown) {
  if (!hasClientErrorIdentifier(error, 'gutachtenstil-exercise-invalid')) return;
  return getErrorContent(error, {
    title: 'Übung nicht auswertbar',
    text: 'Diese Übung kann gerade nicht ausgewertet werden.',
  });
}
