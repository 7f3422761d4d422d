/*
 * Runs the browser logger against a fake SDK that collects captured errors in an array. A report
 * is followed in two steps, as with a real SDK: the logger captures an error, then the test hands
 * that very error back through beforeSend and looks at the finished event. Other cases send events
 * that no report preceded, so the logger has to judge them itself, or objects that cannot be
 * changed. The rest covers sampling, the summary on leaving the page and the detection of page
 * translation.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { browserEnvironment, createBrowserLogger, detectPageTranslation } from './browser';
import type { MonitoringEvent } from './event-redaction';

/**
 * Must be a UUID in lower case, and the address below must fit the replay pattern as a whole, or
 * the tags would be dropped.
 */
const session = '0198a4b2-1111-7222-8333-444455556666';
const replay = `https://eu.posthog.com/project/12/replay/${session}?t=35`;

/**
 * Options are spread last and may replace the SDK too. Without a window among them, nothing
 * listens for pagehide.
 */
function setUp(options: Partial<Parameters<typeof createBrowserLogger>[0]> = {}) {
  const errors: Error[] = [];
  const info = vi.fn<(message: string, attributes: object) => void>();
  const sdk = {
    addBreadcrumb: () => {},
    captureException: (error: Error) => errors.push(error),
    isInitialized: () => true,
    logger: { info },
  };
  return { errors, info, logger: createBrowserLogger({ sdk, ...options }) };
}

const eventOf = (type: string, value: string, more: MonitoringEvent = {}): MonitoringEvent => ({
  exception: { values: [{ type, value, ...more.exception?.values?.[0] }] },
  ...more,
});

// The translation marks are read from the one document that these tests share, so a mark left
// behind would change what the next test detects.
afterEach(() => {
  document.documentElement.className = '';
  document.body.innerHTML = '';
});

test('an event of a report leaves cleaned, grouped and tagged', () => {
  // The extra tags cover each outcome: replay tags pass unchanged, note is redacted, the number is
  // dropped, and class loses to the record's own tag.
  const { errors, logger } = setUp({
    getExtraTags: () => ({
      posthog_session_id: session,
      posthog_replay_url: replay,
      class: 'x',
      note: 'a@b.de',
      n: 1,
    }),
  });
  logger.reportError(new Error('Für a@b.de'), { operation: 'a.b' });
  const event = logger.beforeSend(
    { ...eventOf('Error', 'Für a@b.de'), tags: { own: 'c@d.de' }, user: { id: 'u' } },
    { originalException: errors[0] },
  );
  // The fingerprint lists class, origin, identifier or error type, procedure, operation and
  // cleaned message, with a dash for what is missing.
  expect(event).toMatchObject({
    exception: { values: [{ value: 'Für [email]' }] },
    tags: {
      own: '[email]',
      note: '[email]',
      posthog_session_id: session,
      posthog_replay_url: replay,
      class: 'defect',
      operation: 'a.b',
    },
    contexts: { fields: { operation: 'a.b' } },
    fingerprint: ['defect|app|Error|-|a.b|Für [email]'],
    level: 'error',
  });
  expect(event?.tags).not.toHaveProperty('n');

  // The SDK's own global handler sees the same error again.
  expect(logger.beforeSend(eventOf('Error', 'x'), { originalException: errors[0] })).toBeNull();
});

// A replay tag needs a known name, a value that fits its pattern in full, and a record that allows
// replay links. Each row breaks one of these, and the tag is then dropped, not redacted.
test.each([
  ['content never links a replay', { replayLink: false }, { posthog_replay_url: replay }],
  ['a session id in capitals', {}, { posthog_session_id: session.toUpperCase() }],
  ['another address', {}, { posthog_replay_url: `${replay}&email=a@b.de` }],
  ['an unknown replay tag', {}, { posthog_person: session }],
])('no extra tag: %s', (_case, record, tags) => {
  // The row's record is spread last below, so the first row can turn the replay link off while the
  // others keep it.
  const { logger } = setUp({ getExtraTags: () => tags });
  expect(logger.extraTagsFor({ errorClass: 'defect', replayLink: true, ...record })).toEqual({});
});

