// Runs in the head, before anything reads what the page keeps in the browser.
import { SUPPORT_VIEW_STORAGE_KEY } from '@veltrana/shared/support-view';

import { COLOR_SCHEME_STORAGE_KEY } from '@/utils/colorScheme';
import { INITIAL_SHELL_CONFIG as shell } from '@/utils/shellKind';

try {
  const supportView = sessionStorage.getItem(SUPPORT_VIEW_STORAGE_KEY);
  if (supportView && JSON.parse(supportView).state.grantId) keepToThisTab();
} catch {
  // Blocked storage keeps nothing.
}

/** What the page remembers of a customer must not mix with what it remembers of the staff, in their own tabs. */
function keepToThisTab() {
  // The looks stay those of the staff's browser, as the scripts before this one have painted them.
  for (const key of [COLOR_SCHEME_STORAGE_KEY, shell.storageKey, shell.widthStorageKey]) {
    const own = localStorage.getItem(key);
    if (own === null) sessionStorage.removeItem(key);
    else sessionStorage.setItem(key, own);
  }
  Object.defineProperty(window, 'localStorage', { value: sessionStorage });
}
