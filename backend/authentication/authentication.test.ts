/*
 * Runs the sign-in flows against a started backend, through its HTTP and tRPC endpoints.
 * `openBrowser` gives a visitor with cookies of their own, so a second one shows whether a
 * password works without the first session. Codes and links are read from the backend's mailbox.
 * The backend, its mailbox and its switches are shared by the tests, which therefore use fresh
 * people and must put back what they switch.
 */
import { createHash } from 'node:crypto';

import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { openBrowser, startTestBackend, type TestBackend } from '../testing';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

const password = 'gutachten-im-schlaf';
let count = 0;
/** Every test has people of its own. */
const newPerson = () => ({ email: `person${++count}@beispiel.de`, handle: `person-${count}`, password });

/**
 * Registering mails a code, and redeeming it signs the browser in, so the browser that comes back
 * has a session.
 */
async function registerAndConfirm() {
  const browser = openBrowser(backend);
  const person = newPerson();
  await browser.api.authentication.register.mutate(person);
  await browser.auth('/email-otp/verify-email', { email: person.email, otp: browser.codeFor(person.email) });
  return { browser, person };
}

describe('registration', () => {
  test('ends signed in, once the code from the mail is entered', async () => {
    const { browser, person } = await registerAndConfirm();
    expect(await browser.signedInAs()).toBe(person.email);
    expect(await browser.api.users.getUserDetails.query()).toMatchObject({
      handle: person.handle,
      authProvider: 'email',
    });
  });

  // Each row changes one of the two names, so that the other one collides: a new user name leaves
  // the address taken, a new address the user name.
  test.each([
    ['the address', 'email-already-taken', { handle: 'somebody-else' }],
    ['the user name', 'handle-already-taken', { email: 'somebody.else@beispiel.de' }],
  ])('is refused when %s belongs to somebody', async (_what, identifier, change) => {
    const { browser, person } = await registerAndConfirm();
    await expect(browser.api.authentication.register.mutate({ ...person, ...change })).rejects.toMatchObject({
      data: { code: 'CONFLICT', clientError: { identifier } },
    });
  });

  // The second attempt is answered as taken, yet through the `releaseToken` it replaces what the
  // unconfirmed account holds. That the sign-in below works with the new name and password is the
  // proof.
  test('repeated before the code keeps the corrected password and user name', async () => {
    const browser = openBrowser(backend);
    const person = newPerson();
    const { releaseToken } = await browser.api.authentication.register.mutate(person);
    const corrected = {
      ...person,
      handle: `${person.handle}-neu`,
      password: 'ein-neues-passwort',
      releaseToken,
    };
    await expect(browser.api.authentication.register.mutate(corrected)).rejects.toThrow(
      'email-already-taken',
    );

    const otp = browser.codeFor(person.email);
    await browser.auth('/email-otp/verify-email', { email: person.email, otp });
    const other = openBrowser(backend);
    await other.auth('/sign-in/email', { email: corrected.handle, password: corrected.password });
    expect(await other.signedInAs()).toBe(person.email);
  });

  test('sent again, as its answer was lost, leads to the code', async () => {
    const browser = openBrowser(backend);
    const person = newPerson();
    const { userId } = await browser.api.authentication.register.mutate(person);
    // The same password again answers with the same `userId`, even without a token; another
    // password is refused as for a stranger.
    expect(await browser.api.authentication.register.mutate(person)).toMatchObject({ userId });
    await expect(
      browser.api.authentication.register.mutate({ ...person, password: 'geraten-und-falsch' }),
    ).rejects.toThrow('email-already-taken');

    const otp = browser.codeFor(person.email);
    await browser.auth('/email-otp/verify-email', { email: person.email, otp });
    expect(await browser.signedInAs()).toBe(person.email);
  });

  test('with a corrected address takes the user name along', async () => {
    const browser = openBrowser(backend);
    const person = newPerson();
    const { releaseToken } = await browser.api.authentication.register.mutate(person);
    const corrected = { ...person, email: `richtig.${person.email}` };
    await expect(browser.api.authentication.register.mutate(corrected)).rejects.toThrow(
      'handle-already-taken',
    );
    // The token lets the unconfirmed attempt go, so the name is free for the corrected address.
    await browser.api.authentication.register.mutate({ ...corrected, releaseToken });
    expect(browser.codeFor(corrected.email)).toMatch(/^\d{6}$/);
  });

  test('cannot be taken over with its token after the code', async () => {
    const browser = openBrowser(backend);
    const person = newPerson();
    const { releaseToken } = await browser.api.authentication.register.mutate(person);
    await browser.auth('/email-otp/verify-email', {
      email: person.email,
      otp: browser.codeFor(person.email),
    });
    // The token was handed out before the code was entered; once the address is confirmed it
    // changes nothing, and the first password still signs in.
    await expect(
      browser.api.authentication.register.mutate({ ...person, password: 'untergeschoben', releaseToken }),
    ).rejects.toThrow('email-already-taken');
    expect(await openBrowser(backend).auth('/sign-in/email', person)).toMatchObject({
      user: { email: person.email },
    });
  });
});

