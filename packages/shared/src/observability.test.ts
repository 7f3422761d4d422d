import { describe, expect, test } from 'vitest';

import {
  buildCloudLogLink,
  CLIENT_VERSION_PATTERN,
  logIdOf,
  parseLogId,
  tagEventWithCloudLogLink,
} from './observability';

const uuid = '0f8fad5b-d9cb-469f-a165-70867728950e';
const trace = '4bf92f3577b34da6a3ce929d0e0e4736';
const at = Date.UTC(2026, 0, 31, 12, 0, 0, 750);
const windowOf = (project: string) =>
  `;timeRange=2026-01-31T11:00:00Z%2F2026-01-31T13:00:00Z?project=${project}`;

test.each([
  [' 1A2B3C4D ', { kind: 'errorId', value: '1a2b3c4d' }],
  [uuid.toUpperCase(), { kind: 'reqId', value: uuid }],
  [trace, { kind: 'traceId', value: trace }],
  ['1a2b3c4', undefined],
  ['1a2b3c4d; DROP', undefined],
])('the log id in %j', (text, id) => {
  expect(parseLogId(text)).toEqual(id);
});

test('an id counts only as its own kind', () => {
  expect(logIdOf(uuid, 'reqId')).toBe(uuid);
  expect(logIdOf(uuid, 'errorId')).toBeUndefined();
  expect(logIdOf(12345678, 'errorId')).toBeUndefined();
});

test.each([
  ['1.4.0', true],
  ['desktop_1.4.0-beta+7', true],
  ['x'.repeat(64), true],
  ['x'.repeat(65), false],
  ['-1', false],
  ['1.0\n', false],
  ['', false],
])('client version %j', (version, isValid) => {
  expect(CLIENT_VERSION_PATTERN.test(version)).toBe(isValid);
});

describe('cloud log link', () => {
  test.each([
    ['the request id first', { errorId: '1a2b3c4d', reqId: uuid }, `%22${uuid}%22`],
    ['then the error id', { errorId: '1A2B3C4D', traceId: trace }, 'jsonPayload.errorId%3D%221a2b3c4d%22'],
    ['then the trace', { reqId: 'none', traceId: trace }, `trace%3A%22${trace}%22`],
  ])('searches for %s', (_rule, ids, query) => {
    expect(buildCloudLogLink({ at, environment: 'staging', ids })).toBe(
      `https://console.cloud.google.com/logs/query;query=${query}${windowOf('veltrana-staging')}`,
    );
  });

  test.each([
    ['an environment without a project', { at, environment: 'localhost', ids: { reqId: uuid } }],
    ["a name of the table's prototype", { at, environment: 'constructor', ids: { reqId: uuid } }],
    ['no id', { at, environment: 'staging', ids: {} }],
    ['no time', { at: Number.NaN, environment: 'staging', ids: { reqId: uuid } }],
    ['a time no calendar knows', { at: 1e300, environment: 'staging', ids: { reqId: uuid } }],
  ])('is missing for %s', (_case, input) => {
    expect(buildCloudLogLink(input)).toBeUndefined();
  });

  test('lands in the tags of an event, which keeps its others', () => {
    const event = {
      timestamp: at / 1000,
      tags: { class: 'server', error_id: '1a2b3c4d' },
      contexts: { trace: { trace_id: trace } },
    };
    tagEventWithCloudLogLink(event, { environment: 'production', useTrace: true });
    expect(event.tags).toEqual({
      class: 'server',
      error_id: '1a2b3c4d',
      cloud_logging_url: expect.stringContaining('errorId%3D%221a2b3c4d%22'),
    });
  });

  test('needs leave to search for the trace', () => {
    const event = { contexts: { trace: { trace_id: trace } } };
    const tagged = (useTrace: boolean) =>
      'tags' in tagEventWithCloudLogLink(structuredClone(event), { environment: 'staging', useTrace });
    expect([tagged(false), tagged(true)]).toEqual([false, true]);
  });
});
