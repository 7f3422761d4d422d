/*
 * Drives the session state of `createAuthSession` with a mocked authentication client and a fake
 * clock. Each test starts with a fresh session that knows nobody; the mocks decide what the
 * backend answers, and `published` collects the states that listeners receive. The tests cover
 * reading the session, the throttled reads on focus, the way through the browser, and signing out.
 * Many of them count publications or reads, because a superfluous one matters as much as a wrong
 * state.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import type { DesktopAuthState, DesktopUser } from '@/lib/desktop/channels';

import { type AuthClient, createAuthSession } from './auth-session';

const lena: DesktopUser = {
  email: 'lena@example.com',
  emailVerified: true,
  id: 'u1',
  image: null,
  name: 'Lena',
};
const MINUTE = 60_000;

type SessionAnswer = Awaited<ReturnType<AuthClient['readSession']>>;
const signedIn: SessionAnswer = { error: null, user: lena };
const nobody: SessionAnswer = { error: null, user: undefined };
/**
 * Called without a status it still yields an error object, so the answer counts as a failure and
 * not as "nobody".
 */
const refused = (status?: number): SessionAnswer => ({ error: { status }, user: undefined });

/**
 * Derived from `AuthClient`, so a method added there has to be mocked here before this compiles.
 */
let client: { [Key in keyof AuthClient]: ReturnType<typeof vi.fn<AuthClient[Key]>> };
let forgetStoredSession: ReturnType<typeof vi.fn<() => void>>;
let resetIdentity: ReturnType<typeof vi.fn<() => void>>;
let published: DesktopAuthState[];
let auth: ReturnType<typeof createAuthSession>;
let log: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  // Fakes `Date.now` too, from which the session takes the time of its last read.
  vi.useFakeTimers();
  log = vi.spyOn(console, 'error').mockImplementation(() => {});
  client = {
    exchangeToken: vi.fn(async () => ({ error: null })),
    openSignIn: vi.fn(async () => {}),
    readSession: vi.fn(async () => signedIn),
    signOut: vi.fn(async () => ({})),
  };
  forgetStoredSession = vi.fn();
  resetIdentity = vi.fn();
  auth = createAuthSession({ client, forgetStoredSession, resetIdentity });
  published = [];
  // Subscribing delivers no initial state, so `published` stays empty until the session first
  // publishes.
  auth.onAuthStateChanged((state) => published.push(state));
});

afterEach(() => vi.useRealTimers());

/** Session reads that answer when the test says so. */
function holdReads() {
  const answers: ((answer: SessionAnswer) => void)[] = [];
  // Each read adds its resolver in the order of the calls, so `answers[0]` belongs to the oldest
  // read and can be resolved after a newer one.
  client.readSession.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  return answers;
}

describe('reading the session', () => {
  test.each([
    ['a user', signedIn, lena],
    ['nobody', nobody, null],
    ['a user without an id', { error: null, user: { ...lena, id: 7 } }, null],
    ['401', refused(401), null],
    ['500', refused(500), lena],
  ])('a remembered user after %s', async (_case, answer, user) => {
    // The default mock signs Lena in first, so that the next answer has a remembered user to keep
    // or to drop.
    await auth.refreshAuthState();
    client.readSession.mockResolvedValue(answer);
    expect(await auth.refreshAuthState()).toMatchObject({ isSignedIn: user !== null, user });
    // `refreshAuthState` publishes after each read, even when the user stayed the same, as after
    // the 500.
    expect(published).toHaveLength(2);
  });

  test('a user record is reduced to what the page may know', async () => {
    client.readSession.mockResolvedValue({
      error: null,
      user: { id: 'u2', appMetadata: {}, emailVerified: 1 },
    });
    // Only the boolean `true` would count as verified, so the 1 becomes false; missing texts
    // become empty, and `appMetadata` is dropped.
    expect((await auth.refreshAuthState()).user).toEqual({
      email: '',
      emailVerified: false,
      id: 'u2',
      image: null,
      name: '',
    });
  });

  test('an error without a status is logged as unknown', async () => {
    client.readSession.mockResolvedValue(refused());
    await auth.refreshAuthState();
    expect(log).toHaveBeenCalledWith(
      '[auth] session refresh answered with status unknown; keeping the cached user',
    );
  });

  test('of two overlapping reads only the later one counts, whichever answers last', async () => {
    const answers = holdReads();
    // Both calls reach the client before either answers: they carry the sequence numbers 1 and 2,
    // so the answer to read 1 is discarded when it comes in last.
    const reads = [auth.refreshAuthState(), auth.refreshAuthState()];
    answers[1]?.(signedIn);
    answers[0]?.(nobody);
    await Promise.all(reads);
    expect(auth.getAuthState().user).toEqual(lena);
  });

  test('a late answer does not bring back a user who signed out', async () => {
    const answers = holdReads();
    const read = auth.refreshAuthState();
    // Signing out raises the read sequence from 1 to 2, so the held answer no longer matches and
    // is ignored.
    await auth.signOut();
    answers[0]?.(signedIn);
    await read;
    expect(auth.getAuthState().isSignedIn).toBe(false);
  });
});

