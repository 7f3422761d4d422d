import { spawn } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

import { afterEach, beforeEach, expect, test } from 'vitest';

import { type Bridge, type Fixture, launchFixture, waitFor } from './fixture/launch.ts';

declare const bridge: Bridge;

let userFolder: string;
let program: Fixture | undefined;

beforeEach(async () => {
  userFolder = await mkdtemp(join(tmpdir(), 'shell-host-'));
});
afterEach(async () => {
  await program?.close();
  await rm(userFolder, { recursive: true, force: true });
});

test('a second launch hands over its arguments and ends', async () => {
  program = await launchFixture({ userFolder });
  await program.page.evaluate(() => {
    Object.assign(globalThis, { launched: new Promise((resolve) => bridge.on('launched', resolve)) });
  });
  expect(await program.secondLaunch('fixture:/return')).toBe(0);
  const argument = program.page.evaluate(
    () => (globalThis as unknown as { launched: Promise<string> }).launched,
  );
  expect(await argument).toBe('fixture:/return');
});

test('a later start finds what the page and the program kept', async () => {
  program = await launchFixture({ userFolder });
  await program.page.evaluate(() => localStorage.setItem('kept', 'yes'));
  const sealed = await program.app.evaluate(({ safeStorage }) =>
    safeStorage.encryptString('§ 433').toString('hex'),
  );
  expect(sealed).not.toContain(Buffer.from('§ 433').toString('hex'));
  await program.close();

  program = await launchFixture({ userFolder });
  expect(await program.page.evaluate(() => localStorage.getItem('kept'))).toBe('yes');
  const text = await program.app.evaluate(
    ({ safeStorage }, hex) => safeStorage.decryptString(Buffer.from(hex, 'hex')),
    sealed,
  );
  expect(text).toBe('§ 433');
});

test('a system without a keyring can be played', async () => {
  program = await launchFixture({ userFolder, env: { VELTRANA_NO_ENCRYPTION: '1' } });
  expect(await program.app.evaluate(({ safeStorage }) => safeStorage.isEncryptionAvailable())).toBe(false);
});

test.runIf(process.platform === 'linux')('a killed program takes its browser along', async () => {
  program = await launchFixture({ userFolder });
  expect(findProcesses(userFolder)).not.toEqual([]);
  program.app.process().kill('SIGKILL');
  await waitFor(() => expect(findProcesses(userFolder)).toEqual([]));
});

test.runIf(process.platform === 'linux')('a killed test driver takes the program along', async () => {
  const args = ['dist-shell-host/electron', 'shell-host/fixture'].map((path) => resolve(path));
  const driver = spawn(
    process.execPath,
    ['-e', `require('node:child_process').spawn(process.execPath, ${JSON.stringify(args)})`],
    { env: { ...process.env, VELTRANA_HEADLESS: '1', XDG_CONFIG_HOME: userFolder } },
  );
  await waitFor(() => expect(findProcesses(userFolder)).not.toEqual([]));
  driver.kill('SIGKILL');
  await waitFor(() => expect(findProcesses(userFolder)).toEqual([]));
});

/** Processes that were started with this text on their command line. */
function findProcesses(text: string) {
  return readdirSync('/proc').filter((id) => {
    try {
      return /^\d+$/.test(id) && readFileSync(`/proc/${id}/cmdline`, 'utf8').includes(text);
    } catch {
      return false; // it has just ended
    }
  });
}
