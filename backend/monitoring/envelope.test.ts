/*
 * Checks that `readEnvelope` finds the end of each payload. Every case puts an attachment before
 * an event, whose type and payload come out right only if the attachment ended at the correct
 * byte.
 */
import { expect, test } from 'vitest';

import { readEnvelope } from './envelope';

// Lengths count bytes, not characters: in the first case the ä takes two, so five characters make
// 6.
test.each([
  [
    'payloads as long as announced, line breaks and all',
    '{"type":"attachment","length":6}\nä\nb\nc\n{"type":"event"}\n{}',
  ],
  ['payloads that end with their line', '{"type":"attachment"}\nabc\n{"type":"event","length":2}\n{}\n'],
  ['empty payloads', '{"type":"attachment","length":0}\n\n{"type":"event","length":2}\n{}'],
])('reads %s', (_rule, items) => {
  const envelope = readEnvelope(Buffer.from(`{"event_id":"9ec79c33ec9942ab8353589fcb2e04dc"}\n${items}`));
  expect(envelope.eventId).toBe('9ec79c33ec9942ab8353589fcb2e04dc');
  expect(envelope.items.map(({ type }) => type)).toEqual(['attachment', 'event']);
  expect(envelope.items[1]?.payload.toString()).toBe('{}');
});
