/*
 * Pins down which class and reason the rules give to a failure. A long table pairs each expected
 * answer with an input, and many inputs carry hints that contradict each other, because the order
 * of the rules is what matters. After the table come the complete answer with its fingerprint and
 * behaviour, the event limit per class, and the check of origins.
 */
import { describe, expect, test } from 'vitest';

import { type ClientErrorInput, ERROR_CLASS_BEHAVIOUR, isErrorOrigin } from './classes';
import { classifyError } from './classify';

/**
 * The DOM error that appears when something else has moved a node. It counts as third-party only
 * with the google-html mark and without the type TypeError; the google-font mark alone leaves it a
 * defect.
 */
const reconciliation =
  "Failed to execute 'removeChild' on 'Node': The node to be removed is not a child of this node.";
/**
 * Carries the status in the text only, so the rules must read it from there: 429 is expected, 503
 * is a server failure, and 404 matches nothing and falls back to defect.
 */
const gateway = (status: number) => `Backend answered with HTTP ${status}`;

// Read the rows as an order of precedence. A failure that the interface handled is expected even
// with status 500. The identifier not-found beats a failed fetch, while bad-request loses to it,
// yet beats status 500. A bad request is a defect for users.update but expected for demoSeed.run.
// A module that fails to load means a stale client, unless the device is offline. Going offline
// explains a bare message from the router, not one from the app. What no rule claims, even an
// empty input, is a defect.
test.each<[string, ClientErrorInput]>([
  // What the interface deals with itself
  [
    'expected handled:boot-recovery',
    { handledBy: 'boot-recovery', identifier: 'bad-request', httpStatus: 500 },
  ],
  ['expected identifier:not-found', { identifier: 'not-found', message: 'Failed to fetch' }],
  ['expected identifier:not-found', { apiCode: 'NOT_FOUND' }],
  ['expected identifier:bad-request', { identifier: 'bad-request', procedure: 'demoSeed.run' }],
  ['expected backend-refusal', { message: 'Backend refused the request (maintenance)' }],
  ['expected device-clock', { message: 'x org.openid.appauth.general Code=-15 "ID Token expired" y' }],
  ['expected view-transition', { message: 'AbortError: Transition was skipped' }],
  ['expected status-429', { httpStatus: 429 }],
  ['expected gateway-429', { causeMessages: [gateway(429)] }],

  // An old build, other people's code
  ['stale-client module-load', { message: 'Importing a module script failed.' }],
  ['third-party third-party-origin', { origin: 'third-party', message: 'Failed to fetch' }],
  ['third-party third-party-stack', { stackFilenames: ['chrome-extension://x/a.js', '<anonymous>', ''] }],
  ['defect fallback', { stackFilenames: ['chrome-extension://x/a.js', 'https://app.example/assets/a.js'] }],
  ['defect fallback', { stackFilenames: ['<anonymous>'] }],
  ['third-party third-party-stack', { thirdPartyCode: true }],
  ['third-party page-translation', { message: reconciliation, pageTranslation: 'google-html' }],
  ['defect fallback', { message: reconciliation, pageTranslation: 'google-font' }],
  ['defect fallback', { message: reconciliation, pageTranslation: 'google-html', errorType: 'TypeError' }],
  ['third-party third-party-message', { message: 'Formbricks: no environment' }],

  // The connection
  ['network network-message', { identifier: 'bad-request', message: 'Failed to fetch' }],
  ['network network-message', { message: 'Failed to fetch dynamically imported module: x', online: false }],
  ['network offline', { message: 'Importing a module script failed', online: false }],
  ['network offline', { origin: 'router', message: 'x', online: false }],
  ['defect fallback', { origin: 'app', message: 'x', online: false }],
  ['network api-code', { apiCode: 'TIMEOUT' }],
  ['network network-type', { errorType: 'TimeoutError' }],
  ['network connection-lost', { origin: 'rpc', message: 'Unknown error' }],
  ['defect fallback', { origin: 'app', message: 'Unknown error' }],
  [
    'network desktop-proxy:ERR_NAME_NOT_RESOLVED',
    { causeMessages: ['Desktop app could not reach the backend (ERR_NAME_NOT_RESOLVED)'] },
  ],

  // The live event stream
  ['network sse-unreachable', { origin: 'sse', operation: 'sse.outage', sseBackendReachable: false }],
  [
    'defect fallback',
    {
      origin: 'sse',
      operation: 'sse.outage',
      sseBackendReachable: true,
      sseDisconnectedMs: 300_000,
      online: true,
      visible: true,
      message: 'Failed to fetch',
    },
  ],
  ['network network-message', { origin: 'sse', sseDisconnectedMs: 299_999, message: 'Failed to fetch' }],
  [
    'network network-message',
    { origin: 'sse', sseDisconnectedMs: 300_000, visible: false, message: 'timeout' },
  ],

  // The backend and us
  ['content content-id', { contentId: 'c1', httpStatus: 500 }],
  ['server identifier:internal-server-error', { apiCode: 'INTERNAL_SERVER_ERROR' }],
  ['server server-type', { errorType: 'MeiliSearchApiError' }],
  ['server status-5xx', { httpStatus: 500 }],
  ['server gateway-5xx', { message: gateway(503) }],
  ['defect fallback', { message: gateway(404) }],
  [
    'defect identifier:bad-request',
    { identifier: 'bad-request', procedure: 'users.update', httpStatus: 500 },
  ],
  ['defect unknown-identifier', { identifier: 'constructor' }],
  ['defect fallback', {}],
])('%s: %j', (expected, input) => {
  // The stream rows turn on one limit: a backend that can be reached and 300,000 ms without
  // connection make a defect on a visible, online page, despite the failed fetch in the message.
  // One millisecond less, or a hidden page, leaves it a network failure.
  const { errorClass, reason } = classifyError(input);
  // Class and reason are compared as one text, so a row also fails when the right class comes from
  // the wrong rule. The identifier "constructor" must end as unknown: plain objects inherit that
  // name, and a careless lookup would find it.
  expect(`${errorClass} ${reason}`).toBe(expected);
});

describe('the answer', () => {
  // INTERNAL_SERVER_ERROR is translated to internal-server-error before the fingerprint is made,
  // so a failure groups alike whether the backend sent the code or the identifier. The dashes
  // stand for the missing procedure and operation.
  test('carries the behaviour of the class and groups by the identifier behind the API code', () => {
    expect(classifyError({ apiCode: 'INTERNAL_SERVER_ERROR', origin: 'rpc', message: 'x' })).toEqual({
      errorClass: 'server',
      reason: 'identifier:internal-server-error',
      fingerprint: 'server|rpc|internal-server-error|-|-|x',
      issue: true,
      level: 'error',
      replayLink: true,
    });
  });

  test('limits events only for content that fails to show', () => {
    // Keeps the classes that have a limit set; a limit given to any further class makes this test
    // fail.
    const limited = Object.entries(ERROR_CLASS_BEHAVIOUR).filter(
      ([, { maxEventsPerFingerprint }]) => maxEventsPerFingerprint,
    );
    expect(limited.map(([errorClass]) => errorClass)).toEqual(['content']);
  });
});

test('an origin is one of the list', () => {
  // The name toString exists on every object, so it shows that the check compares with the listed
  // values and does not look up a property.
  expect([isErrorOrigin('rpc'), isErrorOrigin('toString'), isErrorOrigin(undefined)]).toEqual([
    true,
    false,
    false,
  ]);
});
