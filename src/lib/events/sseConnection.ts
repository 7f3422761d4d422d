/*
 * Ties an API subscription to its retries, its outage watch and its counters. The resubscriber
 * calls `subscribe` for each attempt; the client's callbacks then feed the diagnostics, start or
 * stop the outage clock and tell the resubscriber how the attempt ended. A start and a sign of
 * life together decide when the caller hears that the stream is back. Once the connection is
 * disposed of, by a refusal or by the caller, the client's callbacks are ignored.
 */
import {
  type ErrorReportFields,
  SSE_OUTAGE_OPERATION,
  SSE_PERSISTENT_DISCONNECT_MS,
} from '@veltrana/client-logger';

import { describeApiFailure } from '@/lib/api/apiFailure';
import type { eventSourceObserver } from '@/lib/api/eventSourceObserver';
import type { logger as pageLogger } from '@/lib/logger';

import type { SseEvent } from './applySseEvent';
import { createSseDiagnostics } from './sseDiagnostics';
import { createSseOutageMonitor, type PageEnvironment, SSE_OUTAGE_TICK_MS } from './sseOutageMonitor';
import { createSseResubscriber, type Subscription, type SubscriptionFate } from './sseResubscriber';

export const SSE_PROCEDURE = 'sse.onEvent';
const SSE_OUTAGE_CONFIRM_MS = 90_000;

/** What the API client tells of a subscription. */
type SubscriptionCallbacks = {
  onStarted: () => void;
  onData: (event: SseEvent) => void;
  /** The subscription failed and is over. */
  onError: (error: unknown) => void;
  /** The server ended it. */
  onComplete: () => void;
  onStopped: () => void;
  /** Anything but `pending` with an error means that the client lost the connection and looks for it itself. */
  onConnectionStateChange: (change: { state: string; error?: unknown }) => void;
};

type Options<Timer, Interval> = {
  subscribe: (callbacks: SubscriptionCallbacks) => Subscription;
  onData: (event: SseEvent) => void;
  /** The stream is there for the first time. */
  onBegun: () => void;
  /** The stream is back: events may have been missed. */
  onRestored: () => void;
  /** Whether another window has followed the stream up to now. */
  isTakenOver?: boolean;
  onUnauthorized: () => void;
  /**
   * A rejection counts as unreachable.
   */
  checkReachable: () => Promise<boolean>;
  environment: () => PageEnvironment;
  now: () => number;
  setTimer: (callback: () => void, delayMs: number) => Timer;
  clearTimer: (timer: Timer) => void;
  setInterval: (callback: () => void, periodMs: number) => Interval;
  clearInterval: (interval: Interval) => void;
  probe: Pick<typeof eventSourceObserver, 'observe' | 'readyState'>;
  logger: Pick<typeof pageLogger, 'debug' | 'info' | 'warn'>;
  reportError: (error: Error, fields: ErrorReportFields) => void;
};

