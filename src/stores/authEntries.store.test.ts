import { expect, test } from 'vitest';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { readAwaitedCode } from './authEntries.store';

const sentMinutesAgo = (minutes: number) =>
  JSON.stringify({ email: 'lena@beispiel.de', isCodeSent: true, since: Date.now() - minutes * 60_000 });

test.each([
  ['was sent a moment ago', sentMinutesAgo(1), true],
  ['has run out', sentMinutesAgo(10), false],
  ['was noted by half', sentMinutesAgo(1).slice(0, -5), false],
])('a code that %s is waited for or not', (_case, stored, isAwaited) => {
  sessionStorage.setItem(USER_STORAGE_KEYS.awaitedCode, stored);
  expect(readAwaitedCode() !== undefined).toBe(isAwaited);
});
