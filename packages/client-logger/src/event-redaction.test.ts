import { describe, expect, test } from 'vitest';

import {
  redactBreadcrumb,
  redactEvent,
  redactRequest,
  redactSelector,
  redactSpan,
  redactTransaction,
} from './event-redaction';

const mail = 'lena@example.de';

test('an event keeps its facts and loses the person', () => {
  const event = redactEvent({
    message: `Kein Konto für ${mail}`,
    logentry: { message: mail, params: [mail, { token: 'x' }] },
    exception: {
      values: [
        {
          type: 'TypeError',
          value: `Failed for ${mail}`,
          mechanism: { type: 'generic', data: { password: 'x', handler: 'click' } },
          stacktrace: {
            frames: [{ filename: '/a.js?t=1', abs_path: 'https://x.de/a.js#1', vars: { mail } }],
          },
        },
      ],
    },
    contexts: {
      trace: { trace_id: 't', data: { url: '/a?b=c' } },
      os: { name: 'macOS', token: 'x' },
      state: { typed: 'Meine Lösung' },
      broken: undefined,
    },
    extra: { input: { text: 'Meine Lösung' }, note: mail },
    tags: { note: mail, count: 1 },
    breadcrumbs: [{ category: 'log', message: mail }],
    user: { id: 'u1', email: mail },
    transaction: '/confirm?token=x',
  });

  expect(event).toEqual({
    message: 'Kein Konto für [email]',
    logentry: { message: '[email]', params: ['[email]', { token: '[redacted]' }] },
    exception: {
      values: [
        {
          type: 'TypeError',
          value: 'Failed for [email]',
          mechanism: { type: 'generic', data: { password: '[redacted]', handler: 'click' } },
          stacktrace: { frames: [{ filename: '/a.js', abs_path: 'https://x.de/a.js' }] },
        },
      ],
    },
    contexts: {
      trace: { trace_id: 't', data: { url: '/a?b=c' } },
      os: { name: 'macOS', token: '[redacted]' },
      state: { typed: 'string' },
    },
    extra: { input: { text: 'string' }, note: '[email]' },
    tags: { note: '[email]', count: 1 },
    breadcrumbs: [{ category: 'log', message: '[email]' }],
    user: { id: 'u1' },
    transaction: '/confirm',
  });
});

test('a user without an id is nobody', () => {
  expect(redactEvent({ user: { email: mail } as { id?: string } }).user).toBeUndefined();
});

test('a request tells its address, method, shape and client', () => {
  const headers = {
    'User-Agent': 'Chrome',
    REFERER: 'https://x.de/?a=b',
    Cookie: 'session=1',
    'x-forwarded-for': '1',
  };
  const request = {
    url: '/a?b',
    method: 'POST',
    data: { text: 'x' },
    headers,
    cookies: { a: 'b' },
    query_string: 'b',
  };
  expect(redactRequest(request)).toEqual({
    url: '/a',
    method: 'POST',
    data: { text: 'string' },
    headers: { 'User-Agent': 'Chrome', REFERER: 'https://x.de/' },
  });
  expect(redactRequest({})).toEqual({});
});

test.each(['Lösung senden', 'Lösung "Erna" senden', '"Erna" > ["BGB"] AT', 'a"].b\nc', '[type="x"] y', '"'])(
  'a selector keeps the element and hides its label: %s',
  (label) => {
    expect(
      redactSelector(`button[data-testid="send"][aria-label="${label}"][role="link"] > a[title='${label}']`),
    ).toBe(`button[data-testid="send"][aria-label="[text]"][role="link"] > a[title="[text]"]`);
  },
);

describe('breadcrumbs', () => {
  test.each([
    [
      'clicks by their selector',
      { category: 'ui.click', message: 'div[title="an a@b.de"]' },
      { category: 'ui.click', message: 'div[title="[text]"]' },
    ],
    [
      'requests without any part of their query',
      {
        category: 'fetch',
        data: { url: '/a/123456?q=x', 'url.query': 'q=x', 'url.fragment': 'y', status_code: 200 },
      },
      { category: 'fetch', data: { url: '/a/123456', status_code: 200 } },
    ],
    [
      'console lines without their arguments, secrets never, inputs by their shape',
      {
        message: mail,
        data: { arguments: [mail], password: 'x', body: 'Meine Lösung', email: `an ${mail}`, to: 7 },
      },
      { message: '[email]', data: { password: '[redacted]', body: 'string', email: 'an [email]', to: 7 } },
    ],
  ])('%s', (_rule, breadcrumb, redacted) => {
    expect(redactBreadcrumb(breadcrumb)).toEqual(redacted);
  });
});

test('a span loses its query in both formats', () => {
  const attributes = () => ({
    'http.query': 'a=b',
    'url.full': `https://x.de/${mail}?a=b`,
    'sentry.segment.name': { value: '/a?b', type: 'string' },
    'http.method': 'GET',
    'code.file.path': 'https://x.de/reset-password?token=a#b',
    'lcp.element': 'main > h1#title[title="Meine Lösung"]',
  });
  const redacted = {
    'url.full': 'https://x.de/[email]',
    'sentry.segment.name': { value: '/a', type: 'string' },
    'http.method': 'GET',
    'code.file.path': 'https://x.de/reset-password',
    'lcp.element': 'main > h1#title[title="[text]"]',
  };
  expect(redactSpan({ name: 'GET /a?b=c', attributes: attributes() })).toEqual({
    name: 'GET /a',
    attributes: redacted,
  });
  expect(redactSpan({ description: 'GET /a#b', data: attributes() })).toEqual({
    description: 'GET /a',
    data: redacted,
  });
});

test('a transaction is cleaned down to its spans', () => {
  const event = redactTransaction({
    transaction: '/a?b',
    contexts: { trace: { trace_id: 't', data: { 'url.full': '/a?b' } } },
    spans: [{ description: 'GET /c?d' }],
  });
  expect(event).toEqual({
    transaction: '/a',
    contexts: { trace: { trace_id: 't', data: { 'url.full': '/a' } } },
    spans: [{ description: 'GET /c' }],
  });
});
