/*
 * Checks that a copied address takes its origin from the page in a browser and from the configured
 * web app in the desktop program.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { environment } from '@/lib/environment';

afterEach(() => {
  delete window.veltranaDesktop;
  // Without a reset the second case would get the cached module, with the first case's environment
  // still in it.
  vi.resetModules();
});

const article = { id: 'ruecktritt', kind: 'article' } as const;

test.each([
  ['a browser: where the person is', undefined, window.location.origin],
  ['the desktop program: in the web app', {}, new URL(environment.NEXT_PUBLIC_SHARED_WEBAPP_URL).origin],
])('an address that is copied leads somewhere in %s', async (_, bridge, origin) => {
  if (bridge) window.veltranaDesktop = { platform: {} } as unknown as typeof window.veltranaDesktop;
  const { getItemAddress } = await import('./itemAddress'); // the program is told apart once, at the start
  expect(getItemAddress(article)).toBe(`${origin}/library/dictionary/ruecktritt`);
});
