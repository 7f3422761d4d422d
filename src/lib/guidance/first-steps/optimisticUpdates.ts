import { hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';
import {
  type FirstStepsChoices,
  type FirstStepsState,
  type FirstStepsUpdate,
  reduceFirstStepsState,
} from '@veltrana/shared/guidance/firstStepsState';

import { callOffReadings } from '@/lib/api/listsBehind';
import { markErrorHandled } from '@/lib/monitoring';

/** Updates are sent one at a time, in the order in which they were made. */
export const FIRST_STEPS_MUTATION_SCOPE = { id: 'first-steps-state' };

/** For an update whose user has gone before it could be sent. */
export class FirstStepsStateUpdateDroppedError extends Error {
  override name = 'FirstStepsStateUpdateDroppedError';
  constructor() {
    super('First-steps update dropped: the session it started in ended');
    markErrorHandled(this);
  }
}

/** The time in which one person is signed in. What they decided is neither sent nor shown after it. */
type Session = {
  /** As the server last told them. */
  choices?: FirstStepsChoices;
  /** Made, and not yet answered. */
  pending: FirstStepsUpdate[];
  answers: number;
  answersAtFetch: number;
};

const newSession = (): Session => ({ pending: [], answers: 0, answersAtFetch: 0 });

/**
 * Shows each update at once, on top of what the server last told, however answers, refetches and failures come in
 * between. Each update needs an object of its own.
 */
export function createFirstStepsOptimisticUpdates(
  getUserId: () => string | undefined,
  notifyError: (error: Error, update: FirstStepsUpdate) => void,
  queryClient: QueryClient,
  queryKey: QueryKey,
) {
  let session = newSession();
  let lastUserId: string | undefined;
  let stopWatching: (() => void) | undefined;

  const readState = () => queryClient.getQueryData<FirstStepsState>(queryKey);

  function show() {
    const { choices, pending } = session;
    const state = readState();
    if (!choices || !state) return;
    queryClient.setQueryData(queryKey, {
      ...state,
      ...pending.reduce((shown, update) => reduceFirstStepsState(shown, update), choices),
    });
  }

  function finish(update: FirstStepsUpdate) {
    session.pending = session.pending.filter((other) => other !== update);
    if (session.pending.length === 0) stopWatching?.();
    show();
  }

  function endSession() {
    session = newSession();
    lastUserId = undefined;
    stopWatching?.();
    void queryClient.invalidateQueries({ queryKey });
  }

  /** For a moment nobody may be signed in; only somebody else ends the session. */
  function isStillIn(started: Session) {
    const userId = getUserId();
    if (userId && lastUserId && userId !== lastUserId) endSession();
    lastUserId = userId ?? lastUserId;
    return session === started;
  }

  function watch() {
    const queryHash = hashKey(queryKey);
    const unsubscribes = [
      queryClient.getQueryCache().subscribe((event) => {
        if (event.query.queryHash !== queryHash) return;
        if (event.type === 'removed') endSession();
        if (event.type !== 'updated' || !isStillIn(session)) return;
        const { action } = event;
        if (action.type === 'fetch') session.answersAtFetch = session.answers;
        if (action.type !== 'success' || action.manual) return;
        // An answer from before an update was taken would undo it.
        if (session.answersAtFetch === session.answers) session.choices = choicesOf(readState());
        show();
      }),
      queryClient.getMutationCache().subscribe(({ mutation, type }) => {
        const isOurs = mutation?.options.scope?.id === FIRST_STEPS_MUTATION_SCOPE.id;
        if (type === 'removed' && isOurs && mutation.state.status === 'pending') endSession();
      }),
    ];
    stopWatching = () => {
      unsubscribes.forEach((unsubscribe) => unsubscribe());
      stopWatching = undefined;
    };
  }

  /** For the moment at which an update's turn to be sent has come. */
  const assertSendable = (update: FirstStepsUpdate) => {
    isStillIn(session);
    if (!session.pending.includes(update)) throw new FirstStepsStateUpdateDroppedError();
  };

  /** The mutation's part in it. */
  const options = {
    scope: FIRST_STEPS_MUTATION_SCOPE,

    onMutate: async (update: FirstStepsUpdate) => {
      isStillIn(session);
      const started = session;
      await callOffReadings(queryClient, queryKey);
      if (!isStillIn(started)) return started;

      if (session.pending.length === 0) {
        session.choices = choicesOf(readState());
        watch();
      }
      session.pending.push(update);
      show();
      return started;
    },

    onSuccess: (answer: FirstStepsChoices, update: FirstStepsUpdate, started: Session) => {
      if (!isStillIn(started)) return;
      session.choices = choicesOf(answer);
      session.answers++;
      finish(update);
    },

    onError: (error: Error, update: FirstStepsUpdate, started: Session | undefined) => {
      if (!started || !isStillIn(started)) return;
      notifyError(error, update);
      finish(update);
    },

    onSettled: (_answer: unknown, _error: unknown, _update: unknown, started: Session | undefined) => {
      if (started && isStillIn(started) && session.pending.length === 0)
        void queryClient.invalidateQueries({ queryKey });
    },
  };

  return { assertSendable, options };
}

function choicesOf(state: FirstStepsChoices): FirstStepsChoices;
function choicesOf(state: FirstStepsChoices | undefined): FirstStepsChoices | undefined;
function choicesOf(state: FirstStepsChoices | undefined) {
  if (!state) return undefined;
  const { autoOpenedSections, closedSections, hasDismissedAutoPanel, skippedTaskIds } = state;
  return { autoOpenedSections, closedSections, hasDismissedAutoPanel, skippedTaskIds };
}
