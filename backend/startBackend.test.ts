/*
 * Starts whole backends on a temporary data folder, a new one for each test, and checks what
 * outlasts a stop and what keeps a start from succeeding.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterEach, beforeEach, expect, test } from 'vitest';

import { readSettings } from './settings';
import { startBackend } from './startBackend';
import { LENA } from './story';
import { openBrowser, signIn } from './testing';

let dataFolder: string;
beforeEach(() => {
  dataFolder = mkdtempSync(join(tmpdir(), 'veltrana-backend-'));
});
afterEach(() => rmSync(dataFolder, { recursive: true, force: true }));

/**
 * Port 0 takes a free port, so tests don't collide with a running backend. The given settings come
 * last and override these.
 */
const start = (settings = {}) =>
  startBackend({ ...readSettings({}), pagePort: 0, backendPort: 0, securePort: 0, dataFolder, ...settings });

test('a restart keeps people, their sessions and the certificate, and fills nothing twice', async () => {
  const first = await start();
  const lena = await signIn(first, LENA);
  const statistics = await lena.api.flashcards.getStatistics.query();
  await first.stop();

  const second = await start();
  const returning = openBrowser(second);
  // Only the cookies pass to the new browser, so being signed in depends on what the data folder
  // kept.
  for (const [name, value] of lena.cookies) returning.cookies.set(name, value);
  expect(await returning.signedInAs()).toBe(LENA);
  // Samples filled in a second time would change these figures.
  expect(await returning.api.flashcards.getStatistics.query()).toEqual(statistics);
  expect(second.certificatePin).toBe(first.certificatePin);
  await second.stop();
});

test('a taken port ends the start', async () => {
  const first = await start();
  const port = Number(new URL(first.addresses.backendUrl).port);
  await expect(start({ backendPort: port })).rejects.toMatchObject({ code: 'EADDRINUSE', port });
  await first.stop();
});
