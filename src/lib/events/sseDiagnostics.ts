/*
 * Keeps the counters and last-seen values that an outage report carries. The first failure after a
 * start clears the counters and opens an episode, and later failures add to it. A start closes the
 * episode but leaves the numbers standing until the next failure. Taking a snapshot changes
 * nothing.
 */
import { TRPCClientError } from '@trpc/client';
import { apiErrorFactsOf } from '@veltrana/client-logger';

import type { SseResubscriberState } from './sseResubscriber';

const NOTHING_COUNTED = {
  activity: 0,
  drops: 0,
  eventSources: 0,
  opens: 0,
  subscribes: 0,
  timeouts: 0,
  transportErrors: 0,
  unreachableProbes: 0,
};

/**
 * Counts what happens on the stream, for the report of an outage. The counters tell of one episode of trouble: they
 * start afresh with its first failure.
 */
export function createSseDiagnostics({ now }: { now: () => number }) {
  let counts = { ...NOTHING_COUNTED };
  let isInTrouble = false;
  // Kept apart because it survives the reset: with two sources created since the last start, a new
  // episode begins with `eventSources` at 2 and the other counters at 0.
  let eventSourcesSinceConnected = 0;
  let connectedAt: number | undefined;
  // Not cleared with the counters, so the time since the last activity can reach back to before
  // the trouble.
  let activeAt: number | undefined;
  let lastError: string | undefined;
  let lastState: string | undefined;

  function noteTrouble() {
    if (isInTrouble) return;
    isInTrouble = true;
    counts = { ...NOTHING_COUNTED, eventSources: eventSourcesSinceConnected };
  }

  function drop(reason: string) {
    noteTrouble();
    counts.drops += 1;
    // The word comes from the message pattern below; a code `TIMEOUT` is spelled differently and
    // counts as a drop only.
    if (reason === 'timeout') counts.timeouts += 1;
    lastError = reason;
  }

  return {
    activity() {
      counts.activity += 1;
      activeAt = now();
    },
    connected() {
      isInTrouble = false;
      eventSourcesSinceConnected = 0;
      connectedAt = now();
    },
    dropped: (error: unknown) => drop(sseDropReason(error)),
    eventSourceCreated() {
      counts.eventSources += 1;
      eventSourcesSinceConnected += 1;
    },
    opened: () => void (counts.opens += 1),
    state: (name: string) => void (lastState = name),
    stopped: () => drop('stopped'),
    subscribed: () => void (counts.subscribes += 1),
    transportError() {
      noteTrouble();
      counts.transportErrors += 1;
    },
    unreachable() {
      noteTrouble();
      counts.unreachableProbes += 1;
    },

    snapshot: (resubscriber: SseResubscriberState, readyState: number | undefined) => ({
      sseActivity: counts.activity,
      sseDrops: counts.drops,
      sseEventSources: counts.eventSources,
      sseLastError: lastError,
      sseMsSinceActivity: activeAt === undefined ? undefined : Math.max(0, now() - activeAt),
      sseMsSinceConnected: connectedAt === undefined ? undefined : now() - connectedAt,
      sseOpens: counts.opens,
      sseReadyState: readyState,
      sseRefused: resubscriber.refused,
      sseResubscribePending: resubscriber.resubscribePending,
      sseState: lastState,
      sseSubscribes: counts.subscribes,
      sseSubscriptionEnded: resubscriber.ended,
      sseTimeouts: counts.timeouts,
      sseTransportErrors: counts.transportErrors,
      sseUnreachableProbes: counts.unreachableProbes,
    }),
  };
}

const TIMEOUT_PATTERN = /^Timeout of \d+(?:\.\d+)?ms reached while waiting for a response$/;

/** One word for why a stream broke off. */
export function sseDropReason(error: unknown): string {
  // A message such as "Timeout of 5000ms reached while waiting for a response" matches. With a
  // cause, or with other text around it, the error is named by its API facts instead.
  const isTimeout =
    error instanceof TRPCClientError && error.cause === undefined && TIMEOUT_PATTERN.test(error.message);
  if (isTimeout) return 'timeout';
  const facts = apiErrorFactsOf(error);
  return facts?.identifier ?? facts?.apiCode ?? 'connection-lost';
}
