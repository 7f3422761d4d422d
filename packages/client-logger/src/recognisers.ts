/**
 * How browsers, the API client, phone clients and our own request layer word their failures. A pattern
 * matches anywhere in a text unless it is anchored.
 */

import type { ClientErrorInput } from './classes';

export const VIEW_TRANSITION_ABORT_PATTERNS = [
  /Old view transition aborted by new view transition/,
  /Skipped ViewTransition due to another transition starting/,
  /Transition was aborted because of invalid state/,
  /Transition was skipped/,
  /View transition was skipped because document visibility state is hidden/,
];

/** A file of the page's build is gone. */
export const STALE_CLIENT_PATTERNS = [
  /Importing a module script failed/,
  /Failed to fetch dynamically imported module/,
  /error loading dynamically imported module/,
  /Unable to preload CSS/,
  /is not a valid JavaScript MIME type/,
];

export const NETWORK_PATTERNS = [
  /Failed to fetch/,
  /Load failed/,
  /NetworkError/,
  /^network error$/i,
  /^Error in input stream$/,
  /Network request failed/,
  /The network connection was lost/,
  /The Internet connection appears to be offline/,
  /net::ERR_/,
  /Fetch is aborted/,
  /The user aborted a request/,
  /signal is aborted without reason/,
  /The operation was aborted/,
  /^fetch failed: /,
  /Could not connect to the server/,
  /The request timed out/,
  /Unable to resolve host/,
  /[Ff]ailed to connect to /,
  /^timeout$/,
  /Timeout of \d+ms reached while waiting for a response/,
  /Die Anfrage hat zu lange gedauert/,
];

export const NETWORK_ERROR_TYPES = ['TimeoutError'];
export const NETWORK_API_CODES = ['CLIENT_CLOSED_REQUEST', 'TIMEOUT'];

/** A request or stream that broke off without a word. */
export const API_CONNECTION_LOST_PATTERN = /^(?:Unknown error|No error message)$/;

export const THIRD_PARTY_MESSAGE_PATTERNS = [
  /formbricks/i,
  /googletagmanager/i,
  /config is null, maybe the init function was not called/,
  /\.get\(\)\.workspace\.data/,
];

const THIRD_PARTY_FILENAME_PATTERNS = [
  /^(?:chrome|moz|safari|safari-web|ms-browser)-extension:\/\//,
  /^webkit-masked-url:/,
  /\bwww\.googletagmanager\.com\b/,
  /\/gtm\.js\b/,
  /\/api2\//, // a proxy serves the tag manager under this first-party path
  /formbricks/i,
  /\bposthog\.com\b/,
];

const UNNAMED_FILE_PATTERN = /^(?:<anonymous>|\[native code\])$/;

/** React found the document changed under it, as machine translation does. */
const DOM_RECONCILIATION_PATTERNS = [
  /^Failed to execute 'removeChild' on 'Node': The node to be removed is not a child of this node\.$/,
  /^Failed to execute 'insertBefore' on 'Node': The node before which the new node is to be inserted is not a child of this node\.$/,
  /^Node\.removeChild: The node to be removed is not a child of this node$/,
  /^Node\.insertBefore: Child to insert before is not a child of this node$/,
];

const DEVICE_CLOCK_PATTERNS = [
  /org\.openid\.appauth\.general Code=-15 "ID Token expired"/,
  /org\.openid\.appauth\.general Code=-15 "Issued at time is more than \d+ seconds before or after the current time"/,
];

/** An answer of the backend's gateway without an error payload. */
export const BACKEND_HTTP_STATUS_PATTERN = /^Backend answered with HTTP (\d{3})$/;

/** The desktop app's forwarder got no answer from the backend. */
export const DESKTOP_PROXY_UNREACHABLE_PATTERN =
  /^Desktop app could not reach the backend \((ERR_[A-Z0-9_]+|other)\)$/;

/** The search client's error for an answer of the search service, under both spellings of its name. */
export const SERVER_ERROR_TYPES = ['MeilisearchApiError', 'MeiliSearchApiError'];

export function matchesAny(patterns: readonly RegExp[], texts: readonly string[]): boolean {
  return patterns.some((pattern) => texts.some((text) => pattern.test(text)));
}

/** Group 1 of every text that the pattern matches. */
export function matchedDetails(pattern: RegExp, texts: readonly string[]): string[] {
  return texts.flatMap((text) => pattern.exec(text)?.[1] ?? []);
}

/** The phone's sign-in library rejects tokens when the device clock is wrong. */
export function isDeviceClockError(texts: readonly string[]): boolean {
  return matchesAny(DEVICE_CLOCK_PATTERNS, texts);
}

/** One frame of our own code makes the stack ours. */
export function isThirdPartyStack(filenames: readonly string[]): boolean {
  const named = filenames.filter((name) => name !== '' && !UNNAMED_FILE_PATTERN.test(name));
  return named.length > 0 && named.every((name) => matchesAny(THIRD_PARTY_FILENAME_PATTERNS, [name]));
}

export function isDomReconciliationError({ errorType, message = '' }: ClientErrorInput): boolean {
  return (
    (errorType === undefined || errorType === 'NotFoundError') &&
    matchesAny(DOM_RECONCILIATION_PATTERNS, [message])
  );
}