describe('when the window gets the focus', () => {
  async function focusReads() {
    // Compares counts instead of checking for a call, because the setup of a test has usually read
    // before.
    const before = client.readSession.mock.calls.length;
    await auth.refreshAuthStateOnFocus();
    return client.readSession.mock.calls.length > before;
  }

  test('a signed-in user is read again once a minute, and published only when changed', async () => {
    await auth.refreshAuthState();
    // At 59,999 ms the interval has not passed; one more millisecond makes it exactly 60,000,
    // which is enough.
    vi.advanceTimersByTime(MINUTE - 1);
    expect(await focusReads()).toBe(false);

    vi.advanceTimersByTime(1);
    expect(await focusReads()).toBe(true);
    // The one publication is from the first refresh: the read on focus returned an equal user and
    // stayed silent.
    expect(published).toHaveLength(1);

    client.readSession.mockResolvedValue({ error: null, user: { ...lena, name: 'Lena H.' } });
    vi.advanceTimersByTime(MINUTE);
    expect(await focusReads()).toBe(true);
    expect(published.at(-1)?.user?.name).toBe('Lena H.');
  });

  test('nothing is read while signed out or while a sign-in is under way', async () => {
    // An answer of "nobody" is knowledge, not a failure, so there is no reason to ask again on
    // focus.
    client.readSession.mockResolvedValue(nobody);
    await auth.refreshAuthState();
    vi.advanceTimersByTime(MINUTE);
    expect(await focusReads()).toBe(false);

    client.readSession.mockResolvedValue(signedIn);
    await auth.refreshAuthState();
    // Lena is still known here; the pending browser callback alone holds the read back.
    await auth.requestSignIn();
    vi.advanceTimersByTime(MINUTE);
    expect(await focusReads()).toBe(false);
  });

  test.each([
    ['no connection', () => Promise.reject(new Error('offline'))],
    ['a failing backend', () => Promise.resolve(refused(503))],
  ])('a start with %s is made good', async (_case, answer) => {
    client.readSession.mockImplementation(answer);
    // Nobody was remembered, so both failures leave the user unknown, which makes a later focus
    // worth a read.
    await auth.refreshAuthState();

    client.readSession.mockResolvedValue(signedIn);
    vi.advanceTimersByTime(MINUTE);
    await auth.refreshAuthStateOnFocus();
    expect(published.at(-1)?.user).toEqual(lena);
  });

  test('nor does it have to wait for that once the page has heard from the backend', async () => {
    client.readSession.mockRejectedValueOnce(new Error('offline'));
    await auth.refreshAuthState();
    // Used up by the next read; the one after that falls back to the default mock and finds Lena.
    client.readSession.mockRejectedValueOnce(new Error('still offline'));
    await auth.refreshUnknownAuthState();
    expect(published).toHaveLength(1); // or the page would ask again at once
    await auth.refreshUnknownAuthState();
    expect(published.at(-1)?.user).toEqual(lena);

    // The user is known by now, so this call reads nothing: the three reads are the refresh and
    // the two attempts above.
    await auth.refreshUnknownAuthState();
    expect(client.readSession).toHaveBeenCalledTimes(3);
  });
});

