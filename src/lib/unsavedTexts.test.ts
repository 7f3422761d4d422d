import { afterEach, expect, test, vi } from 'vitest';

import { USER_STORAGE_KEYS } from './userData';

afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

/** The page as it starts, with somebody signed in. */
async function startAs(userId: string) {
  vi.resetModules();
  const { claimUnsavedText, forgetUnsavedText } = await import('./userData');
  claimUnsavedText(userId);
  return { forgetUnsavedText, ...(await import('./unsavedTexts')) };
}

const leave = () => window.dispatchEvent(new Event('pagehide'));

test.each([
  ['is there again for its writer', 'lena', 'Der Anspruch'],
  ['is not for anybody else', 'jonas', undefined],
])('what was typed before the page was loaded again %s', async (_, nextPerson, text) => {
  (await startAs('lena')).unsavedTexts.keep('a', 'Der Anspruch');
  leave();
  localStorage.clear(); // another tab has signed out, and told nobody who wrote here
  expect((await startAs(nextPerson)).unsavedTexts.read('a')).toBe(text);
});

test('what was left behind on purpose, or cut off on its way, is nothing', async () => {
  const { forgetUnsavedText, unsavedTexts } = await startAs('lena');
  unsavedTexts.keep('a', 'Der Anspruch');
  forgetUnsavedText();
  leave();
  expect((await startAs('lena')).unsavedTexts.read('a')).toBeUndefined();

  sessionStorage.setItem(USER_STORAGE_KEYS.unsavedTexts, '{"writer":"lena","tex');
  expect((await startAs('lena')).unsavedTexts.read('a')).toBeUndefined();
});
