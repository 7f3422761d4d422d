import { isRecord } from './api-error';
import {
  type ClientErrorInput,
  ERROR_CLASS_BEHAVIOUR,
  type ErrorClass,
  type ErrorLevel,
  type ErrorReportFields,
} from './classes';
import { classifyError, type ErrorClassification } from './classify';
import { redactMessage } from './redaction';
import { type Clock, createThrottle, type ThrottleLimits } from './throttle';
import {
  aggregateRecord,
  fieldsForTracker,
  NonErrorReport,
  recordOf,
  ThrottledErrorsReport,
  type TrackerRecord,
} from './tracker-record';

/** What every part of a client reports its failures to. None of its functions ever throws. */
export type ClientLogger = Log & {
  /** Gives nothing for a repeat, and for a report raised while another one is under way. */
  reportError: (thrown: unknown, fields?: ErrorReportFields) => ErrorReportResult | undefined;
  wasReported: (value: unknown) => boolean;
  /** The error under which a value is reported: itself, or what stands for a value that is no error. */
  errorFor: (value: unknown) => Error;
  /** Makes later reports of the value count as repeats. */
  markReported: (value: object) => void;
  /** Hands waiting reports to the tracker once that is ready. */
  flush: () => void;
  flushAggregate: () => void;
  attachTracker: (tracker: Tracker) => void;
  /** The record of a reported error, once. */
  takeRecord: (error: unknown) => TrackerRecord | undefined;
  /** Decides on an error that the monitoring SDK caught itself. */
  handleCapturedEvent: (input: ClientErrorInput, exception: unknown) => CaptureDecision;
  readonly stats: Readonly<LoggerStats>;
};

export type ErrorReportResult = {
  errorClass: ErrorClass;
  fingerprint: string;
  level: ErrorLevel;
  sent: boolean;
};

type LogFunction = {
  (message: string): void;
  (fields: ErrorReportFields, message: string): void;
};

/** Diagnostic lines. They reach the monitoring service only as the trail of the next report. */
export type Log = Record<'debug' | 'info' | 'warn', LogFunction>;

/** What the logger needs of a monitoring SDK. */
type Tracker = {
  addBreadcrumb: (breadcrumb: TrackerBreadcrumb) => void;
  capture: (error: Error, record: TrackerRecord) => void;
  isReady: () => boolean;
};

export type TrackerBreadcrumb = {
  category: string;
  data: Record<string, unknown>;
  level: ErrorLevel | 'debug';
  message: string;
};

type CaptureDecision =
  | { send: true; record: TrackerRecord }
  | { send: false; reason: 'duplicate' | 'non-issue' | 'throttled' };

/** What a client knows about its surroundings. A main process knows less than a page. */
export type ClientEnvironment = Pick<ClientErrorInput, 'online' | 'pageTranslation' | 'visible'>;

export type ClientLoggerOptions = {
  getEnvironment?: () => ClientEnvironment;
  /** Called for each report that is counted but becomes no issue. */
  onCount?: (errorClass: ErrorClass, fingerprint: string) => void;
  output?: 'console' | 'tracker';
  queueLimit?: number;
  tracker?: Tracker;
  clock?: Clock;
  throttle?: Partial<ThrottleLimits>;
};

type LoggerStats = { droppedFromQueue: number; reentrantDrops: number; trackerFailures: number };
type Report = { error: Error; record: TrackerRecord };

const DEFAULT_QUEUE_LIMIT = 30;

