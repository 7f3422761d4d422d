/*
 * Launches one desktop program for the whole file and checks what links, menus, gestures and
 * downloads do between main process and page. A command or a link is kept by the main process
 * until the page takes it; what the page takes or hears is collected in `work.asked`, which
 * `expectAsked` empties and compares. The tests build on each other: the menus are first seen
 * before any sign-in, a later test signs out again, and the one that destroys the window puts the
 * new page into `desktop.page` for those after it.
 */
import { readFileSync } from 'node:fs';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { LENA } from '../backend/story';
import { createCertificate } from '../scripts/certificate';
import type { DesktopErrorReference, VeltranaDesktop } from '../src/lib/desktop/channels';
import type { Desktop, Page } from './support/desktop';
import { type DesktopProgram, signInToDesktop, startDesktopProgram } from './support/desktopProgram';

declare const veltranaDesktop: VeltranaDesktop;
/**
 * A `const` at the top of a page's script is no property of `window`, yet code evaluated in that
 * page can use it by name.
 */
declare const work: { asked: unknown[]; isBusy: boolean };
/**
 * Lives in the main process, so it can be read through `desktop.app.evaluate` and not from the
 * page.
 */
declare const __veltranaDockMenu: Electron.Menu;

/** A page that takes whatever the main process keeps for it, when it starts and whenever it is told. */
const PAGE = `<script>
  const work = { asked: [], isBusy: false };
  const { externalReturn, menu } = veltranaDesktop;
  const takeCommand = async () => note(await menu.consumePendingCommand());
  const takeReturn = async () => note(await externalReturn.consumePending());
  const note = (request) => request && work.asked.push(request);
  menu.onEvent((event) => {
    if (event.type !== 'command-pending') note(event);
    else if (!work.isBusy) takeCommand();
  });
  externalReturn.onReturn(takeReturn);
  takeCommand();
  takeReturn();
</script>`;

const LIMIT_MS = 30_000;
const LINKS = 'de.veltrana.webapp.dev';

let program: DesktopProgram;
let files: Awaited<ReturnType<typeof startFileServer>>;
let desktop: Desktop;

beforeAll(async () => {
  program = await startDesktopProgram(PAGE);
  // Has to run before the launch, which takes the pin of the certificate as an argument.
  files = await startFileServer();
  desktop = await program.launch({
    args: [
      `--ignore-certificate-errors-spki-list=${files.pin}`,
      `${LINKS}:/return/profile?tab=badges&next=/x`,
    ],
  });
});

// The program goes first, while its backend still runs. The question marks cover a start that
// failed halfway.
afterAll(async () => {
  await desktop?.close();
  files?.stop();
  await program?.stop();
});

const waitFor = (check: () => Promise<void>) => vi.waitFor(check, LIMIT_MS);
/**
 * `splice(0)` hands the messages over and removes them, so none is read twice. The default is
 * worked out at each call and therefore follows a replaced `desktop.page`.
 */
const readAsked = (page: Page = desktop.page) => page.evaluate(() => work.asked.splice(0));
/**
 * Reading empties the page's list, so what earlier attempts heard must be kept outside the
 * retries. If the first attempt hears nothing and the second one message, `heard` holds that one
 * and is compared as a whole. A surplus message that comes after the match isn't lost: it makes
 * the next call fail.
 */
const expectAsked = async (requests: unknown[], page?: Page) => {
  const heard: unknown[] = [];
  await waitFor(async () => {
    heard.push(...(await readAsked(page)));
    expect(heard).toEqual(requests);
  });
};

test('links bring the user back to the pages that are meant for it', async () => {
  // This is the link from the launch. Its `next` parameter has been dropped, while `tab` was let
  // through.
  await expectAsked([{ path: '/profile', search: '?tab=badges' }]);
  await desktop.secondLaunch(`${LINKS}://return/dashboard`);
  await expectAsked([{ path: '/dashboard', search: '' }]);

  // Three links in a row, and just the last may arrive: had one of the first two been delivered,
  // it would stand in the list before `/onboarding`. The output mentions one ignored link, so the
  // other is dropped without a word.
  await desktop.secondLaunch(`${LINKS}:/return/library`);
  await desktop.secondLaunch('de.veltrana.webapp:/return/profile'); // of the released program
  await desktop.secondLaunch(`${LINKS}:/return/onboarding`);
  await expectAsked([{ path: '/onboarding', search: '' }]);
  expect(desktop.getOutput().match(/\[deep-link\] ignored/g)).toHaveLength(1);
});

