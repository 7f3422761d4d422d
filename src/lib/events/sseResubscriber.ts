const SSE_RESUBSCRIBE_BASE_MS = 1_000;
const SSE_RESUBSCRIBE_MAX_MS = 60_000;

export type Subscription = { unsubscribe: () => void };

/** What a subscription tells about itself. Its first end counts; whatever comes after it is ignored. */
export type SubscriptionFate = {
  onAlive: () => void;
  onEnded: () => void;
  onRefused: () => void;
};

export type SseResubscriberState = {
  /** Ends in a row since the stream last showed life. */
  attempt: number;
  ended: boolean;
  refused: boolean;
  resubscribePending: boolean;
};

type Options<Timer> = {
  subscribe: (fate: SubscriptionFate, attempt: number) => Subscription;
  setTimer: (callback: () => void, delayMs: number) => Timer;
  clearTimer: (timer: Timer) => void;
  onScheduled?: (delayMs: number, attempt: number) => void;
};

/** Holds one subscription at a time. After each end it waits longer for the next, until the stream shows life. */
export function createSseResubscriber<Timer>({
  subscribe,
  setTimer,
  clearTimer,
  onScheduled,
}: Options<Timer>) {
  const state: SseResubscriberState = {
    attempt: 0,
    ended: false,
    refused: false,
    resubscribePending: false,
  };
  let subscription: Subscription | undefined;
  let timer: Timer | undefined;
  let isStopped = false;

  function open() {
    state.ended = false;
    state.resubscribePending = false;
    let isOver = false;

    function end(next: () => void) {
      if (isOver || isStopped) return;
      isOver = true;
      state.ended = true;
      next();
    }

    const fate: SubscriptionFate = {
      onAlive() {
        if (!isOver) state.attempt = 0;
      },
      onEnded: () => end(scheduleNext),
      onRefused: () => end(() => (state.refused = true)),
    };
    subscription = subscribe(fate, state.attempt);
  }

  function scheduleNext() {
    const delayMs = Math.min(SSE_RESUBSCRIBE_BASE_MS * 2 ** state.attempt, SSE_RESUBSCRIBE_MAX_MS);
    state.attempt += 1;
    state.resubscribePending = true;
    timer = setTimer(open, delayMs);
    onScheduled?.(delayMs, state.attempt);
  }

  open();

  return {
    state: (): SseResubscriberState => ({ ...state }),

    stop() {
      isStopped = true;
      if (state.resubscribePending) clearTimer(timer as Timer);
      subscription?.unsubscribe();
    },
  };
}