export function createClientLogger(options: ClientLoggerOptions = {}): ClientLogger {
  const { getEnvironment, onCount, output = 'tracker', queueLimit = DEFAULT_QUEUE_LIMIT } = options;
  const stats: LoggerStats = { droppedFromQueue: 0, reentrantDrops: 0, trackerFailures: 0 };
  const reported = new WeakSet<object>();
  const standIns = new WeakMap<object, NonErrorReport>();
  const records = new WeakMap<object, TrackerRecord>();
  const queue: Report[] = [];
  const throttle = createThrottle({
    clock: options.clock ?? systemClock,
    limits: options.throttle,
    onAggregate: (aggregate) =>
      enqueue({ error: new ThrottledErrorsReport(), record: aggregateRecord(aggregate) }),
  });
  let tracker = options.tracker;
  let isBusy = false;
  let isFlushing = false;

  function reportError(thrown: unknown, fields: ErrorReportFields = {}): ErrorReportResult | undefined {
    // The SDK and the console may call code that reports again: without this, one failure could report forever.
    if (isBusy) {
      stats.reentrantDrops += 1;
      return undefined;
    }
    isBusy = true;
    try {
      return report(thrown, fields);
    } catch {
      return undefined;
    } finally {
      isBusy = false;
    }
  }

  function report(thrown: unknown, given: ErrorReportFields): ErrorReportResult | undefined {
    const error = errorFor(thrown);
    if (reported.has(error)) return undefined;
    reported.add(error);
    if (isRecord(thrown)) reported.add(thrown);

    const input = inputOf(error, given, getEnvironment?.());
    const classification = classifyError(input);
    const { errorClass, fingerprint, issue, level } = classification;
    const result = { errorClass, fingerprint, level, sent: false };
    collectSummary(classification, input);

    if (output === 'console') {
      const print = issue ? console.error : console.warn;
      print(`[${errorClass}] ${given.operation ?? ''}`, { error: thrown, fields: given, fingerprint });
      if (!issue) onCount?.(errorClass, fingerprint);
      return result;
    }
    if (decide(classification, input) !== 'send') return result;

    // These three only help to classify.
    const fields = { ...given, apiCode: undefined, handledBy: undefined, origin: undefined };
    enqueue({ error, record: recordOf(classification, input, fields) });
    return { ...result, sent: true };
  }

  function errorFor(thrown: unknown): Error {
    if (thrown instanceof Error) return thrown;
    if (!isRecord(thrown)) return new NonErrorReport(thrown);
    const standIn = standIns.get(thrown) ?? new NonErrorReport(thrown);
    standIns.set(thrown, standIn);
    return standIn;
  }

  function decide(classification: ErrorClassification, input: ClientErrorInput) {
    const { errorClass, fingerprint, issue, level } = classification;
    if (issue) {
      const { maxEventsPerFingerprint } = ERROR_CLASS_BEHAVIOUR[errorClass];
      return throttle.acquire(fingerprint, maxEventsPerFingerprint) ? 'send' : 'throttled';
    }
    addBreadcrumb({
      category: 'client-error',
      data: { class: errorClass, fingerprint, operation: input.operation },
      level,
      message: redactMessage(input.message ?? ''),
    });
    onCount?.(errorClass, fingerprint);
    return 'non-issue';
  }

  function addBreadcrumb(breadcrumb: TrackerBreadcrumb) {
    countFailure(() => tracker?.addBreadcrumb(breadcrumb));
  }

  function enqueue(report: Report) {
    records.set(report.error, report.record);
    queue.push(report);
    for (const dropped of queue.splice(0, queue.length - queueLimit)) {
      stats.droppedFromQueue += 1;
      records.delete(dropped.error);
      throttle.release(dropped.record.fingerprint);
    }
    flush();
  }

  function flush() {
    if (isFlushing || !tracker) return;
    const target = tracker;
    const wasBusy = isBusy;
    isFlushing = true;
    isBusy = true;
    countFailure(() => {
      if (!target.isReady()) return;
      for (let next = queue.shift(); next; next = queue.shift()) {
        const { error, record } = next;
        countFailure(() => target.capture(error, record));
      }
    });
    isFlushing = false;
    isBusy = wasBusy;
  }

  function countFailure(step: () => void) {
    try {
      step();
    } catch {
      stats.trackerFailures += 1;
    }
  }

  function logAt(level: keyof Log): LogFunction {
    return (...line: [string] | [ErrorReportFields, string]) => {
      const [fields, message] = line.length === 1 ? [{}, line[0]] : line;
      countFailure(() => {
        if (output === 'console') return console[level](message, fields);
        addBreadcrumb({
          category: 'log',
          data: fieldsForTracker(fields),
          level: level === 'warn' ? 'warning' : level,
          message: redactMessage(message),
        });
      });
    };
  }

  return {
    reportError,
    debug: logAt('debug'),
    info: logAt('info'),
    warn: logAt('warn'),
    errorFor,
    markReported: (value) => void reported.add(value).add(errorFor(value)),
    wasReported: (value) => isRecord(value) && reported.has(value),
    flush,
    flushAggregate: throttle.flushAggregate,
    attachTracker(newTracker) {
      tracker = newTracker;
      flush();
    },
    takeRecord(error) {
      if (!isRecord(error)) return undefined;
      const record = records.get(error);
      records.delete(error);
      return record;
    },
    handleCapturedEvent(input, exception) {
      if (isRecord(exception)) {
        if (reported.has(exception)) return { send: false, reason: 'duplicate' };
        reported.add(exception);
      }
      const classification = classifyError(input);
      collectSummary(classification, input);
      const decision = decide(classification, input);
      return decision === 'send'
        ? { send: true, record: recordOf(classification, input) }
        : { send: false, reason: decision };
    },
    stats,
  };
}

const MAX_CAUSE_DEPTH = 5;

function inputOf(error: Error, fields: ErrorReportFields, environment?: ClientEnvironment): ClientErrorInput {
  const causeMessages: string[] = [];
  for (let { cause } = error; cause instanceof Error; { cause } = cause) {
    if (causeMessages.push(cause.message) === MAX_CAUSE_DEPTH) break;
  }
  return {
    message: error.message,
    causeMessages,
    errorType: error.name,
    origin: fields.origin ?? 'app',
    operation: fields.operation,
    identifier: fields.identifier,
    procedure: fields.procedure,
    httpStatus: fields.httpStatus,
    apiCode: fields.apiCode,
    contentId: fields.contentId,
    contentType: fields.contentType,
    handledBy: fields.handledBy,
    sseBackendReachable: fields.sseBackendReachable,
    sseDisconnectedMs: fields.sseDisconnectedMs,
    ...environment,
  };
}

/** What test automation reads to learn which failures a run had. */
type ClientErrorSummary = {
  class: ErrorClass;
  fingerprint: string;
  message: string;
  operation: string | undefined;
};

declare global {
  var __VELTRANA_COLLECT_CLIENT_ERRORS__: unknown;
  var __clientErrors: ClientErrorSummary[] | undefined;
}

function collectSummary({ errorClass, fingerprint }: ErrorClassification, input: ClientErrorInput) {
  if (globalThis.__VELTRANA_COLLECT_CLIENT_ERRORS__ !== true) return;
  const message = redactMessage(input.message ?? '');
  (globalThis.__clientErrors ??= []).push({
    class: errorClass,
    fingerprint,
    message,
    operation: input.operation,
  });
}

const systemClock: Clock = {
  now: Date.now,
  setTimer(callback, delayMs) {
    const timer: unknown = setTimeout(callback, delayMs);
    // In the main process a waiting summary must not keep the program from ending.
    if (isRecord(timer) && typeof timer.unref === 'function') timer.unref();
  },
};
