import { createHash } from 'node:crypto';

import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../authentication/samplePeople';
import { openBrowser, startTestBackend } from '../testing';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
});
afterAll(() => backend.stop());

const codeVerifier = 'made-by-the-tab-that-began';

async function openSupportView() {
  const staff = openBrowser(backend);
  const challenge = createHash('sha256').update(codeVerifier).digest('base64url');
  const issued = await staff.request('/support', {
    method: 'POST',
    body: JSON.stringify({ email: LENA, challenge }),
  });
  const { id, code } = (await issued.json()) as { id: string; code: string };
  const exchange = (verifier: string) =>
    staff.request('/api/support-view/exchange', {
      method: 'POST',
      body: JSON.stringify({ grantId: id, code, codeVerifier: verifier }),
    });
  const headers = { 'content-type': 'application/json', 'x-veltrana-support-view': id };
  return {
    staff,
    exchange,
    headers,
    ask: (path: string, init = {}) => staff.request(path, { headers, ...init }),
  };
}

test('shows the customer and changes nothing', async () => {
  const { ask, exchange } = await openSupportView();
  expect((await exchange(codeVerifier)).ok).toBe(true);
  expect(await (await ask('/api/auth/get-session')).json()).toMatchObject({ user: { email: LENA } });
  expect((await ask('/api/trpc/users.getUserDetails')).status).toBe(200);

  const write = await ask('/api/trpc/surveys.resetOnboardingForTesting', { method: 'POST' });
  expect(await write.text()).toContain('user-impersonation-mutation-not-allowed');
  expect((await ask('/api/user/data-export', { method: 'POST' })).status).toBe(403);
  expect((await ask('/api/auth/sign-out', { method: 'POST' })).status).toBe(403);
});

test('opens for nobody but the tab that began it, and only once', async () => {
  const { exchange, headers } = await openSupportView();
  expect((await exchange('made-by-somebody-else')).ok).toBe(false);
  expect((await exchange(codeVerifier)).ok).toBe(true);
  expect((await exchange(codeVerifier)).ok).toBe(false);
  const stranger = openBrowser(backend);
  expect(await (await stranger.request('/api/auth/get-session', { headers })).json()).toBeNull();
});

test('is over once staff ended it', async () => {
  const { ask, exchange } = await openSupportView();
  await exchange(codeVerifier);
  expect(await (await ask('/api/support-view/session')).json()).toMatchObject({
    customer: { displayName: 'Lena Hoffmann' },
  });
  await ask('/api/support-view/end', { method: 'POST' });
  const ended = await ask('/api/support-view/session');
  expect([ended.status, await ended.json()]).toEqual([401, { reason: 'ended-by-staff' }]);
  expect(await (await ask('/api/auth/get-session')).json()).toBeNull();
});