describe('a code', () => {
  test('is spent after three wrong tries', async () => {
    const browser = openBrowser(backend);
    const { email, ...person } = newPerson();
    await browser.api.authentication.register.mutate({ email, ...person });
    // The real code is random and could be '000000' itself, one time in a million; then the other
    // one is tried.
    const wrong = browser.codeFor(email) === '000000' ? '111111' : '000000';
    const codes = [];
    for (let attempt = 0; attempt < 4; attempt++) {
      codes.push((await browser.auth('/email-otp/verify-email', { email, otp: wrong }))?.code);
    }
    // `allowedAttempts` is 3: tries one to three count as wrong codes, and the fourth meets the
    // limit.
    expect(codes).toEqual(['INVALID_OTP', 'INVALID_OTP', 'INVALID_OTP', 'TOO_MANY_ATTEMPTS']);
  });

  test('cannot be asked for without end', async () => {
    const browser = openBrowser(backend);
    const { email } = newPerson();
    const ask = () => browser.auth('/email-otp/send-verification-otp', { email, type: 'email-verification' });
    // With five an hour in codeLimit.ts, requests 0 to 4 pass and the next gets the 429.
    for (let request = 0; request < 5; request++) expect(await ask()).toEqual({ success: true });
    expect(await ask()).toMatchObject({ status: 429, code: 'TOO_MANY_CODES_REQUESTED' });
  });

  test('replaces no password: six digits could be guessed', async () => {
    const { browser, person } = await registerAndConfirm();
    const { email } = person;
    await browser.auth('/email-otp/send-verification-otp', { email, type: 'forget-password' });
    // What this path answers is not looked at, as auth.ts disables it. What counts is that the old
    // password still signs in below.
    await browser.request('/api/auth/email-otp/reset-password', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ email, otp: browser.codeFor(email), password: 'nur-geraten' }),
    });
    expect(await openBrowser(backend).auth('/sign-in/email', person)).toMatchObject({ user: { email } });
  });
});

describe('signing in', () => {
  // Without an @ the word is taken as a user name and looked up by the before hook; with one it
  // goes to better-auth as it is. Both must end in the same answer.
  test.each(['niemand', 'niemand@beispiel.de'])('as %s looks like a wrong password', async (email) => {
    expect(await openBrowser(backend).auth('/sign-in/email', { email, password })).toMatchObject({
      status: 401,
      code: 'INVALID_EMAIL_OR_PASSWORD',
    });
  });

  test('before the code names the address that needs it', async () => {
    const browser = openBrowser(backend);
    const person = newPerson();
    await browser.api.authentication.register.mutate(person);
    // Signs in by user name, so the address in the answer cannot be an echo of the input; the page
    // needs it to ask for the code.
    expect(await browser.auth('/sign-in/email', { email: person.handle, password })).toMatchObject({
      status: 403,
      code: 'EMAIL_NOT_VERIFIED',
      email: person.email,
    });
  });
});

