/*
 * Plays the operating system's side by emitting `open-url` on a fake `app`, while links are parsed
 * and parked by the real code. Authentication, configuration and window focus are replaced. The
 * module is set up once for all tests, so its parked return and its remembered sign-in state pass
 * from one test to the next; tests that park a return also take or clear it.
 */
import { EventEmitter } from 'node:events';

import type { BrowserWindow } from 'electron';
import { beforeEach, expect, test, vi } from 'vitest';

import { DESKTOP_CHANNELS, type DesktopAuthState } from '@/lib/desktop/channels';

/**
 * Starts as a stub; `setupDeepLinks` registers its listener through the mock below, which puts it
 * here. From then on `shell.publish` plays a change of the session.
 */
const shell = vi.hoisted(() => ({ publish: (_state: Partial<DesktopAuthState>) => {} }));
const finishSignInFromDeepLink = vi.hoisted(() => vi.fn());

vi.mock('electron', () => ({
  app: Object.assign(new EventEmitter(), { setAsDefaultProtocolClient() {} }),
}));
vi.mock('./auth', () => ({
  finishSignInFromDeepLink,
  getAuthState: () => ({ isSignedIn: false }),
  onAuthStateChanged: (listener: typeof shell.publish) => (shell.publish = listener),
}));
vi.mock('./config', () => ({ config: { protocol: 'de.veltrana.webapp' } }));
vi.mock('./window', () => ({ focusWindow: (window?: BrowserWindow) => window?.focus() }));

const { app } = await import('electron');
const { consumePendingReturn, setupDeepLinks } = await import('./deep-link');

const window = { focus: vi.fn(), webContents: { getURL: () => 'app://veltrana/', send: vi.fn() } };
/**
 * Read anew on each `ensureWindow` call, so a test can take the window away after the setup.
 */
let openWindow: typeof window | null;
setupDeepLinks({ ensureWindow: () => openWindow as BrowserWindow | null });

const open = (link: string) => app.emit('open-url', { preventDefault() {} }, link);
const profile = { path: '/profile', search: '?tab=badges' };

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  openWindow = window;
});

test('a return brings the window to the front and waits there for the page', () => {
  open('de.veltrana.webapp:/return/dashboard');
  open('de.veltrana.webapp:/return/profile?tab=badges');
  expect(window.focus).toHaveBeenCalledTimes(2);
  expect(window.webContents.send).toHaveBeenLastCalledWith(
    DESKTOP_CHANNELS.externalReturnReceived,
    undefined,
  );
  // Only the later of the two links is kept, and taking it empties the slot.
  expect(consumePendingReturn()).toEqual(profile);
  expect(consumePendingReturn()).toBeNull();
});

test('a return that comes before the first window is there for its page', () => {
  openWindow = null;
  open('de.veltrana.webapp:/return/profile?tab=badges');
  // The remembered state is still false here, so false and then true contain no step from signed
  // in to signed out, and the return survives.
  shell.publish({ isSignedIn: false }); // nobody is known yet
  shell.publish({ isSignedIn: true });
  expect(consumePendingReturn()).toEqual(profile);
});

test('a return ends with the session that it belongs to, or after a quarter of an hour', () => {
  shell.publish({ isSignedIn: true });
  open('de.veltrana.webapp:/return/profile');
  shell.publish({ isSignedIn: false });
  expect(consumePendingReturn()).toBeNull();

  vi.useFakeTimers({ now: 0 });
  open('de.veltrana.webapp:/return/profile');
  // 15 * 60,000 = 900,000 ms after parking at 0: the limit itself already counts as expired.
  vi.setSystemTime(15 * 60_000);
  expect(consumePendingReturn()).toBeNull();
  vi.useRealTimers();
});

// In turn: a longer scheme with the same beginning, an unknown page, a token in the query instead
// of the fragment, an empty token, and no address at all.
test.each([
  'de.veltrana.webapp.dev:/return/profile',
  'de.veltrana.webapp:/return/library',
  'de.veltrana.webapp:/auth/callback?token=abc',
  'de.veltrana.webapp:/auth/callback#token=',
  'kein Link',
])('%s is ignored, with a word in the log', (link) => {
  open(link);
  expect(console.warn).toHaveBeenCalledWith(
    '[deep-link] ignored a link that is neither a sign-in callback nor a known return',
  );
  expect(window.focus).not.toHaveBeenCalled();
  expect(finishSignInFromDeepLink).not.toHaveBeenCalled();
  expect(consumePendingReturn()).toBeNull();
});

test('a sign-in goes to whoever asked for it', () => {
  // Two slashes after the scheme work as well as one, and the token need not come first in the
  // fragment.
  open('de.veltrana.webapp://auth/callback#state=1&token=abc');
  expect(finishSignInFromDeepLink).toHaveBeenCalledExactlyOnceWith('abc');
  expect(window.focus).toHaveBeenCalledOnce();
});
