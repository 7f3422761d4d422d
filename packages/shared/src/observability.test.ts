import { expect, test } from 'vitest';

import { CLIENT_VERSION_PATTERN, logIdOf, parseLogId } from './observability';

const uuid = '0f8fad5b-d9cb-469f-a165-70867728950e';
const trace = '4bf92f3577b34da6a3ce929d0e0e4736';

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
