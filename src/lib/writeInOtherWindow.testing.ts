import { act } from '@testing-library/react';

import { claimUnsavedText, USER_STORAGE_KEYS } from './userData';
import { browserStorage } from './webStorage';

/** What another window of the same person keeps there that nobody has saved; without a text it has let go of it. */
export async function writeInOtherWindow(place: string, text?: unknown) {
  const key = `${USER_STORAGE_KEYS.unsavedTexts}:${place}#other`;
  claimUnsavedText('lena');
  await act(async () => {
    if (text === undefined) browserStorage.removeItem(key);
    else
      browserStorage.setItem(key, JSON.stringify({ at: Date.now() + 1, writer: 'lena', origins: [], text }));
    window.dispatchEvent(new StorageEvent('storage', { key }));
  });
}
