import { expect, test } from 'vitest';

import { measureFirstPages } from './support/firstPage';
import { startWebApp } from './support/webApp';

test.each(await measureFirstPages())(
  '$name is there after at most $most.requests requests and $most.kb kB of scripts and styles',
  ({ requests, kb, most }) => {
    expect(requests).toBeLessThanOrEqual(most.requests);
    expect(kb).toBeLessThan(most.kb);
  },
);

test('a browser that has the scripts and styles does not ask for them again', async () => {
  const app = await startWebApp();
  const page = await app.visit('/login');
  const listParts = () =>
    page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .filter(({ name }) => name.includes('/assets/'))
        .map((entry) => ({ name: entry.name, size: (entry as PerformanceResourceTiming).transferSize })),
    );
  await page.locator('#login-identifier').waitFor();
  const known = new Set((await listParts()).map(({ name }) => name));

  await page.goto('/register');
  await page.getByRole('heading', { level: 1 }).waitFor();
  const askedAgain = (await listParts()).filter(({ name, size }) => known.has(name) && size > 0);
  await app.stop();
  expect(known.size).toBeGreaterThan(0);
  expect(askedAgain).toEqual([]);
});
