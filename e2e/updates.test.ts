import { once } from 'node:events';
import { copyFileSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { Locator } from 'playwright-core';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { desktop as desktopArea } from '../backend/desktop/area';
import { startTestBackend } from '../backend/testing';
import { packProgram } from '../shell-host/pack';
import type { DesktopUpdateState, VeltranaDesktop } from '../src/lib/desktop/channels';
import { type Desktop, launchDesktop } from './support/desktop';
import { buildDesktopProgram, signInToDesktop } from './support/desktopProgram';

declare const veltranaDesktop: VeltranaDesktop;

/** Three versions of the real program, packed as one file each; the installed one updates itself from the feed. */
const folder = mkdtempSync(join(tmpdir(), 'veltrana-updates-'));
const installed = join(folder, 'Veltrana.AppImage');
const feedFolder = join(folder, 'feed');
const LIMIT_MS = 30_000;

const testOnLinux = test.runIf(process.platform === 'linux'); // elsewhere, installers do the updater's work
const answerVersion = vi.spyOn(desktopArea.routes, 'GET /api/desktop/version');
let backend: Awaited<ReturnType<typeof startTestBackend>>;
let desktop: Desktop;

beforeAll(async () => {
  backend = await startTestBackend({ updatesFolder: feedFolder, withSamples: true });
  // Only released programs and those for trials have updates.
  vi.stubEnv('NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT', 'development');
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_COOKIE_DOMAIN', 'localhost');
  await buildDesktopProgram(join(folder, 'program'), backend);
  copyFileSync(await release('1.0.0'), installed);
  await launch();
  await signInToDesktop(desktop, backend);
});

afterAll(async () => {
  await desktop?.close();
  for (const id of findRunning()) process.kill(id, 'SIGKILL');
  await backend?.stop();
  rmSync(folder, { force: true, recursive: true });
});

const release = (version: string) =>
  packProgram(feedFolder, {
    program: join(folder, 'program'),
    version,
    feedUrl: `${backend.addresses.backendUrl}/desktop-updates/`,
  });

const launch = async () => {
  desktop = await launchDesktop({
    executable: installed,
    env: { XDG_CACHE_HOME: join(folder, 'cache') },
    userFolder: join(folder, 'user'),
  });
};

const waitFor = (check: () => Promise<void> | void) => vi.waitFor(check, LIMIT_MS);
const getState = () => desktop.page.evaluate(() => veltranaDesktop.updates.getState());
const expectState = (state: Partial<DesktopUpdateState>) =>
  waitFor(async () => expect(await getState()).toMatchObject(state));

testOnLinux('an update is found, downloaded and offered', async () => {
  await expectState({ currentVersion: '1.0.0', isOfferVisible: false, status: 'idle' });
  await desktop.answerDialogs('OK');
  await desktop.clickMenu('Hilfe', 'Nach Updates suchen …');
  await waitFor(async () => expect(await readLastDialog()).toBe('Veltrana ist aktuell'));

  await release('1.1.0');
  await desktop.page.evaluate(() => veltranaDesktop.updates.check());
  await expectState({ isOfferVisible: true, status: 'downloaded', targetVersion: '1.1.0' });
});

testOnLinux('only the backend’s plain word makes an update required', async () => {
  const nonsense = [
    new Response('<!doctype html><title>WLAN-Anmeldung</title>'),
    new Response('{"requiredVersion":'),
    Response.json({ requiredVersion: 'latest' }),
    Response.json({ requiredVersion: '9.0.0' }, { status: 500 }),
    Response.redirect('https://hotel.example/'),
  ];
  for (const answer of nonsense) {
    answerVersion.mockReturnValueOnce(new Response(answer.body, answer)); // the backend adds its own headers
    await pollByFocus();
  }
  await expectState({ isRequired: false, requiredVersion: null });

  backend.switches.requiredDesktopVersion = '1.1.0';
  await pollByFocus();
  await expectState({ isOfferVisible: true, isRequired: true });
  await desktop.page.getByRole('alertdialog', { name: 'Update bereit' }).waitFor();
});

testOnLinux('a restart into the new version asks for unsaved changes first', async () => {
  const restart = desktop.page.getByRole('button', { name: 'Jetzt neu starten' });
  await desktop.page.evaluate(() => addEventListener('beforeunload', (event) => event.preventDefault()));

  await desktop.answerDialogs('Weiter bearbeiten');
  await restart.click();
  await waitFor(async () => expect(await readLastDialog()).toBe('Ohne Speichern verlassen?'));
  await expectState({ currentVersion: '1.0.0', status: 'downloaded' });
  const original = readFileSync(join(feedFolder, 'Veltrana-1.0.0.AppImage'));
  expect(original.equals(readFileSync(installed))).toBe(true);

  await desktop.answerDialogs('Verlassen');
  await restartBy(restart);
  await expectState({ currentVersion: '1.1.0', isRequired: false, status: 'idle' });
});

testOnLinux('the page restarts into a version that it offers', async () => {
  await release('1.2.0');
  await desktop.page.evaluate(() => veltranaDesktop.updates.check());
  await restartBy(desktop.page.getByRole('button', { name: 'Jetzt neu starten' }));
  await expectState({ currentVersion: '1.2.0' });
});

testOnLinux('an update can wait, and is there the next time', async () => {
  await release('1.3.0');
  await desktop.page.evaluate(() => veltranaDesktop.updates.check());
  const later = desktop.page.getByRole('button', { name: 'Später neu starten' });
  await later.waitFor();
  await desktop.page.getByRole('button', { name: 'Benutzermenü öffnen' }).click();
  await desktop.page.getByRole('menuitem', { name: 'User-ID kopieren' }).click();
  await desktop.page.getByText('User-ID kopiert').hover(); // or it would soon go
  expect(await later.evaluate(isFree)).toBe(true);
  await later.click();
  await later.waitFor({ state: 'detached' });
  await expectState({ isOfferVisible: false, status: 'downloaded' });

  await desktop.answerDialogs('Später');
  await desktop.clickMenu('Hilfe', 'Nach Updates suchen …');
  await waitFor(async () => expect(await readLastDialog()).toBe('Ein Update ist bereit'));
  await desktop.close();
  await launch();
  await expectState({ currentVersion: '1.3.0' });
});

async function restartBy(button: Locator) {
  const ended = once(desktop.app.process(), 'exit');
  const polls = answerVersion.mock.calls.length;
  await button.click();
  await ended;
  await waitFor(() => expect(answerVersion.mock.calls.length).toBeGreaterThan(polls)); // somebody has started
  await endRestartedProgram();
  await launch();
}

/** Whether a click on its middle reaches the element. */
function isFree(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect();
  return document.elementFromPoint(left + width / 2, top + height / 2) === element;
}

const readLastDialog = async () => (await desktop.askedDialogs()).at(-1)?.message;

/** What happens when the user comes back to the window after a minute. */
async function pollByFocus() {
  const polls = answerVersion.mock.calls.length;
  await desktop.app.evaluate(({ BrowserWindow }) => {
    const now = Date.now;
    Date.now = () => now() + 60_000;
    BrowserWindow.getAllWindows()[0]!.emit('focus');
  });
  await waitFor(() => expect(answerVersion.mock.calls.length).toBe(polls + 1));
}

/** The updater started it, so no driver holds it. */
async function endRestartedProgram() {
  const [id, ...others] = findRunning();
  expect(others).toEqual([]);
  process.kill(id!, 'SIGTERM');
  await waitFor(() => expect(findRunning()).toEqual([]));
}

/** The processes of unpacked programs, whoever started them. */
function findRunning() {
  return readdirSync('/proc')
    .map(Number)
    .filter((id) => {
      try {
        return id > 0 && readFileSync(`/proc/${id}/cmdline`, 'utf8').includes(`${folder}/cache`);
      } catch {
        return false; // it has just ended
      }
    });
}
