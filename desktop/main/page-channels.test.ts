/*
 * Checks that the main process talks with the app's own page and with no other address, in both
 * directions. The handlers are registered once, on a fake `ipcMain` that files the listeners by
 * channel, and `message` then plays a frame that calls one of them. The mocks are shared by all
 * tests here.
 */
import { expect, test, vi } from 'vitest';

import { DESKTOP_CHANNELS } from '@/lib/desktop/channels';

import { handlePageMessages, pushToPage } from './page-channels';

type Listener = (
  event: { returnValue?: unknown; senderFrame: { url: string } | null },
  ...args: unknown[]
) => unknown;

const getState = vi.fn(() => ({
  isAwaitingCallback: false,
  isSignedIn: false,
  signInError: null,
  user: null,
}));
const openExternal = vi.fn();

const listeners = new Map<string, Listener>();
/**
 * Stands in for both `handle` and `on`, so the test relies on every channel having its own name.
 */
const register = (channel: string, listener: unknown) => void listeners.set(channel, listener as Listener);
handlePageMessages(
  { handle: register, on: register as never },
  {
    asks: { authGetState: getState },
    identityGetSnapshot: () => ({ 'x-visitor': '1' }),
    sends: { openExternal },
  },
);

/**
 * An ask returns its answer, while the synchronous channel leaves it in `event.returnValue`; this
 * helper gives back whichever is there.
 */
function message(channel: string, senderFrame: { url: string } | null, ...args: unknown[]) {
  const event: { returnValue?: unknown; senderFrame: typeof senderFrame } = { senderFrame };
  const answer = listeners.get(channel)?.(event, ...args);
  return answer ?? event.returnValue;
}

test.each([
  ['app://veltrana/library', 1],
  ['https://elsewhere.example/', 0],
])('a window that shows %s is told of the user %i times', (url, times) => {
  const webContents = { getURL: () => url, send: vi.fn() };
  pushToPage({ webContents } as never, 'authStateChanged', getState());
  expect(webContents.send).toHaveBeenCalledTimes(times);
});

test('the page is heard', () => {
  const page = { url: 'app://veltrana/library' };
  expect(message(DESKTOP_CHANNELS.authGetState, page)).toMatchObject({ isSignedIn: false });
  expect(message(DESKTOP_CHANNELS.identityGetSnapshot, page)).toEqual({ 'x-visitor': '1' });
  message(DESKTOP_CHANNELS.openExternal, page, 'https://example.com');
  // Counts calls since the file was loaded, which works because no earlier test opens anything.
  expect(openExternal).toHaveBeenCalledExactlyOnceWith('https://example.com');
});

// Another site, the app's scheme with another host, a frame without an address, and no frame at
// all.
test.each([{ url: 'https://veltrana.de/' }, { url: 'app://other/' }, { url: '' }, null])(
  'a frame showing %o is not',
  (frame) => {
    // Forgets the calls of the tests above, which would spoil the last two expectations.
    vi.clearAllMocks();
    expect(() => message(DESKTOP_CHANNELS.authGetState, frame)).toThrow(
      'Rejected veltrana:auth:get-state from an untrusted frame',
    );
    // Each kind refuses in its own way: an ask throws, the synchronous channel still answers with
    // an empty object, and a send is dropped silently.
    expect(message(DESKTOP_CHANNELS.identityGetSnapshot, frame)).toEqual({});
    message(DESKTOP_CHANNELS.openExternal, frame, 'https://example.com');
    expect(getState).not.toHaveBeenCalled();
    expect(openExternal).not.toHaveBeenCalled();
  },
);
