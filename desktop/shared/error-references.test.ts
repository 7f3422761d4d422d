/*
 * Checks which reported values are accepted as error references and how the list of recent ones is
 * kept.
 */
import { expect, test } from 'vitest';

import { addErrorReference, readErrorReference, type RecordedErrorReference } from './error-references';

const eventId = '0123456789abcdef0123456789abcdef';

// A missing errorId is read as null, but a present one must match exactly: capitals, a leading
// space or an extra character reject the whole reference.
test.each([
  [
    { eventId, errorId: '89abcdef', text: 'x' },
    { eventId, errorId: '89abcdef' },
  ],
  [{ eventId }, { eventId, errorId: null }],
  [
    { eventId, errorId: null },
    { eventId, errorId: null },
  ],
  [{ eventId, errorId: '89ABCDEF' }, null],
  [{ eventId, errorId: ' 89abcdef' }, null],
  [{ eventId, errorId: '89abcdef0' }, null],
  [{ eventId, errorId: '' }, null],
  [{ eventId: eventId.toUpperCase() }, null],
  [{ eventId: eventId.slice(1) }, null],
  [{ eventId: `${eventId}\n` }, null],
  [{ errorId: '89abcdef' }, null],
  [null, null],
])('%j is read as %j', (value, reference) => {
  expect(readErrorReference(value)).toEqual(reference);
});

test('the five newest events are kept, each with what was last said about it', () => {
  // The index serves as time. "f" pushes out "a"; the second "c" replaces its own earlier entry,
  // so "b" keeps its place.
  const list = ['a', 'b', 'c', 'd', 'e', 'f', 'c'].reduce<RecordedErrorReference[]>(
    (earlier, event, time) => addErrorReference(earlier, { eventId: event, errorId: String(time) }, time),
    [],
  );
  expect(list.map((entry) => [entry.eventId, entry.errorId, entry.receivedAt])).toEqual([
    ['c', '6', 6],
    ['f', '5', 5],
    ['e', '4', 4],
    ['d', '3', 3],
    ['b', '1', 1],
  ]);
});
