import { toast as shown } from 'sonner';
import { afterAll, expect, test, vi } from 'vitest';

import { openToasts } from '@/lib/errorHandling/toasts';

import { performSignOut } from './performSignOut';

afterAll(() => void vi.unstubAllGlobals());

test('a failure is on show until signing out succeeds', async () => {
  openToasts(shown);
  const fetch = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch'));
  vi.stubGlobal(
    'fetch',
    fetch.mockImplementation(() => Promise.resolve(Response.json({ success: true }))),
  );

  await expect(performSignOut()).rejects.toThrow('Failed to fetch');
  expect(shown.getToasts()).toMatchObject([{ description: 'Du konntest nicht abgemeldet werden.' }]);

  await performSignOut();
  expect(shown.getToasts()).toEqual([]);
});
