// @vitest-environment-options { "url": "https://app.veltrana.de/" }
import { afterEach, expect, test, vi } from 'vitest';

import type { TagManagerUser } from './tagManager';

const user: TagManagerUser = {
  userDataType: 'dbUser',
  id: 'u1',
  email: 'lena@beispiel.de',
  firstName: 'Lena',
  lastName: '',
};

/** A page with the tag manager configured, and with or without the visitor's consent. */
async function openPage({ isGranted }: { isGranted: boolean }) {
  vi.resetModules();
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_GOOGLE_TAG_MANAGER', 'true');
  const { writeConsent } = await import('./consent/writeConsent');
  writeConsent({ gtm: isGranted, posthog: false }, 5, 'u1');
  const addScript = vi.spyOn(document.head, 'append').mockReturnValue();
  return { addScript, writeConsent, ...(await import('./tagManager')) };
}

afterEach(() => {
  vi.unstubAllEnvs();
  delete window.dataLayer;
});

test('nothing runs before the visitor agrees, and then it runs once', async () => {
  const { addScript, loadTagManager, sendTagManagerEvent, writeConsent } = await openPage({
    isGranted: false,
  });
  loadTagManager('/api2/tags.js');
  sendTagManagerEvent({ name: 'login' }, user);
  expect(window.dataLayer).toBeUndefined();

  writeConsent({ gtm: true, posthog: false });
  loadTagManager('/api2/tags.js');
  loadTagManager('/api2/tags.js');
  expect(addScript).toHaveBeenCalledOnce();
  expect(window.dataLayer).toMatchObject([
    { 0: 'consent', 1: 'default', 2: { ad_storage: 'granted' }, length: 3 },
    { event: 'gtm.js' },
  ]);
});

test("an event carries its own members, then the user's, and keeps its name", async () => {
  const { sendTagManagerEvent } = await openPage({ isGranted: true });
  window.dataLayer = [];
  sendTagManagerEvent({ name: 'login', params: { email: 'x', event: 'y', method: 'email' } }, user);
  expect(window.dataLayer).toEqual([
    { email: 'lena@beispiel.de', event: 'login', first_name: 'Lena', method: 'email', user_id: 'u1' },
  ]);
});

test('an event waits for the account that it names', async () => {
  const { sendTagManagerEvent, writeConsent } = await openPage({ isGranted: true });
  window.dataLayer = [];
  sendTagManagerEvent({ name: 'login' }, { ...user, id: 'u2' });
  expect(window.dataLayer).toEqual([]);

  writeConsent({ gtm: true, posthog: false }, 5, 'u2');
  await vi.waitFor(() => expect(window.dataLayer).toMatchObject([{ event: 'login', user_id: 'u2' }]));
});

test('a registration counts once, however often it is told', async () => {
  const { sendTagManagerEventOnce, signupCompletedEventKey } = await openPage({ isGranted: true });
  const ids = [0, 1].map(() => {
    window.dataLayer = [];
    sendTagManagerEventOnce({ name: 'sign_up' }, user, signupCompletedEventKey('u1'));
    return (window.dataLayer[0] as { event_id: string }).event_id;
  });
  expect(new Set(ids)).toEqual(new Set([expect.stringMatching(/^[\da-f-]{36}$/)]));
});
