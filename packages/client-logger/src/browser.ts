/** The logger of a page: the core, bound to the page's monitoring SDK by the hooks that this SDK offers. */

import { inputFromEvent } from './captured-event';
import { type ErrorClass, PAGE_TRANSLATIONS, type PageTranslation } from './classes';
import {
  type ClientEnvironment,
  type ClientLogger,
  type ClientLoggerOptions,
  createClientLogger,
  type Log,
  type TrackerBreadcrumb,
} from './client-logger';
import {
  type Breadcrumb,
  type MonitoringEvent,
  redactBreadcrumb,
  redactEvent,
  redactSpan,
  redactTransaction,
  type Span,
} from './event-redaction';
import { redactMessage } from './redaction';
import type { TrackerRecord } from './tracker-record';

/**
 * The part of the SDK that the logger uses. The functions are passed on without their object, so
 * they must work without this. Where logger is absent, sampled log lines are skipped.
 */
export type MonitoringSdk = {
  addBreadcrumb: (breadcrumb: TrackerBreadcrumb) => void;
  captureException: (error: Error) => void;
  isInitialized: () => boolean;
  logger?: { info: (message: string, attributes: Record<string, unknown>) => void };
};

/**
 * The before hooks are meant for the SDK's options of the same names; null from one of them drops
 * the item.
 */
export type BrowserLogger = Pick<ClientLogger, 'flush' | 'reportError' | 'wasReported'> & {
  beforeBreadcrumb: <Crumb extends Breadcrumb>(breadcrumb: Crumb) => Crumb | null;
  beforeSend: <Event extends MonitoringEvent>(event: Event, hint: EventHint) => Event | null;
  /**
   * Has no null to answer with, so it is the one hook that runs without attempt, and an error in
   * it reaches the caller.
   */
  beforeSendSpan: <S extends Span>(span: S) => S;
  beforeSendTransaction: <Event extends MonitoringEvent>(event: Event) => Event | null;
  core: ClientLogger;
  /** The owner's tags for a report, as far as they may leave the machine. */
  extraTagsFor: (record: ReplayFacts) => Record<string, string>;
  flushOnPageHide: () => void;
  logger: Log;
};

type EventHint = { originalException?: unknown };
type ReplayFacts = Pick<TrackerRecord, 'errorClass' | 'replayLink'>;

/**
 * The tracker is left out because it is built from the SDK below.
 */
export type BrowserLoggerOptions = Omit<ClientLoggerOptions, 'tracker'> & {
  sdk: MonitoringSdk;
  /**
   * Without it no pagehide listener is added, and flushOnPageHide has to be called by the owner.
   */
  window?: Pick<Window, 'addEventListener'>;
  getExtraTags?: (record: ReplayFacts) => Record<string, unknown>;
  logSampleRate?: number; // share of the counted failures that leave a log line with the service
  random?: () => number;
};

const DEFAULT_LOG_SAMPLE_RATE = 0.01;

export function createBrowserLogger(options: BrowserLoggerOptions): BrowserLogger {
  const { getEnvironment = browserEnvironment, getExtraTags, onCount, sdk, window } = options;
  const { logSampleRate = DEFAULT_LOG_SAMPLE_RATE, random = Math.random } = options;

  // The options come first in the spread so that the wrapped onCount and the default environment
  // replace what the caller passed or left out.
  const core = createClientLogger({
    ...options,
    getEnvironment,
    // The caller's callback runs on each count, before the draw. Since the comparison is strict, a
    // rate of 0 never logs, and a rate of 1 always does with Math.random, which stays below 1.
    onCount(errorClass: ErrorClass, fingerprint: string) {
      onCount?.(errorClass, fingerprint);
      if (random() < logSampleRate)
        sdk.logger?.info('Client error counted', { class: errorClass, fingerprint });
    },
    tracker: {
      addBreadcrumb: sdk.addBreadcrumb,
      capture: sdk.captureException,
      isReady: sdk.isInitialized,
    },
  });

  function extraTagsFor(record: ReplayFacts): Record<string, string> {
    // If the owner's callback throws, the event goes out without extra tags instead of being lost.
    const tags = attempt(() => getExtraTags?.(record)) ?? {};
    return Object.fromEntries(Object.entries(tags).flatMap((tag) => safeTag(tag, record)));
  }

  function prepare<Event extends MonitoringEvent>(event: Event, exception: unknown): Event | null {
    // An error reported through the logger has left a record, which is taken here. Anything else
    // was caught by the SDK itself and is classified now; without a record from either way the
    // event is dropped.
    const record = core.takeRecord(exception) ?? recordOfCaptured(event, exception);
    if (!record) return null;

    // Redaction comes before the merge, so the event's own tags are cleaned while the replay tags
    // admitted by safeTag stay intact. In the merge the record's tags come last and win: an extra
    // class of x becomes defect.
    redactEvent(event);
    event.tags = { ...event.tags, ...extraTagsFor(record), ...record.tags };
    event.contexts = { ...event.contexts, ...record.contexts };
    // Replaces any grouping the event had, so that events group by our fingerprint alone.
    event.fingerprint = [record.fingerprint];
    event.level = record.level;
    return event;
  }

  function recordOfCaptured(event: MonitoringEvent, exception: unknown): TrackerRecord | undefined {
    const decision = core.handleCapturedEvent(inputFromEvent(event, getEnvironment(), exception), exception);
    return decision.send ? decision.record : undefined;
  }

  function flushOnPageHide() {
    // Hands over the summary before the flush. If the summary fails, attempt swallows the error
    // and the flush still runs.
    attempt(core.flushAggregate);
    core.flush();
  }

  window?.addEventListener('pagehide', flushOnPageHide);
  const { debug, flush, info, reportError, warn, wasReported } = core;
  return {
    beforeBreadcrumb: (breadcrumb) => attempt(() => redactBreadcrumb(breadcrumb)),
    // The hint is read inside the step, so a missing hint also ends in null and not in an error
    // inside the SDK.
    beforeSend: (event, hint) => attempt(() => prepare(event, hint.originalException)),
    beforeSendSpan: redactSpan,
    beforeSendTransaction: (event) => attempt(() => redactTransaction(event)),
    core,
    extraTagsFor,
    flush,
    flushOnPageHide,
    logger: { debug, info, warn },
    reportError,
    wasReported,
  };
}