test('before a sign-in the menus only help', async () => {
  await expect(desktop.clickMenu('Gehe zu', 'Forum')).rejects.toThrow('disabled');
  await desktop.page.evaluate(() => veltranaDesktop.menu.report({ type: 'due-flashcards', count: 3 }));
  expect(await readDockLabels()).toEqual([]);

  await desktop.clickMenu('Hilfe', 'Impressum');
  expect(await desktop.openedExternally()).toEqual(['https://www.veltrana.de/impressum']);
  // The main process does this by itself and merely tells the page, which notes the event as it
  // comes instead of fetching a command.
  await expectAsked([{ type: 'main-action-used', action: 'open-legal-imprint', source: 'app-menu' }]);
});

test('commands reach the page from every place, and the menus follow what it reports', async () => {
  await signIn();
  await desktop.clickMenu('Gehe zu', 'Forum');
  await expectAsked([{ command: { type: 'navigate', page: 'forum' }, source: 'app-menu' }]);
  await desktop.page.keyboard.press('Control+k');
  await expectAsked([{ command: { type: 'navigate', page: 'search' }, source: 'app-menu' }]);
  // Electron sends this event on macOS alone, so the test emits it by hand. A swipe to the right
  // means back, and it gets through although the page has not reported any history yet.
  await desktop.app.evaluate(({ BrowserWindow }) => {
    BrowserWindow.getAllWindows()[0]!.emit('swipe', {}, 'right');
  });
  await expectAsked([{ command: { type: 'history', direction: 'back' }, source: 'swipe' }]);

  await expect(desktop.clickMenu('Gehe zu', 'Zurück')).rejects.toThrow('disabled');
  await desktop.page.evaluate(() => {
    veltranaDesktop.menu.report({ type: 'history', canGoBack: true, canGoForward: false });
    veltranaDesktop.menu.report({ type: 'due-flashcards', count: 12 });
  });
  const reviewLabel = 'Karteikarten wiederholen (12 fällig)';
  // The label carries the number of the second report. Once it shows, the clicks below need no
  // wait of their own.
  await waitFor(async () => expect(await readDockLabels()).toContain(reviewLabel));
  await desktop.clickMenu('Gehe zu', 'Zurück');
  await expectAsked([{ command: { type: 'history', direction: 'back' }, source: 'app-menu' }]);
  await desktop.clickMenu('Gehe zu', reviewLabel);
  await expectAsked([{ command: { type: 'learn', target: 'review-flashcards' }, source: 'app-menu' }]);
  await desktop.app.evaluate(() => __veltranaDockMenu.items[0]!.click());
  await expectAsked([{ command: { type: 'learn', target: 'today' }, source: 'dock-menu' }]);
});

test('a command waits for a busy page, but not for long and not for the next user', async () => {
  // The function runs in the page and sees no variables of the test, so the flag travels as an
  // argument. Signing out and taking happen in one go, with nothing from the test in between.
  const takeLate = (isSignedOut: boolean) =>
    desktop.page.evaluate(async (mustSignOut) => {
      if (mustSignOut) await veltranaDesktop.auth.signOut();
      return veltranaDesktop.menu.consumePendingCommand();
    }, isSignedOut);
  // Puts the clock of the main process forward. Each call wraps the function of the call before,
  // so the steps add up: after 25 and 30 seconds it is 55 seconds ahead. Timers don't notice.
  const moveClock = (ms: number) =>
    desktop.app.evaluate((_electron, step) => {
      const now = Date.now;
      Date.now = () => now() + step;
    }, ms);

  // A busy page lets the news of a pending command pass, so the command stays with the main
  // process until `takeLate` fetches it.
  await desktop.page.evaluate(() => (work.isBusy = true));
  await desktop.clickMenu('Gehe zu', 'Forum');
  await desktop.clickMenu('Gehe zu', 'Verlauf');
  await moveClock(25_000);
  // Of two waiting commands the later one is handed out. After 25 seconds it still counts; below,
  // one that has waited for 30 is gone.
  expect(await takeLate(false)).toMatchObject({ command: { page: 'history' } });

  await desktop.clickMenu('Gehe zu', 'Forum');
  await moveClock(30_000);
  expect(await takeLate(false)).toBeNull();

  await desktop.clickMenu('Gehe zu', 'Forum');
  // Here the clock stands still after the click, so it is the sign-out that discards the command,
  // not its age.
  expect(await takeLate(true)).toBeNull();
  expect(await readDockLabels()).toEqual([]);
  // The page is used again by the next test, and a busy one would never fetch its commands.
  await desktop.page.evaluate(() => (work.isBusy = false));
});