/** Keeps the live event stream up from now on, until the returned function ends it. */
export function createSseConnection<Timer, Interval>(options: Options<Timer, Interval>): () => void {
  const { logger, now, probe, reportError } = options;
  const diagnostics = createSseDiagnostics({ now });
  let isDisposed = false;
  let fate: SubscriptionFate | undefined;
  let loggedState: string | undefined;
  // After a takeover the first start counts as a return: `onBegun` is never called, and
  // `onRestored` waits for the first sign of life.
  let hasStarted = options.isTakenOver ?? false;
  let hasShownLife = false; // since the last start
  let isRestorePending = false;

  const outageMonitor = createSseOutageMonitor({
    checkReachable: options.checkReachable,
    confirmMs: SSE_OUTAGE_CONFIRM_MS,
    thresholdMs: SSE_PERSISTENT_DISCONNECT_MS,
    environment: options.environment,
    now,
    reportOutage(downMs, isReachable) {
      // Counted before the snapshot is taken, so the report includes its own failed check: the
      // first shows 1, a second without a connection in between shows 2.
      if (!isReachable) diagnostics.unreachable();
      reportError(new SseOutageError(), {
        operation: SSE_OUTAGE_OPERATION,
        origin: 'sse',
        sseBackendReachable: isReachable,
        sseDisconnectedMs: downMs,
        ...diagnostics.snapshot(resubscriber.state(), probe.readyState()),
      });
    },
  });
  const ticking = options.setInterval(outageMonitor.tick, SSE_OUTAGE_TICK_MS);
  const stopObserving = probe.observe({
    onCreated: () => diagnostics.eventSourceCreated(),
    onError: () => diagnostics.transportError(),
    onOpen: () => diagnostics.opened(),
    onPing: showLife,
  });
  // Comes last because it subscribes while it is being created; the monitor and the diagnostics
  // have to exist by then.
  const resubscriber = createSseResubscriber({
    subscribe,
    setTimer: options.setTimer,
    clearTimer: options.clearTimer,
    onScheduled: (durationMs, attempt) =>
      logger.info({ attempt, durationMs, operation: 'sse.resubscribe' }, 'SSE resubscribe scheduled'),
  });

  function subscribe(newFate: SubscriptionFate, attempt: number) {
    // Pings arrive without naming a subscription, so they are credited to the newest one. The
    // callbacks below use their own `newFate`, where a late second end is ignored.
    fate = newFate;
    diagnostics.subscribed();
    logger.debug({ attempt, operation: 'sse.subscribe' }, 'SSE subscribing');

    return options.subscribe({
      onStarted: unlessDisposed(start),
      onConnectionStateChange: unlessDisposed(changeState),
      onData: unlessDisposed((event) => {
        // Comes first, so that a pending `onRestored` is called before the event is handed on.
        showLife();
        options.onData(event);
      }),
      onError: unlessDisposed((error) => {
        // A refusal ends the connection for good, so it must not reach `onEnded`, which would
        // schedule another attempt.
        if (describeApiFailure(error, SSE_CALL).signOut) return refuse(error, newFate);
        drop(error);
        newFate.onEnded();
      }),
      onComplete: unlessDisposed(() => {
        logger.debug({ operation: 'sse.complete' }, 'SSE connection complete');
        newFate.onEnded();
      }),
      onStopped: unlessDisposed(() => {
        logger.warn({ operation: 'sse.stopped' }, 'SSE connection stopped');
        diagnostics.stopped();
        outageMonitor.disconnected();
      }),
    });
  }

  function start() {
    logger.debug({ operation: 'sse.started' }, 'SSE connection started');
    diagnostics.connected();
    if (!hasStarted) options.onBegun();
    // A stream that starts over and over without delivering anything is not back yet.
    if (hasStarted && hasShownLife) options.onRestored();
    else isRestorePending = hasStarted;
    // Cleared only after it has been read above: from here on it tells of this start, and the next
    // start judges by it.
    hasShownLife = false;
    hasStarted = true;
  }

  function changeState({ state, error }: { state: string; error?: unknown }) {
    diagnostics.state(state);
    // A repeated state is logged once, but a repeated `connecting` with an error still counts as a
    // further drop.
    if (state !== loggedState) {
      logger.debug({ operation: 'sse.state', sseState: state }, 'SSE connection state changed');
      loggedState = state;
    }
    if (state === 'pending') outageMonitor.connected();
    else if (error) drop(error);
  }

  function showLife() {
    diagnostics.activity();
    // Each sign of life sets the retry pause back; what follows the check below runs once per
    // start.
    fate?.onAlive();
    if (hasShownLife) return;
    hasShownLife = true;
    logger.debug({ operation: 'sse.alive' }, 'SSE stream alive');
    if (!isRestorePending) return;
    isRestorePending = false;
    options.onRestored();
  }

  function drop(thrown: unknown) {
    // Starts the outage clock at the first drop; a later one while the stream is down does not
    // restart it.
    outageMonitor.disconnected();
    diagnostics.dropped(thrown);
    report(thrown);
  }

  function refuse(thrown: unknown, { onRefused }: SubscriptionFate) {
    report(thrown);
    onRefused();
    // `onRefused` has marked the end without scheduling a retry. Disposing comes before
    // `onUnauthorized`, so that client callbacks which arrive during the sign-out do nothing.
    dispose();
    logger.info({ operation: 'sse.refused' }, 'SSE subscription refused, signing out');
    options.onUnauthorized();
  }

  function report(thrown: unknown) {
    const { error, context } = describeApiFailure(thrown, SSE_CALL);
    reportError(error, context);
  }

  function unlessDisposed<Args extends unknown[]>(callback: (...args: Args) => void) {
    return (...args: Args) => {
      if (!isDisposed) callback(...args);
    };
  }

  function dispose() {
    isDisposed = true;
    outageMonitor.stop();
    options.clearInterval(ticking);
    stopObserving();
  }

  return () => {
    // After a refusal the rest is already torn down, but the subscription is still to be
    // unsubscribed. The flag is set before that, so what the client calls while unsubscribing is
    // ignored.
    if (!isDisposed) dispose();
    resubscriber.stop();
  };
}

const SSE_CALL = { kind: 'subscription', procedure: SSE_PROCEDURE } as const;

class SseOutageError extends Error {
  override readonly name = 'SseOutageError';

  constructor() {
    super('SSE connection down while online and visible');
  }
}
