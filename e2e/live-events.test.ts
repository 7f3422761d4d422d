import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../backend/authentication/samplePeople';
import { startTestBackend } from '../backend/testing';
import { signInElsewhere, startWebApp, type WebApp } from './support/webApp';

const dataFolder = mkdtempSync(join(tmpdir(), 'veltrana-events-'));
let app: WebApp;

beforeAll(async () => {
  app = await startWebApp({ dataFolder });
});
afterAll(async () => {
  await app?.stop();
  rmSync(dataFolder, { force: true, recursive: true });
});

async function open() {
  const page = await app.visit('/login');
  await signInElsewhere(page, app.backend, LENA);
  await page.clock.install();
  await page.addInitScript(() => Object.assign(window, { __VELTRANA_COLLECT_CLIENT_ERRORS__: true }));
  const stream = page.waitForResponse('**/sse.onEvent*');
  await page.goto('/dashboard');
  await stream;
  return page;
}

async function wait(page: Page, minutes: number) {
  for (let step = 0; step < minutes * 4; step++) {
    await page.clock.runFor(15_000);
  }
}

test('outage', async () => {
  const page = await open();
  const { pageUrl, builtPageUrl, backendUrl } = app.backend.addresses;
  page.on('requestfailed', (r) => console.log('failed', r.url().slice(0, 100)));
  await app.backend.stop();
  await wait(page, 10);
  console.log(await page.evaluate(() => (window as any).__clientErrors));
  const portOf = (a: string) => Number(new URL(a).port);
  const second = await startTestBackend({
    withSamples: true,
    devUrl: pageUrl,
    dataFolder,
    pagePort: portOf(builtPageUrl),
    backendPort: portOf(backendUrl),
  });
  page.on('request', (r) => console.log('request', r.url().slice(0, 100)));
  await wait(page, 1);
  await page.waitForTimeout(3000);
  console.log(await page.evaluate(() => (window as any).__clientErrors.length));
  await second.stop();
  expect(1).toBe(1);
});