test('a command opens a closed window and runs there, where there is no way back', async () => {
  await signIn();
  await desktop.page.evaluate(() =>
    veltranaDesktop.menu.report({ type: 'history', canGoBack: true, canGoForward: false }),
  );
  // Clicking throws while the entry is disabled, so the click is repeated until the report has
  // reached the menu.
  await waitFor(() => desktop.clickMenu('Gehe zu', 'Zurück'));
  await expectAsked([{ command: { type: 'history', direction: 'back' }, source: 'app-menu' }]);
  await desktop.app.evaluate(({ app, BrowserWindow }) => {
    // The empty listener is needed: with none at all, Electron quits by itself after the last
    // window.
    app.removeAllListeners('window-all-closed').on('window-all-closed', () => {}); // as on macOS
    // `destroy` closes without asking the page, so no `beforeunload` can hold it up.
    BrowserWindow.getAllWindows()[0]!.destroy();
  });
  // What the old page reported about its history went with its window.
  await expect(desktop.clickMenu('Gehe zu', 'Zurück')).rejects.toThrow('disabled');
  // Waiting starts before the click, or the new window could open unnoticed. Its page fetches the
  // command when it starts.
  const reopened = desktop.app.waitForEvent('window');
  await desktop.clickMenu('Datei', 'Neue Karteikarte');
  desktop.page = await reopened;
  await expectAsked([{ command: { type: 'create', item: 'flashcard' }, source: 'app-menu' }]);
});

test('the address of a page, and what support needs, can be taken out of the program', async () => {
  const goTo = (path: string) => desktop.page.evaluate((url) => history.pushState(null, '', url), path);
  const readClipboard = () => desktop.app.evaluate(({ clipboard }) => clipboard.readText());
  const webUrl = `${program.backend.addresses.pageUrl}/library?area=1`;

  await goTo('/library?area=1');
  // The main process may learn of the new address a little later, so click and comparison are
  // repeated together.
  await waitFor(async () => {
    await desktop.clickMenu('Datei', 'Link kopieren');
    expect(await readClipboard()).toBe(webUrl);
  });
  await desktop.clickMenu('Datei', 'Im Browser öffnen');
  expect((await desktop.openedExternally()).at(-1)).toBe(webUrl);

  const reference: DesktopErrorReference = { errorId: '89abcdef', eventId: '0123456789abcdef'.repeat(2) };
  await desktop.page.evaluate((sent) => veltranaDesktop.errors.reportReference(sent), reference);
  const { user } = await desktop.page.evaluate(() => veltranaDesktop.auth.getState());
  let diagnostics = '';
  await waitFor(async () => {
    await desktop.clickMenu('Hilfe', 'Diagnose-Infos kopieren');
    diagnostics = await readClipboard();
    expect(diagnostics).toContain(`${reference.errorId} (Event ${reference.eventId})`);
  });
  expect(diagnostics).toMatch(
    /^Veltrana 1\.0\.0 \(localhost\)\nElectron \S+ · \S+ \S+ · \w+\nUpdate-Status: disabled\n/,
  );
  // Support gets the id of the user, but neither name nor address, in whatever case they are
  // written.
  expect(diagnostics).toContain(`Nutzer-ID: ${user?.id}`);
  expect(diagnostics).not.toMatch(new RegExp(`${LENA}|${user?.name}`, 'i'));

  await desktop.clickMenu('Hilfe', 'Support kontaktieren …');
  // In a `mailto:` address the recipient is the path, and `searchParams` decodes the body, so it
  // can be compared with the copied text as it is.
  const mail = new URL((await desktop.openedExternally()).at(-1)!);
  expect(mail.pathname).toBe('support@veltrana.de');
  expect(mail.searchParams.get('body')).toBe(`\n\n---\n${diagnostics}`);

  await desktop.answerDialogs('OK');
  await desktop.clickMenu('Hilfe', 'Nach Updates suchen …');
  await desktop.clickMenu('Entwickler', 'Build-Info');
  expect(await desktop.askedDialogs()).toMatchObject([
    { message: 'Automatische Updates sind in diesem Build deaktiviert' },
    { message: 'Build-Info', detail: diagnostics, buttons: ['OK'] },
  ]);
});

