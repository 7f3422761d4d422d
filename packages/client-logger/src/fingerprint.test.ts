import { expect, test } from 'vitest';

import type { ClientErrorInput, ErrorClass } from './classes';
import { buildFingerprint, normalizeMessage, safeKeyPart } from './fingerprint';

test.each([
  ["Cannot read properties of null (reading 'id')", "Cannot read properties of null (reading 'id')"],
  ["(reading 'foo bar')", '(reading <str>)'],
  ['Failed to load "Mietrecht I"', 'Failed to load <str>'],
  ["Can't find 'x' or it's gone", "Can't find <str> or it's gone"],
  [
    'Request to /users/12345/items?x=1 failed after 3 retries',
    'Request to /users/:param/items failed after <n> retries',
  ],
  ['GET https://api2.example.de/cases/a1/text', 'GET https://api<n>.example.de/cases/:param/text'],
  ['/learning-paths-by-area/x', '/:param/x'],
  ['item 0f8fad5b-d9cb-469f-a165-70867728950e', 'item <id>'],
  ['node 0xDEADBEEF1 and deadbeef and k3j9x8q7w2', 'node <id> and deadbeef and <id>'],
  ['1234567 of 123', '[number] of <n>'],
  ['from 10.0.0.1', 'from <ip>'],
  [' two\n\t words ', 'two words'],
])('the stable form of %j', (message, normalized) => {
  expect(normalizeMessage(message)).toBe(normalized);
});

test('parts of a fingerprint hold no separator', () => {
  expect(safeKeyPart('a b|ü/c:d@e.f-g_h')).toBe('a_b__/c:d@e.f-g_h');
  expect(safeKeyPart('x'.repeat(120))).toHaveLength(100);
});

test.each<[ErrorClass, ClientErrorInput, string]>([
  [
    'defect',
    {
      errorType: 'TypeError',
      origin: 'rpc',
      procedure: 'flashcards.sets.getAll',
      message: "Cannot read properties of null (reading 'id')",
    },
    "defect|rpc|TypeError|flashcards.sets.getAll|-|Cannot read properties of null (reading 'id')",
  ],
  [
    'server',
    { identifier: 'internal-server-error', errorType: 'X', origin: 'app', operation: 'a.b' },
    'server|app|internal-server-error|-|a.b|',
  ],
  ['content', { contentType: 'case', contentId: 'c 1', message: 'x' }, 'content|case|c_1'],
  ['content', {}, 'content|-|'],
  ['network', { origin: 'rpc', message: 'Failed to fetch' }, 'network|rpc|because'],
])('a %s of %j', (errorClass, input, fingerprint) => {
  expect(buildFingerprint(input, { errorClass, reason: 'because' })).toBe(fingerprint);
});
