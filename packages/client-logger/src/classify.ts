import { readBackendRefusal } from '@veltrana/shared/client-errors';

import {
  type ClientErrorInput,
  ERROR_CLASS_BEHAVIOUR,
  type ErrorClass,
  type ErrorLevel,
  type ErrorOrigin,
  type RuleMatch,
} from './classes';
import { buildFingerprint } from './fingerprint';
import { classForIdentifier, identifierForApiCode } from './identifiers';
import {
  API_CONNECTION_LOST_PATTERN,
  BACKEND_HTTP_STATUS_PATTERN,
  DESKTOP_PROXY_UNREACHABLE_PATTERN,
  isDeviceClockError,
  isDomReconciliationError,
  isThirdPartyStack,
  matchedDetails,
  matchesAny,
  NETWORK_API_CODES,
  NETWORK_ERROR_TYPES,
  NETWORK_PATTERNS,
  SERVER_ERROR_TYPES,
  STALE_CLIENT_PATTERNS,
  THIRD_PARTY_MESSAGE_PATTERNS,
  VIEW_TRANSITION_ABORT_PATTERNS,
} from './recognisers';
import { boundedText } from './redaction';

export type ErrorClassification = {
  errorClass: ErrorClass;
  reason: string;
  fingerprint: string;
  issue: boolean;
  level: ErrorLevel;
  replayLink: boolean;
};

/** Decides what a failure is. The first rule that knows it wins. */
export function classifyError(given: ClientErrorInput): ErrorClassification {
  const texts = [given.message ?? '', ...(given.causeMessages ?? [])].map(boundedText);
  const identifier = given.identifier || identifierForApiCode(given.apiCode);
  const input = { ...given, identifier, message: texts[0] };
  const match = firstMatch(input, texts) ?? unmatched(input);
  const { issue, level, replayLink } = ERROR_CLASS_BEHAVIOUR[match.errorClass];
  return { ...match, fingerprint: buildFingerprint(input, match), issue, level, replayLink };
}

type Rule = [ErrorClass, (input: ClientErrorInput, texts: readonly string[]) => string | false | undefined];

/** Each rule names the class it stands for and gives a reason when it applies. */
const RULES: readonly Rule[] = [
  ['expected', ({ handledBy }) => handledBy && `handled:${handledBy}`],
  ['expected', (input) => identifierReason(input, 'expected')],
  ['expected', (_, texts) => texts.some(readBackendRefusal) && 'backend-refusal'], // a status page takes over
  ['expected', (_, texts) => isDeviceClockError(texts) && 'device-clock'],
  ['expected', (_, texts) => matchesAny(VIEW_TRANSITION_ABORT_PATTERNS, texts) && 'view-transition'],
  ['expected', (input) => !input.identifier && input.httpStatus === 429 && 'status-429'],
  ['expected', (input, texts) => gatewayStatuses(input, texts).includes(429) && 'gateway-429'],
  [
    'stale-client',
    ({ online }, texts) => online !== false && matchesAny(STALE_CLIENT_PATTERNS, texts) && 'module-load',
  ],
  ['third-party', thirdPartyReason],
  ['network', (input, texts) => outageReason(input, texts)],
  ['content', ({ contentId }) => contentId && 'content-id'],
  ['server', (input) => identifierReason(input, 'server')],
  ['server', ({ errorType }) => SERVER_ERROR_TYPES.some((type) => type === errorType) && 'server-type'],
  ['server', ({ identifier, httpStatus = 0 }) => !identifier && httpStatus >= 500 && 'status-5xx'],
  [
    'server',
    (input, texts) => gatewayStatuses(input, texts).some((status) => status >= 500) && 'gateway-5xx',
  ],
  ['defect', (input) => identifierReason(input, 'defect')],
];

function firstMatch(input: ClientErrorInput, texts: readonly string[]): RuleMatch | undefined {
  for (const [errorClass, apply] of RULES) {
    const reason = apply(input, texts);
    if (reason) return { errorClass, reason };
  }
  return undefined;
}

function unmatched({ identifier }: ClientErrorInput): RuleMatch {
  return { errorClass: 'defect', reason: identifier ? 'unknown-identifier' : 'fallback' };
}

function identifierReason({ identifier, procedure }: ClientErrorInput, errorClass: ErrorClass) {
  if (!identifier || classForIdentifier(identifier, procedure) !== errorClass) return undefined;
  return `identifier:${identifier}`;
}

/** Statuses of gateway answers. An identifier says more than the status, so it silences them. */
function gatewayStatuses({ identifier }: ClientErrorInput, texts: readonly string[]): number[] {
  return identifier ? [] : matchedDetails(BACKEND_HTTP_STATUS_PATTERN, texts).map(Number);
}

function thirdPartyReason(input: ClientErrorInput, texts: readonly string[]): string | undefined {
  if (input.origin === 'third-party') return 'third-party-origin';
  if (input.thirdPartyCode || isThirdPartyStack(input.stackFilenames ?? [])) return 'third-party-stack';
  if (input.pageTranslation === 'google-html' && isDomReconciliationError(input)) return 'page-translation';
  if (matchesAny(THIRD_PARTY_MESSAGE_PATTERNS, texts)) return 'third-party-message';
  return undefined;
}

export const SSE_OUTAGE_OPERATION = 'sse.outage';
export const SSE_PERSISTENT_DISCONNECT_MS = 300_000;

function outageReason(input: ClientErrorInput, texts: readonly string[]): string | undefined {
  if (input.origin === 'sse') {
    const isOutage = input.operation === SSE_OUTAGE_OPERATION && !input.identifier;
    if (isOutage && input.sseBackendReachable === false) return 'sse-unreachable';

    // A stream that stays down while the device is fine is our problem, whatever the error says.
    const isLasting = (input.sseDisconnectedMs ?? 0) >= SSE_PERSISTENT_DISCONNECT_MS;
    if (isLasting && input.online !== false && input.visible !== false) return undefined;
  }
  return networkReason(input, texts);
}

/** Why a failure is the connection's, or nothing when it is not. */
function networkReason(input: ClientErrorInput, texts: readonly string[]): string | undefined {
  const { apiCode = '', errorType = '', identifier, origin = 'unknown' } = input;
  const [proxyError] = matchedDetails(DESKTOP_PROXY_UNREACHABLE_PATTERN, texts);
  if (proxyError) return `desktop-proxy:${proxyError}`;
  if (NETWORK_ERROR_TYPES.includes(errorType)) return 'network-type';
  if (NETWORK_API_CODES.includes(apiCode)) return 'api-code';
  if (matchesAny(NETWORK_PATTERNS, texts)) return 'network-message';

  const isStreamOrCall = origin === 'rpc' || origin === 'sse';
  if (isStreamOrCall && !identifier && matchesAny([API_CONNECTION_LOST_PATTERN], texts)) {
    return 'connection-lost';
  }
  const needsNetwork = REQUEST_ORIGINS.includes(origin) || matchesAny(STALE_CLIENT_PATTERNS, texts);
  return input.online === false && needsNetwork ? 'offline' : undefined;
}

const REQUEST_ORIGINS: readonly ErrorOrigin[] = ['boot', 'router', 'sse', 'rpc'];
