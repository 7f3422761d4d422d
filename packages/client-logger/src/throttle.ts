/** How much one run of a client may send. The limits never reset with time. */
export type ThrottleLimits = {
  aggregateIntervalMs: number; // least time between two summaries
  hardCap: number; // events of any fingerprint, summaries included
  perFingerprint: number;
  perSession: number; // after this many events only new fingerprints may send
};

const DEFAULT_THROTTLE_LIMITS: ThrottleLimits = {
  aggregateIntervalMs: 60_000,
  hardCap: 50,
  perFingerprint: 5,
  perSession: 30,
};

/** What was held back since the last summary: the most frequent fingerprints, and the number of all. */
export type ThrottleAggregate = { fingerprints: Record<string, number>; suppressedCount: number };

export type Clock = { now: () => number; setTimer: (callback: () => void, delayMs: number) => void };

export type Throttle = {
  /** Takes a slot for an event, or answers false when the event has to stay here. */
  acquire: (fingerprint: string, maxEvents?: number) => boolean;
  /** Gives back the slot of an event that was never sent. */
  release: (fingerprint: string) => void;
  flushAggregate: () => void;
  readonly sentCount: number;
  readonly suppressedCount: number;
};

export const AGGREGATE_FINGERPRINT = 'aggregate|client-throttle';
const MAX_AGGREGATE_FINGERPRINTS = 10;
const MAX_PENDING_FINGERPRINTS = 100;
const PENDING_OTHER_KEY = 'other';

export function createThrottle(options: {
  clock: Clock;
  limits?: Partial<ThrottleLimits>;
  onAggregate: (aggregate: ThrottleAggregate) => void;
}): Throttle {
  const { clock, onAggregate } = options;
  const limits = { ...DEFAULT_THROTTLE_LIMITS, ...options.limits };
  const sent = new Map<string, number>();
  const pending = new Map<string, number>();
  let sentCount = 0;
  let suppressedCount = 0;
  let pendingCount = 0;
  let lastAggregateAt: number | undefined;
  let isTimerRunning = false;

  const sentOf = (fingerprint: string) => sent.get(fingerprint) ?? 0;

  function take(fingerprint: string) {
    sent.set(fingerprint, sentOf(fingerprint) + 1);
    sentCount += 1;
  }

  function holdBack(fingerprint: string) {
    const namedCount = pending.size - (pending.has(PENDING_OTHER_KEY) ? 1 : 0);
    const hasRoom = pending.has(fingerprint) || namedCount < MAX_PENDING_FINGERPRINTS;
    const key = hasRoom ? fingerprint : PENDING_OTHER_KEY;
    pending.set(key, (pending.get(key) ?? 0) + 1);
    pendingCount += 1;
    suppressedCount += 1;
  }

  function maySendAggregate() {
    return sentCount < limits.hardCap && sentOf(AGGREGATE_FINGERPRINT) < limits.perFingerprint;
  }

  function scheduleAggregate() {
    if (isTimerRunning || !maySendAggregate()) return;
    const now = clock.now();
    const elapsed = Math.max(0, now - (lastAggregateAt ?? now)); // a clock set back counts as no time at all
    isTimerRunning = true;
    clock.setTimer(
      () => {
        isTimerRunning = false;
        flushAggregate();
        if (pendingCount > 0) scheduleAggregate();
      },
      Math.max(0, limits.aggregateIntervalMs - elapsed),
    );
  }

  function flushAggregate() {
    const now = clock.now();
    const isEarly = lastAggregateAt !== undefined && now - lastAggregateAt < limits.aggregateIntervalMs;
    if (pendingCount === 0 || isEarly || !maySendAggregate()) return;

    // The sort is stable, so fingerprints with equal counts stay in the order in which they came up.
    const mostFrequent = [...pending].sort(([, a], [, b]) => b - a).slice(0, MAX_AGGREGATE_FINGERPRINTS);
    const aggregate = { fingerprints: Object.fromEntries(mostFrequent), suppressedCount: pendingCount };
    take(AGGREGATE_FINGERPRINT);
    lastAggregateAt = now;
    pending.clear();
    pendingCount = 0;
    onAggregate(aggregate);
  }

  return {
    acquire(fingerprint, maxEvents = limits.perFingerprint) {
      const count = sentOf(fingerprint);
      const limit = Math.min(limits.perFingerprint, maxEvents);
      const hasSessionRoom = sentCount < limits.perSession || count === 0;
      if (count < limit && sentCount < limits.hardCap && hasSessionRoom) {
        take(fingerprint);
        return true;
      }
      // Repeats beyond a class's own, lower limit tell nothing new, not even as a number.
      if (count >= limit && limit < limits.perFingerprint) return false;

      holdBack(fingerprint);
      scheduleAggregate();
      return false;
    },
    release(fingerprint) {
      const count = sentOf(fingerprint);
      if (count === 0) return;
      sent.set(fingerprint, count - 1);
      sentCount -= 1;
    },
    flushAggregate,
    get sentCount() {
      return sentCount;
    },
    get suppressedCount() {
      return suppressedCount;
    },
  };
}
