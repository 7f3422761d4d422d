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
  await page.locator('#login-identifier').waitFor();
  await page.goto('/register');
  await page.getByRole('heading', { level: 1 }).waitFor();
  const askedFor = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter(
        (entry) => entry.name.includes('/assets/') && (entry as PerformanceResourceTiming).transferSize > 0,
      )
      .map(({ name }) => name),
  );
  await app.stop();
  expect(askedFor).toEqual([]);
});