/** What can't be cleaned must not be sent. */
export function attempt<Result>(step: () => Result): Result | null {
  // Works for synchronous steps only: a promise that rejects later is not caught. A step that
  // returns null looks the same as one that failed.
  try {
    return step();
  } catch {
    return null;
  }
}

const REPLAY_TAG_PREFIX = 'posthog_';
/**
 * Lower case only, so an id in capitals is refused.
 */
const UUID = '[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}';
/**
 * The anchors make each pattern cover the whole value: a further query parameter after the time
 * fails the match. The patterns have no g flag, so test keeps no position between calls.
 */
const TRUSTED_REPLAY_TAGS: Record<string, RegExp> = {
  posthog_session_id: new RegExp(`^${UUID}$`),
  posthog_replay_url: new RegExp(
    String.raw`^https://[\w.-]+/project/[\w-]{1,64}/replay/${UUID}(?:\?t=\d{1,10})?$`,
  ),
};

/**
 * Returns a list of one pair or none, which flatMap joins. Names without the prefix pass with
 * their text redacted; names with it pass unchanged or not at all.
 */
function safeTag([key, value]: [string, unknown], { replayLink }: ReplayFacts): [string, string][] {
  if (typeof value !== 'string') return [];
  if (!key.startsWith(REPLAY_TAG_PREFIX)) return [[key, redactMessage(value)]];
  const isTrusted = Object.hasOwn(TRUSTED_REPLAY_TAGS, key) && TRUSTED_REPLAY_TAGS[key]?.test(value);
  return replayLink && isTrusted ? [[key, value]] : [];
}

/**
 * Reads the page at the moment of the call. What the browser does not tell stays undefined, so
 * that unknown is not taken for offline or hidden.
 */
export function browserEnvironment(): ClientEnvironment {
  const { onLine } = navigator;
  const { visibilityState } = document;
  return {
    online: typeof onLine === 'boolean' ? onLine : undefined,
    visible: visibilityState ? visibilityState === 'visible' : undefined,
    pageTranslation: detectPageTranslation(document),
  };
}

/**
 * The satisfies check makes a new entry in PAGE_TRANSLATIONS fail to compile until it has a
 * selector here.
 */
const PAGE_TRANSLATION_SELECTORS = {
  'google-html': 'html.translated-ltr, html.translated-rtl',
  'google-font': 'font[dir="auto"][style*="vertical-align: inherit"]',
  'microsoft-attribute': '[_msttexthash]',
} satisfies Record<(typeof PAGE_TRANSLATIONS)[number], string>;

export function detectPageTranslation(page: Pick<Document, 'querySelector'>): PageTranslation | undefined {
  // The order of PAGE_TRANSLATIONS decides, not that of the selectors: with both Google and
  // Microsoft marks on the page, the Google one is returned.
  const find = () => PAGE_TRANSLATIONS.find((mark) => page.querySelector(PAGE_TRANSLATION_SELECTORS[mark]));
  return attempt(() => find() ?? 'none') ?? undefined;
}