describe('signing in through the browser', () => {
  test('a link that is opened twice leaves no error behind', async () => {
    await auth.finishSignInFromDeepLink('token');
    // The second exchange throws while Lena is signed in, so `failSignIn` records no error.
    client.exchangeToken.mockRejectedValueOnce(new Error('Code verifier not found.'));
    await auth.finishSignInFromDeepLink('token');
    expect(auth.getAuthState()).toMatchObject({ isSignedIn: true, signInError: null });
  });

  test('nor does an old link that starts the program of somebody who is in', async () => {
    client.exchangeToken.mockRejectedValueOnce(new Error('Code verifier not found.'));
    await auth.finishSignInFromDeepLink('token');
    // Nobody was known when the exchange failed, so an error was recorded; finding a user clears
    // it.
    await auth.refreshAuthState();
    expect(auth.getAuthState()).toMatchObject({ isSignedIn: true, signInError: null });
  });

  test('waits for the browser, then knows the user under a new identity', async () => {
    await auth.requestSignIn();
    expect(published).toEqual([
      { isAwaitingCallback: true, isSignedIn: false, signInError: null, user: null },
    ]);

    await auth.finishSignInFromDeepLink('token');
    expect(client.exchangeToken).toHaveBeenCalledWith('token');
    expect(published.at(-1)).toEqual({
      isAwaitingCallback: false,
      isSignedIn: true,
      signInError: null,
      user: lena,
    });
    // The identity is reset after the exchange succeeded and before the session is read, not when
    // the sign-in is requested.
    expect(resetIdentity).toHaveBeenCalledOnce();
  });

  test('stops waiting when the browser cannot be opened, and tells the page', async () => {
    client.openSignIn.mockRejectedValue(new Error('no browser'));
    // The error is published as state and also rethrown, so the caller learns of it as well.
    await expect(auth.requestSignIn()).rejects.toThrow('no browser');
    expect(published.map((state) => state.isAwaitingCallback)).toEqual([true, false]);
  });

  // Each row gives the expected kind, the way the exchange fails and, if it matters, the token. A
  // thrown error is classified together with its token, a returned one by its code and status
  // alone.
  test.each<[string, AuthClient['exchangeToken'], token?: string]>([
    ['code-expired', () => Promise.resolve({ error: { code: 'INVALID_TOKEN', status: 400 } })],
    ['code-expired', () => Promise.resolve({ error: { status: 404 } })],
    ['failed', () => Promise.resolve({ error: { code: 'STATE_MISMATCH', status: 400 } })],
    ['flow-lost', () => Promise.reject(new Error('Code verifier not found.'))],
    ['network', () => Promise.reject(new TypeError('fetch failed'))],
    ['network', () => Promise.reject(new TypeError('fetch failed')), 'eyJpZGVudGlmaWVyIjoiIn0=='],
    ['failed', () => Promise.reject(new URIError('URI malformed')), '%%%'],
    ['failed', () => Promise.reject(new Error('Invalid Base64 character: $')), 'a$b'],
  ])('a failed exchange is explained: %s', async (signInError, exchange, token = 'eyJpZGVudGlmaWVyIjoi') => {
    client.exchangeToken.mockImplementation(exchange);
    await auth.requestSignIn();
    // Resolves although the exchange failed, because the deep link handler logs the error instead
    // of passing it on.
    await auth.finishSignInFromDeepLink(token);
    expect(published.at(-1)).toEqual({
      isAwaitingCallback: false,
      isSignedIn: false,
      signInError,
      user: null,
    });
    // A failed exchange ends before the session is read.
    expect(client.readSession).not.toHaveBeenCalled();

    // A new attempt clears the error of the last one before the browser opens.
    await auth.requestSignIn();
    expect(published.at(-1)?.signInError).toBeNull();
  });
});

test('signing out ends the session here even when the backend cannot be reached', async () => {
  await auth.refreshAuthState();
  // The rejection is caught and logged, and the local session is cleared afterwards in either
  // case.
  client.signOut.mockRejectedValue(new Error('offline'));
  await auth.signOut();

  expect(published.at(-1)).toEqual({
    isAwaitingCallback: false,
    isSignedIn: false,
    signInError: null,
    user: null,
  });
  expect(forgetStoredSession).toHaveBeenCalledOnce();
  // Refreshing does not touch the identity, so the single reset comes from signing out.
  expect(resetIdentity).toHaveBeenCalledOnce();
});
