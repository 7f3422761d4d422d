import { afterEach, expect, test, vi } from 'vitest';

import { authEntriesActions } from '@/stores/authEntries.store';

import { followBuilds } from './followBuilds';
import type { AppRouter } from './router';

afterEach(() => vi.unstubAllGlobals());

test('a page with a missing part starts anew at the next path, unless somebody is typing to get in', () => {
  const fetch = vi.fn(() => Promise.resolve(new Response('', { status: 503 })));
  vi.stubGlobal('fetch', fetch);
  const subscribe = vi.fn<(event: string, listener: (change: { pathChanged: boolean }) => void) => void>();
  followBuilds({ state: { status: 'idle' }, subscribe } as unknown as AppRouter);
  const goOn = subscribe.mock.calls[0]![1];
  window.dispatchEvent(Object.assign(new Event('vite:preloadError'), { payload: new Error('gone') }));
  fetch.mockClear();

  authEntriesActions.rememberRegistration({ email: 'umweg@beispiel.de', handle: '', password: '' });
  goOn({ pathChanged: true });
  expect(fetch).not.toHaveBeenCalled();

  authEntriesActions.forget();
  goOn({ pathChanged: true });
  expect(fetch).toHaveBeenCalledOnce(); // whether there is a page to load
});