test('a forgotten password is replaced by mail, which signs out everywhere', async () => {
  const { browser, person } = await registerAndConfirm();
  const redirectTo = `${backend.addresses.pageUrl}/reset-password`;
  await browser.auth('/request-password-reset', { email: person.email, redirectTo });
  const link = backend.mailbox.read(person.email)[0]?.link ?? '';
  // The link in the mail points to the backend, which redirects to `redirectTo` with the token in
  // the query. An answer without a location makes `new URL('')` throw and fails the test.
  const landing = new URL((await browser.request(link)).headers.get('location') ?? '');
  expect(landing.href).toContain(redirectTo);

  const token = landing.searchParams.get('token');
  await browser.auth('/reset-password', { newPassword: 'wieder-da-2027', token });
  // `revokeSessionsOnPasswordReset` has ended the session from registering, so the same browser
  // has to sign in again.
  expect(await browser.signedInAs()).toBeNull();
  await browser.auth('/sign-in/email', { email: person.email, password: 'wieder-da-2027' });
  expect(await browser.signedInAs()).toBe(person.email);
});

test('a link from before the codes confirms an address, also when it is opened twice', async () => {
  const browser = openBrowser(backend);
  const person = newPerson();
  await browser.api.authentication.register.mutate(person);
  await browser.auth('/send-verification-email', { email: person.email });
  // The link leads to the page, so the test takes the token out and plays the page's part.
  const { searchParams } = new URL(backend.mailbox.read(person.email)[0]?.link ?? '');
  expect(searchParams.get('email')).toBe(person.email);

  const confirm = () => browser.auth(`/verify-email?token=${searchParams.get('token')}`);
  // The calls run one after the other, as the array awaits each in turn; the second finds the
  // address confirmed already and must still succeed.
  expect([await confirm(), await confirm()]).toMatchObject([{ status: true }, { status: true }]);
  expect(await browser.signedInAs()).toBe(person.email);
});

test('a new address counts once its code is entered', async () => {
  const { browser, person } = await registerAndConfirm();
  const newEmail = `neu.${person.email}`;
  await browser.auth('/email-otp/request-email-change', { newEmail });
  // Asking alone changes nothing: the session goes on under the old address until the code from
  // the new mailbox is entered.
  expect(await browser.signedInAs()).toBe(person.email);
  await browser.auth('/email-otp/change-email', { newEmail, otp: browser.codeFor(newEmail) });
  expect(await browser.signedInAs()).toBe(newEmail);
});