// The last column is the fingerprint, or null for an event that is not sent. NOT_FOUND counts as
// an API code because the whole message looks like one. The identifier tag "unknown" gives way to
// errorIdentifier. In the extension case the SDK's own frame is ignored, which leaves no file of
// the page in the stack. In the last row the cause comes first in the list, and its failed fetch
// makes the event a network failure.
test.each<[string, MonitoringEvent, unknown, string | null]>([
  [
    'global errors',
    eventOf('TypeError', 'x', {
      exception: {
        values: [
          { type: 'TypeError', value: 'x', mechanism: { type: 'auto.browser.global_handlers.onerror' } },
        ],
      },
    }),
    new Error('x'),
    'defect|global|TypeError|-|-|x',
  ],
  [
    'API errors by what the backend said',
    eventOf('TRPCClientError', 'x'),
    Object.assign(new Error('x'), { data: { code: 'INTERNAL_SERVER_ERROR', path: 'a.b' } }),
    'server|rpc|internal-server-error|a.b|-|x',
  ],
  ['API errors that only name their code', eventOf('TRPCClientError', 'NOT_FOUND'), undefined, null],
  [
    'tags before guesses',
    {
      ...eventOf('Error', 'x'),
      tags: { origin: 'router', identifier: 'unknown', errorIdentifier: 'bad-request' },
    },
    undefined,
    'defect|router|bad-request|-|-|x',
  ],
  ['foreign scripts', { ...eventOf('Error', 'x'), tags: { third_party_code: true } }, undefined, null],
  [
    "extensions, below the SDK's own frame",
    {
      exception: {
        values: [
          {
            type: 'Error',
            value: 'x',
            stacktrace: {
              frames: [
                { function: 'sentryWrapped', filename: 'https://x.de/assets/a.js' },
                { filename: 'chrome-extension://x/a.js' },
              ],
            },
          },
        ],
      },
    },
    undefined,
    null,
  ],
  ['console lines', { message: 'x', tags: { logger: 'console' } }, undefined, 'defect|console|Error|-|-|x'],
  [
    'a cause that broke the connection',
    { exception: { values: [{ value: 'Failed to fetch' }, { value: 'x' }] } },
    undefined,
    null,
  ],
])('what the SDK catches itself: %s', (_case, event, exception, fingerprint) => {
  const { logger } = setUp();
  const sent = logger.beforeSend(event, { originalException: exception });
  // An unsent event is null and has no fingerprint, so both ways of having none end as null.
  expect(sent?.fingerprint?.[0] ?? null).toBe(fingerprint);
});

test('what cannot be cleaned is not sent', () => {
  const { logger } = setUp();
  // Writing to a frozen object throws in module code. The hooks catch that and answer null, which
  // tells the SDK to drop the item.
  const frozen = Object.freeze({ message: 'a@b.de', data: {} });
  expect(logger.beforeBreadcrumb(frozen)).toBeNull();
  expect(logger.beforeSendTransaction(frozen)).toBeNull();
  expect(logger.beforeSend(frozen, {})).toBeNull();
});

test('a share of the counted failures leaves a log line', () => {
  // With the default rate of 0.01, a draw of 0.009 is below it and logs, while 0.01 is not.
  // Further draws would give 1 and stay silent.
  const draws = [0.009, 0.01];
  const { info, logger } = setUp({ random: () => draws.shift() ?? 1 });
  logger.reportError(new Error('timeout'));
  logger.reportError(new Error('timeout'));
  // A timeout is of class network, which is counted and makes no issue. Its fingerprint ends with
  // the rule's reason, not with the message.
  expect(info.mock.calls).toEqual([
    ['Client error counted', { class: 'network', fingerprint: 'network|app|network-message' }],
  ]);
});

test('a page that hides sends the summary that is due', () => {
  const { errors } = (() => {
    const context = setUp({ window });
    // Repeats one failure until a summary of the held-back reports is due.
    for (let i = 0; i < 6; i += 1) context.logger.reportError(new Error('x'));
    return context;
  })();
  // The listener was added to the real window, so the event reaches it without a call from the
  // test.
  window.dispatchEvent(new Event('pagehide'));
  expect(errors.at(-1)?.name).toBe('ThrottledErrorsReport');
});

test('page translation is recognised by its marks, the strongest first', () => {
  expect(detectPageTranslation(document)).toBe('none');
  document.body.innerHTML = '<p _msttexthash="1"></p>';
  expect(detectPageTranslation(document)).toBe('microsoft-attribute');
  // Appends, so the Microsoft mark is still there and the Google font has to win by rank. The
  // class set on the html element below outranks both.
  document.body.innerHTML += '<font dir="auto" style="vertical-align: inherit;"></font>';
  expect(detectPageTranslation(document)).toBe('google-font');
  document.documentElement.className = 'translated-ltr';
  expect(browserEnvironment()).toEqual({ online: true, visible: true, pageTranslation: 'google-html' });
  expect(
    detectPageTranslation({
      // A lookup that throws gives undefined, which says "not known" and differs from "none".
      querySelector: () => {
        throw new Error('gone');
      },
    }),
  ).toBeUndefined();
});
