import { afterEach, expect, test, vi } from 'vitest';

import { supportViewActions } from '@/lib/support-view/supportView.store';

import { requestDataExport } from './requestDataExport';

afterEach(() => {
  supportViewActions.clear();
  vi.unstubAllGlobals();
});

const forbidden = () => Response.json({ code: 'UNAUTHORIZED' }, { status: 403 });

test.each([
  ['the backend will mail it', () => new Response(null, { status: 202 }), 'accepted'],
  [
    'a proxy answers in its place',
    () => new Response('', { headers: { 'content-type': 'text/html' } }),
    'refused',
  ],
  ['the last one was a moment ago', () => new Response(null, { status: 429 }), 'too-soon'],
  ['the backend refuses', forbidden, 'refused'],
  ['there is no connection', () => Promise.reject(new TypeError('Failed to fetch')), 'unreachable'],
])('%s', async (_case, answer, expected) => {
  vi.stubGlobal('fetch', answer);
  expect(await requestDataExport()).toBe(expected);
});

test('staff who look at an account learn that they can change nothing', async () => {
  vi.stubGlobal('fetch', forbidden);
  supportViewActions.activate('f3b9c1de-0a11-4c5e-9d2f-0123456789ab');
  expect(await requestDataExport()).toBe('read-only');
});
