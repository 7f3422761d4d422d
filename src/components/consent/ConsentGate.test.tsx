// @vitest-environment-options { "url": "https://app.veltrana.de/" }
import { cleanup, render, screen } from '@testing-library/react';
import superjson from 'superjson';
import { afterEach, expect, test, vi } from 'vitest';

import { api, queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { CONSENT_ALL_DENIED, CONSENT_ALL_GRANTED, readConsentRecord } from '@/lib/consent/consentRecord';
import { type ServerConsentRecord, toServerConsent } from '@/lib/consent/reconcileConsent';
import { writeConsent } from '@/lib/consent/writeConsent';
import { readAllCookies, writeFirstPartyCookie } from '@/lib/cookies';

import { ConsentGate } from './ConsentGate';

const userDetails = api.users.getUserDetails.queryKey();

afterEach(() => {
  cleanup();
  queryClient.clear();
  vi.unstubAllGlobals();
  for (const name of Object.keys(readAllCookies())) writeFirstPartyCookie(name, '', -1);
});

function showForLena() {
  render(<ConsentGate userId="lena" />, { wrapper: ApiProvider });
}

/** What the account's details say, as far as it matters here. */
function accountSays(cookieConsent: ServerConsentRecord | null) {
  queryClient.setQueryData(userDetails, { cookieConsent } as never);
}

test('a decision made elsewhere with this account counts here, without a question', () => {
  accountSays(toServerConsent(CONSENT_ALL_GRANTED, 5));
  showForLena();
  expect(readConsentRecord()).toEqual({ decidedAt: 5, selection: CONSENT_ALL_GRANTED });
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('the question waits until the account has nothing to say', async () => {
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  showForLena();
  expect(screen.queryByRole('dialog')).toBeNull();
  accountSays(null);
  expect(await screen.findByRole('dialog')).toBeTruthy();
});

test('a newer decision of this browser goes to the account', async () => {
  const send = vi.fn((_address: string, { body }: { body: string }) =>
    Promise.resolve(Response.json({ result: { data: JSON.parse(body) as unknown } })),
  );
  vi.stubGlobal('fetch', send);
  writeConsent(CONSENT_ALL_GRANTED, 9);
  accountSays(toServerConsent(CONSENT_ALL_DENIED, 5));
  showForLena();

  const decision = toServerConsent(CONSENT_ALL_GRANTED, 9);
  await vi.waitFor(() => expect(queryClient.getQueryData(userDetails)).toEqual({ cookieConsent: decision }));
  expect(send).toHaveBeenCalledExactlyOnceWith(
    expect.stringContaining('users.setCookieConsent'),
    expect.objectContaining({ body: superjson.stringify(decision) }),
  );
});