test('a download keeps the page’s name over a redirect, and the next one starts in its folder', async () => {
  // What somebody does in the shell's dialog.
  await desktop.app.evaluate(({ session }, target) => {
    const offered: unknown[] = [];
    Object.assign(globalThis, { offered });
    // Added after the program's own listener, this one sees the options the program has set. With
    // a path given, Electron shows no dialog. The number comes from the list, so the first
    // download becomes `Skript 1.pdf`.
    session.defaultSession.on('will-download', (_event, item) => {
      offered.push(item.getSaveDialogOptions());
      item.setSavePath(`${target}/Skript ${offered.length}.pdf`);
    });
  }, program.folder);
  const readOffered = () =>
    desktop.app.evaluate(() => (globalThis as unknown as { offered: unknown[] }).offered);
  const download = (path: string, name: string) =>
    desktop.page.evaluate(
      ([url, fileName]) => veltranaDesktop.downloadFile(url!, fileName),
      [files.url + path, name],
    );

  // The file comes from another address than the one asked for, and the name from the page. Of
  // `../../con.pdf` the folders are cut off, and `con`, which Windows reserves for a device, gets
  // an underscore: `_con.pdf`.
  await download('/moved', '../../con.pdf');
  // The file is written after the call has returned. Reading throws until it exists, which counts
  // as one more failed attempt.
  await waitFor(async () =>
    expect(readFileSync(join(program.folder, 'Skript 1.pdf'), 'utf8')).toBe('§ 433 BGB'),
  );
  await desktop.answerDialogs('OK');
  await download('/broken', 'Fall 3.pdf');
  await waitFor(async () =>
    expect((await desktop.askedDialogs()).at(-1)).toMatchObject({ message: 'Download fehlgeschlagen' }),
  );
  // The second suggestion lies in `program.folder` because the first download was saved there.
  expect(await readOffered()).toEqual([
    { defaultPath: expect.stringMatching(/\/_con\.pdf$/) as string, title: 'Datei speichern' },
    { defaultPath: join(program.folder, 'Fall 3.pdf'), title: 'Datei speichern' },
  ]);
});

/**
 * The menus follow the session with a delay, so this waits for an entry that appears with the
 * sign-in. Without it the next click could meet a disabled entry.
 */
async function signIn() {
  await signInToDesktop(desktop, program.backend);
  await waitFor(async () => expect(await readDockLabels()).toContain('Heutiger Lernplan'));
}

const readDockLabels = () => desktop.app.evaluate(() => __veltranaDockMenu.items.map(({ label }) => label));

async function startFileServer() {
  const { cert, key, pin } = createCertificate('localhost');
  // An address other than the two known ones promises 100 bytes, sends the four of `half` and then
  // cuts the connection, so the download breaks off instead of ending early but whole.
  const server = createServer({ cert, key }, ({ url }, response) => {
    if (url === '/moved') response.writeHead(302, { location: '/files/1' }).end();
    else if (url === '/files/1') response.end('§ 433 BGB');
    else response.writeHead(200, { 'content-length': 100 }).write('half', () => response.destroy());
  });
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  const url = `https://localhost:${(server.address() as AddressInfo).port}`;
  return { pin, stop: () => server.close(), url };
}
