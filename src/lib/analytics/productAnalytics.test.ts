// @vitest-environment-options { "url": "https://app.veltrana.de/" }
import { renderHook } from '@testing-library/react';
import { IDENTITY_SESSION_COOKIE } from '@veltrana/identity';
import superjson from 'superjson';
import { beforeEach, expect, test, vi } from 'vitest';

import { useProductContentView } from '@/hooks/useProductContentView';
import { writeFirstPartyCookie } from '@/lib/cookies';

import {
  flushProductAnalytics,
  getKnownAccessTier,
  initProductAnalytics,
  trackContentEventWithKnownTier,
  trackProductEvent,
  trackSignupStep,
} from './productAnalytics';

const send = vi.fn((_address: string, _request: { body: string; keepalive: boolean }) =>
  Promise.resolve(Response.json({ result: { data: superjson.serialize(null) } })),
);
vi.stubGlobal('fetch', send);

const auth: { isAuthenticated: boolean; user?: { id: string } } = { isAuthenticated: false };
initProductAnalytics({ options: { context: { auth } }, state: { matches: [] }, subscribe: () => {} });

const caseId = '5f0c1d2e-8a4b-4c6d-9e7f-102030405060';

beforeEach(() => send.mockClear());

/** What was sent, by procedure, after everything has gone out. */
async function readSent(count: number) {
  await vi.dynamicImportSettled();
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(count));
  return send.mock.calls.map(([address, { body }]) => [
    address.split('.').pop(),
    superjson.deserialize(JSON.parse(body)),
  ]);
}

test('a visitor is counted once a visit, on the way to an account', async () => {
  trackSignupStep({ eventName: 'signup_page_viewed' }); // cookies are off: nobody to count
  writeFirstPartyCookie(IDENTITY_SESSION_COOKIE, 'first', 60);
  trackSignupStep({ eventName: 'signup_page_viewed' });
  trackSignupStep({ eventName: 'signup_page_viewed' });
  trackSignupStep({ eventName: 'signup_started', authMethod: 'google' });

  expect(await readSent(2)).toMatchObject([
    ['captureSignupStep', { client: 'web', eventName: 'signup_page_viewed' }],
    ['captureSignupStep', { client: 'web', eventName: 'signup_started', authMethod: 'google' }],
  ]);
});

test('content is counted as viewed once, and later events about it take over the best known tier', async () => {
  Object.assign(auth, { isAuthenticated: true, user: { id: 'lena' } });
  const { rerender } = renderHook(useProductContentView, { initialProps: {} });
  rerender({ contentId: caseId, contentType: 'case' });
  trackContentEventWithKnownTier('learning_action_started', 'case', caseId);
  rerender({ accessTier: 'premium', contentId: caseId, contentType: 'case' });
  trackProductEvent({
    accessTier: 'unknown',
    contentId: caseId,
    contentType: 'case',
    eventName: 'content_viewed',
  });
  trackContentEventWithKnownTier('learning_action_completed', 'case', caseId);
  flushProductAnalytics();

  expect(getKnownAccessTier('case', caseId)).toBe('premium');
  expect(await readSent(1)).toMatchObject([
    [
      'captureEvents',
      {
        events: [
          { accessTier: 'unknown', eventName: 'content_viewed' },
          { accessTier: 'unknown', eventName: 'learning_action_started' },
          { accessTier: 'premium', eventName: 'learning_action_completed' },
        ],
      },
    ],
  ]);
  expect(send.mock.calls[0]?.[1].keepalive).toBe(true);
});
