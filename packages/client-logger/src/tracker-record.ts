/** What a report carries into the monitoring service beside the error itself. */

import { logIdOf } from '@veltrana/shared/observability';

import { nonEmptyText } from './api-error';
import type { ClientErrorInput, ErrorClass, ErrorLevel, ErrorReportFields } from './classes';
import type { ErrorClassification } from './classify';
import { isDomReconciliationError } from './recognisers';
import { redactField, redactMessage, type Shape, shapeOf } from './redaction';
import { AGGREGATE_FINGERPRINT, type ThrottleAggregate } from './throttle';

/**
 * `contexts` holds `fields` for an error, `throttle` for a summary, or nothing when an error has
 * no fields to send.
 */
export type TrackerRecord = {
  errorClass: ErrorClass | 'aggregate';
  fingerprint: string;
  level: ErrorLevel;
  replayLink: boolean;
  tags: Record<string, string>;
  contexts: { fields?: Record<string, unknown>; throttle?: ThrottleAggregate };
};

/**
 * Level, fingerprint and replay link come unchanged from the classification; input and fields pass
 * through the cleaning below. An `errorId` or `reqId` ends up twice, as a tag and among the
 * fields.
 */
export function recordOf(
  { errorClass, fingerprint, level, replayLink }: ErrorClassification,
  input: ClientErrorInput,
  fields: ErrorReportFields = {},
): TrackerRecord {
  const sentFields = fieldsForTracker(fields);
  return {
    errorClass,
    fingerprint,
    level,
    replayLink,
    tags: tagsOf(errorClass, input, fields),
    contexts: Object.keys(sentFields).length > 0 ? { fields: sentFields } : {},
  };
}

/**
 * The fingerprint is the one under which the throttle counts its own summaries against its limits.
 */
export function aggregateRecord(throttle: ThrottleAggregate): TrackerRecord {
  return {
    errorClass: 'aggregate',
    fingerprint: AGGREGATE_FINGERPRINT,
    level: 'warning',
    replayLink: false,
    tags: { class: 'aggregate', operation: 'client-logger.throttle', origin: 'app' },
    contexts: { throttle },
  };
}

function tagsOf(
  errorClass: ErrorClass,
  input: ClientErrorInput,
  { errorId, reqId }: ErrorReportFields,
): Record<string, string> {
  // Whatever is missing may stand here as undefined, since the filter below drops empty values.
  // `page_translation` is set for DOM reconciliation errors alone, with `unknown` where the input
  // doesn't tell.
  const tags = {
    class: errorClass,
    origin: input.origin,
    operation: redactedTag(input.operation),
    error_id: logIdOf(errorId, 'errorId'),
    req_id: logIdOf(reqId, 'reqId'),
    identifier: redactedTag(input.identifier),
    procedure: redactedTag(input.procedure),
    page_translation: isDomReconciliationError(input) ? (input.pageTranslation ?? 'unknown') : undefined,
  };
  return Object.fromEntries(Object.entries(tags).filter((tag): tag is [string, string] => Boolean(tag[1])));
}

/**
 * Tags get the same cleaning as messages: `load 1234567` becomes `load [number]`, and a long text
 * is cut to 200 characters.
 */
function redactedTag(value: unknown): string | undefined {
  const text = nonEmptyText(value);
  return text && redactMessage(text);
}

/**
 * Only undefined drops out; null, 0 and false are kept. `{ password: 'x', count: 0, note:
 * undefined }` becomes `{ password: '[redacted]', count: 0 }`.
 */
export function fieldsForTracker(fields: ErrorReportFields): Record<string, unknown> {
  const prepared = Object.entries(fields).map(([key, value]) => [key, fieldForTracker(key, value)]);
  return Object.fromEntries(prepared.filter(([, value]) => value !== undefined));
}

function fieldForTracker(key: string, value: unknown): unknown {
  // Has to come first: `redactField` would turn undefined into the word `undefined`, or into
  // `[redacted]` under a secret key, and the field would be sent.
  if (value === undefined) return undefined;
  // The general cleaning would replace a free-standing run of six or more digits in an id with
  // `[number]`.
  if (key === 'errorId' || key === 'reqId') return logIdOf(value, key);
  return redactField(key, value);
}

/** Stands for a reported value that is no error. It tells the value's shape, never the value. */
export class NonErrorReport extends Error {
  override readonly name = 'NonErrorReport';
  readonly valueShape: Shape;

  constructor(value: unknown) {
    // `typeof null` is `object`, so null is named separately.
    super(`Non-Error value reported (${value === null ? 'null' : typeof value})`);
    // `{ code: 42, tags: ['a', 'b'] }` becomes `{ code: 'number', tags: ['string'] }`: member
    // names stay, and an array is described by its first item.
    this.valueShape = shapeOf(value);
  }
}

/**
 * The message is fixed and holds no numbers; the counts travel in the `throttle` context that
 * `aggregateRecord` fills.
 */
export class ThrottledErrorsReport extends Error {
  override readonly name = 'ThrottledErrorsReport';

  constructor() {
    super('Client errors suppressed by throttling');
  }
}