describe('Google', () => {
  /** From the button to where the provider sends the browser back. */
  async function signInWithGoogle(browser: ReturnType<typeof openBrowser>, email: string, query = '') {
    const callbackURL = `${backend.addresses.pageUrl}/auth-callback`;
    const started = await browser.auth(`/sign-in/social${query}`, { provider: 'google', callbackURL });
    // Takes the place of the form on the provider page: `returnFromProvider` reads name and email
    // from the body and redirects to better-auth's callback.
    const chosen = await browser.request(String(started?.url), {
      method: 'POST',
      headers: { origin: backend.addresses.backendUrl },
      body: new URLSearchParams({ name: 'Mira Yıldız', email }),
    });
    const back = await browser.request(chosen.headers.get('location') ?? '');
    return back.headers.get('location');
  }

  test('makes an account the first time and finds it the next', async () => {
    const { email } = newPerson();
    const browser = openBrowser(backend);
    expect(await signInWithGoogle(browser, email)).toBe(`${backend.addresses.pageUrl}/auth-callback`);
    const answer = {
      success: true,
      event: 'signup',
      provider: 'google',
      user: { email, lastName: 'Yıldız' },
    };
    // The page's loader may run twice.
    expect(await browser.api.authentication.finishSocialSignUp.mutate()).toMatchObject(answer);
    // Must still say 'signup', though the account exists by now.
    expect(await browser.api.authentication.finishSocialSignUp.mutate()).toMatchObject(answer);

    const later = openBrowser(backend);
    await signInWithGoogle(later, email);
    expect(await later.api.authentication.finishSocialSignUp.mutate()).toMatchObject({ event: 'login' });
  });

  test('finds the account with the same address', async () => {
    const { browser, person } = await registerAndConfirm();
    await signInWithGoogle(browser, person.email);
    // The account existed before Google came into play, so this is a login, and the user name
    // shows that it is the same account.
    expect(await browser.api.authentication.finishSocialSignUp.mutate()).toMatchObject({ event: 'login' });
    expect(await browser.api.users.getUserDetails.query()).toMatchObject({ handle: person.handle });
  });

  test('cancelled leads back to the page, which still knows where somebody was going', async () => {
    const browser = openBrowser(backend);
    const callbackURL = `${backend.addresses.pageUrl}/auth-callback?redirected-from=%2Fforum`;
    const started = await browser.auth('/sign-in/social', { provider: 'google', callbackURL });
    const page = await (await browser.request(String(started?.url))).text();
    // The page escapes `&` as `&#38;` in the link, which a browser would turn back; here the test
    // has to.
    const cancel = /href="([^"]+)">Abbrechen/.exec(page)?.[1]?.replaceAll('&#38;', '&') ?? '';
    // The `callbackURL` has a query already, so the error joins with `&`, and `redirected-from`
    // survives.
    expect((await browser.request(cancel)).headers.get('location')).toBe(
      `${callbackURL}&error=access_denied`,
    );
  });

  test('refused leaves no session behind and nothing to hand to the desktop app', async () => {
    const browser = openBrowser(backend);
    const { email } = newPerson();
    // These parameters make the electron plugin prepare a hand-off, which it notes in a cookie on
    // this browser.
    await signInWithGoogle(browser, email, '?client_id=electron&code_challenge=challenge&state=state');
    const cookie = decodeURIComponent(browser.cookies.get('better-auth.electron') ?? '');
    // The cookie holds JSON in base64url; its `identifier` is the token that the app would redeem.
    const { identifier } = JSON.parse(Buffer.from(cookie, 'base64url').toString()) as { identifier: string };

    backend.switches.socialSignInError = 'Account not found';
    const answer = await browser.api.authentication.finishSocialSignUp.mutate();
    // Put back before the expectations, so a failing one leaves no refusal behind for later tests.
    backend.switches.socialSignInError = null;
    expect(answer).toEqual({ success: false, error: 'Account not found' });
    expect(await browser.signedInAs()).toBeNull();
    // 'verifier' does not hash to 'challenge' either, but the answer is INVALID_TOKEN and not
    // INVALID_CODE_VERIFIER: the hand-off itself is gone.
    expect(
      await browser.auth('/electron/token', { token: identifier, state: 'state', code_verifier: 'verifier' }),
    ).toMatchObject({ code: 'INVALID_TOKEN' });
  });

  test('accounts keep their address, and can add a password', async () => {
    const browser = openBrowser(backend);
    const { email } = newPerson();
    await signInWithGoogle(browser, email);
    expect(await browser.auth('/email-otp/request-email-change', { newEmail: `neu.${email}` })).toMatchObject(
      {
        status: 403,
        code: 'EMAIL_CHANGE_NOT_ALLOWED',
      },
    );

    expect(await browser.api.authentication.getPasswordLoginStatus.query()).toEqual({
      hasPasswordLogin: false,
    });
    await browser.api.authentication.setPassword.mutate({
      newPassword: password,
      newPasswordConfirm: password,
    });
    expect(await openBrowser(backend).auth('/sign-in/email', { email, password })).toMatchObject({
      user: { email },
    });
  });
});

describe('the session that a browser hands to the desktop app', () => {
  const verifier = 'only-the-app-knows-this';

  async function handOver() {
    const { browser, person } = await registerAndConfirm();
    // The SHA-256 of the verifier goes ahead, and the verifier itself is shown when the session is
    // fetched; the backend compares the two.
    const challenge = createHash('sha256').update(verifier).digest('base64url');
    const transfer = await browser.auth(
      `/electron/transfer-user?client_id=electron&state=state&code_challenge=${challenge}`,
      {},
    );
    const exchange = {
      token: transfer?.electron_authorization_code,
      state: 'state',
      code_verifier: verifier,
    };
    return { exchange, person };
  }

  test('is fetched once', async () => {
    const { exchange, person } = await handOver();
    const app = openBrowser(backend);
    await app.auth('/electron/token', exchange);
    expect(await app.signedInAs()).toBe(person.email);
    expect(await openBrowser(backend).auth('/electron/token', exchange)).toMatchObject({
      code: 'INVALID_TOKEN',
    });
  });

  test('is of no use to whoever finds the link', async () => {
    const { exchange } = await handOver();
    const thief = openBrowser(backend);
    // Token and state are right, the verifier is not: what the link carries is not enough.
    expect(await thief.auth('/electron/token', { ...exchange, code_verifier: 'guessed' })).toMatchObject({
      code: 'INVALID_CODE_VERIFIER',
    });
    expect(await thief.signedInAs()).toBeNull();
  });
});
