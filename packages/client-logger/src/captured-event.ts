/*
 * Turns an event that the monitoring SDK built by itself into the input that the classification
 * rules expect. Facts come from three places: the event's tags, its chain of exceptions and the
 * backend data on the raw exception. Tags outrank the backend data, and guesses from message text
 * or capture mechanism come after both. The event is only read here, never changed.
 */
import { apiErrorFactsOf, nonEmptyText } from './api-error';
import { type ClientErrorInput, type ErrorOrigin, isErrorOrigin } from './classes';
import type { ClientEnvironment } from './client-logger';
import type { ExceptionValue, MonitoringEvent } from './event-redaction';

const API_ERROR_TYPE = 'TRPCClientError';
/**
 * Matches a message that is nothing but a code: NOT_FOUND fits, "Not found" does not.
 */
const API_CODE_PATTERN = /^[A-Z_]+$/;

/** Describes an error that the monitoring SDK caught itself, so that our rules can judge it. */
export function inputFromEvent(
  event: MonitoringEvent,
  environment: ClientEnvironment,
  exception: unknown,
): ClientErrorInput {
  const exceptions = event.exception?.values ?? [];
  const main = exceptions.at(-1); // the SDK lists causes first
  // Searches the whole chain, so an API error that is only the cause of another one still counts.
  const apiError = exceptions.find(({ type }) => type === API_ERROR_TYPE);
  const facts = apiErrorFactsOf(exception) ?? {};
  // Empty or non-text tags become undefined, which lets the ?? chains below move on to the next
  // source.
  const tag = (name: string) => nonEmptyText(event.tags?.[name]);
  // A code or an identifier from the backend is enough, even if the error's type name is a
  // different one.
  const isApiError = apiError !== undefined || Boolean(facts.apiCode ?? facts.identifier);
  const apiErrorText = apiError?.value ?? '';

  return {
    message: main?.value ?? event.message ?? event.logentry?.message ?? '',
    causeMessages: exceptions.slice(0, -1).map(({ value = '' }) => value),
    errorType: main?.type,
    origin: originOf(event, isApiError),
    identifier: [tag('identifier'), tag('errorIdentifier'), facts.identifier].find(isKnownIdentifier),
    apiCode:
      tag('api_code') ?? facts.apiCode ?? (API_CODE_PATTERN.test(apiErrorText) ? apiErrorText : undefined),
    procedure: tag('procedure') ?? facts.procedure,
    httpStatus: facts.httpStatus,
    stackFilenames: exceptions.flatMap(ownFilenames),
    thirdPartyCode: String(event.tags?.third_party_code) === 'true',
    ...environment,
  };
}

/**
 * The word "unknown" is no identifier. Skipping it lets a later source win: from "unknown" and
 * "bad-request" the second is taken.
 */
function isKnownIdentifier(identifier: string | undefined): boolean {
  return identifier !== undefined && identifier !== 'unknown';
}

/**
 * The first match wins, so a mechanism that names both react and onerror counts as component. An
 * example for the second row is auto.browser.global_handlers.onerror.
 */
const MECHANISM_ORIGINS: readonly (readonly [RegExp, ErrorOrigin])[] = [
  [/react/i, 'component'],
  [/onerror|onunhandledrejection|instrument|browserapierrors|global_handlers/i, 'global'],
  [/console/i, 'console'],
];

function originOf(event: MonitoringEvent, isApiError: boolean): ErrorOrigin {
  const given = event.tags?.origin;
  // A valid origin tag settles it. An invalid one is ignored, and the origin is derived from the
  // rest.
  if (isErrorOrigin(given)) return given;
  if (isApiError) return 'rpc';
  const mechanism = event.exception?.values?.at(-1)?.mechanism?.type ?? '';
  // The empty list stands in when no pattern fits, so origin is undefined and the logger tag gets
  // its turn.
  const [, origin] = MECHANISM_ORIGINS.find(([pattern]) => pattern.test(mechanism)) ?? [];
  return origin ?? (event.tags?.logger === 'console' ? 'console' : 'unknown');
}

/** The files of a stack, without the frame that the SDK puts around the page's callbacks. */
function ownFilenames({ stacktrace }: ExceptionValue): string[] {
  return (stacktrace?.frames ?? [])
    .map((frame) => ({ name: frame.filename || frame.abs_path || '', caller: frame.function }))
    .filter(({ caller, name }) => caller !== 'sentryWrapped' && !name.includes('/node_modules/@sentry/'))
    .map(({ name }) => name);
}
