/*
 * Checks the waiting time for a new code and whether one may be requested, at fixed clock values.
 */
import { expect, test } from 'vitest';

import { canRequestNewCode, codeCooldownSeconds } from './emailCode';

const sentAt = 1_000_000;

// At 59.2 s the remaining 0.8 s round up to 1. At -300 ms, 60.3 s would round to 61 and are capped
// at 60. A used-up code may be replaced although 60 s remain.
test.each([
  ['just now', { email: 'A@b.de', sentAt }, 0, 60, false],
  ['a moment before the clock was read', { email: 'a@b.de', sentAt }, -300, 60, false],
  ['59.2 s ago', { email: 'a@b.de', sentAt }, 59_200, 1, false],
  ['61 s ago', { email: 'a@b.de', sentAt }, 61_000, 0, true],
  ['for another address', { email: 'x@b.de', sentAt }, 0, 0, true],
  ['and used up', { email: 'a@b.de', sentAt, isUsedUp: true }, 0, 60, true],
  ['never', undefined, 0, 0, true],
])('with a code sent %s', (_when, sentCode, elapsed, seconds, canRequest) => {
  expect(codeCooldownSeconds(sentCode, 'a@b.de', sentAt + elapsed)).toBe(seconds);
  expect(canRequestNewCode(sentCode, 'a@b.de', sentAt + elapsed)).toBe(canRequest);
});
