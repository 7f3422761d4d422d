/*
 * Drives the shell from outside through one running program that all tests share, so windows, zoom
 * and handlers left by one test are still there for the next. Callbacks given to `app.evaluate`
 * run in the main process and those given to `page.evaluate` in the page; neither sees this
 * module's variables, so values are passed as arguments. Handlers in the main process record what
 * happens in a global `notes` list, which is emptied before each test and read back for
 * comparison. Effects that arrive late are awaited with `waitFor` or `waitForFunction`.
 */
import { existsSync, readFileSync } from 'node:fs';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { BrowserWindow } from 'electron';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { type Bridge, type Fixture, launchFixture, waitFor } from './fixture/launch.ts';

/**
 * These globals exist only where the callbacks run: `bridge` in the page, `notes` in the main
 * process. The declarations just satisfy the type checker.
 */
declare const bridge: Bridge;
declare const notes: string[];

let program: Fixture;
let folder: string;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'shell-host-'));
  program = await launchFixture();
});
// The program is closed before the folder that its downloads were saved in is removed.
afterAll(async () => {
  await program.close();
  await rm(folder, { recursive: true, force: true });
});

// `void` makes the callback return nothing, so the global object is not sent back as a result.
beforeEach(() => program.app.evaluate(() => void Object.assign(globalThis, { notes: [] })));
const readNotes = () => program.app.evaluate(() => notes);

test('menu entries run by name and by their keys, unless the page uses the keys itself', async () => {
  const { app, page, clickMenu } = program;
  await app.evaluate(({ Menu }) => {
    const note = (item: { label: string }) => void notes.push(item.label);
    Menu.setApplicationMenu(
      Menu.buildFromTemplate([
        {
          label: '&Datei',
          submenu: [
            { label: 'Neu', accelerator: 'CmdOrCtrl+N', click: note },
            { label: 'Suchen', accelerator: 'F3', click: note },
            { label: 'Fett', accelerator: 'CmdOrCtrl+B', click: note },
            { label: 'Weg', accelerator: 'CmdOrCtrl+D', enabled: false, click: note },
            { label: 'Vergrößern', role: 'zoomIn' },
          ],
        },
      ]),
    );
  });
  // The page claims Ctrl+B for itself, so `Fett` must never appear in the notes.
  await page.evaluate(() =>
    document.body.addEventListener('keydown', (event) => event.key === 'b' && event.preventDefault()),
  );

  await clickMenu('Datei', 'Neu');
  // Control+b belongs to the page, Control+d to a disabled entry, and a bare n lacks its modifier.
  // That leaves F3 and Control+n, after the `Neu` from the click.
  for (const keys of ['Control+b', 'Control+d', 'n', 'F3', 'Control+n']) await page.keyboard.press(keys);
  await waitFor(async () => expect(await readNotes()).toEqual(['Neu', 'Suchen', 'Neu']));
  await expect(clickMenu('Datei', 'Weg')).rejects.toThrow('disabled');

  // Zooming in makes each CSS pixel larger, so fewer of them fit and `innerWidth` falls.
  const width = await page.evaluate(() => innerWidth);
  await clickMenu('Datei', 'Vergrößern');
  await page.waitForFunction((before) => innerWidth < before, width);
});

test('links that lead away are the program’s to decide', async () => {
  const { app, page } = program;
  await app.evaluate(({ BrowserWindow }) => {
    const { webContents } = BrowserWindow.getAllWindows()[0]!;
    webContents.setWindowOpenHandler(({ url }) => {
      notes.push(`window ${url}`);
      return { action: 'deny' };
    });
    // Only addresses within `app:` may replace the page, but every attempt is noted before that is
    // decided.
    webContents.on('will-navigate', (event, url) => {
      notes.push(`page ${url}`);
      if (!url.startsWith('app:')) event.preventDefault();
    });
  });
  // Without a target the link leads the page itself elsewhere; with `_blank` it asks for a new
  // window.
  const click = (href: string, target = '') =>
    page.evaluate(
      ([address, name]) => {
        const link = Object.assign(document.createElement('a'), { href: address, target: name });
        document.body.append(link);
        link.click();
      },
      [href, target] as const,
    );

  await click('https://example.com/a', '_blank');
  expect(await page.evaluate(() => window.open('https://example.com/b'))).toBeNull();
  // A click that the page keeps to itself opens the browser's own window, which must not stay.
  await page.evaluate(() =>
    document.body.addEventListener('click', (event) => event.stopPropagation(), { once: true }),
  );
  await click('https://example.com/kept', '_blank');
  await click('https://example.com/c');
  await click('mailto:hilfe@example.com');
  await click('app://fixture/second');
  await page.waitForURL(/second$/);
  expect(await readNotes()).toEqual([
    'window https://example.com/a',
    'window https://example.com/b',
    'window https://example.com/kept',
    'page https://example.com/c',
    'page mailto:hilfe@example.com',
    'page app://fixture/second',
  ]);
  // The window that the kept click opened may take a moment to go, hence the wait.
  await waitFor(() => expect(app.windows()).toHaveLength(1));
  expect(
    await app.evaluate(({ BrowserWindow }) => BrowserWindow.getAllWindows()[0]!.webContents.getURL()),
  ).toBe('app://fixture/second');
  // A later load has a bridge, too.
  expect(await page.evaluate(() => typeof bridge.invoke)).toBe('function');
  // The tests share this window; the listener would otherwise add a `page` note when the download
  // test navigates.
  await app.evaluate(({ BrowserWindow }) => {
    BrowserWindow.getAllWindows()[0]!.webContents.removeAllListeners('will-navigate');
  });
});

test('downloads go where the program says, with the addresses that they came by', async () => {
  const { app, page, backend } = program;
  await app.evaluate(({ session }, target) => {
    session.defaultSession.on('will-download', (_event, item) => {
      // The number of notes so far goes into the file name. The first download starts with none
      // and becomes `0-report.csv`; the second finds two and becomes `2-report.csv`.
      item.setSavePath(`${target}/${notes.length}-${item.getFilename()}`);
      notes.push('begun');
      item.once('done', (_done, state) => notes.push(`${state} ${item.getURLChain().join(' ')}`));
    });
  }, folder);

  await page.evaluate(() => location.assign('/backend/report'));
  await waitFor(async () =>
    expect(await readNotes()).toEqual(['begun', 'completed app://fixture/backend/report']),
  );
  await app.evaluate(
    ({ BrowserWindow }, url) =>
      BrowserWindow.getAllWindows()[0]!.webContents.downloadURL(`${url}/backend/moved`),
    backend.url,
  );
  // `slice(2)` skips the notes of the first download. The redirect shows in the chain, which lists
  // the address asked for and then the one that delivered.
  await waitFor(async () =>
    expect((await readNotes()).slice(2)).toEqual([
      'begun',
      `completed ${backend.url}/backend/moved ${backend.url}/backend/report`,
    ]),
  );
  await app.evaluate(
    ({ BrowserWindow }, url) =>
      BrowserWindow.getAllWindows()[0]!.webContents.downloadURL(`${url}/backend/missing`),
    backend.url,
  );
  await waitFor(async () =>
    expect((await readNotes()).at(-1)).toBe(`interrupted ${backend.url}/backend/missing`),
  );
  for (const name of ['0-report.csv', '2-report.csv'])
    expect(readFileSync(join(folder, name), 'utf8')).toBe('a,b\n1,2\n');
  // A download begun between the first one's `begun` and `completed` would have been numbered 1,
  // so this file would reveal a second start.
  expect(existsSync(join(folder, '1-report.csv'))).toBe(false);
});

test('a window keeps its normal bounds while it is maximised', async () => {
  const { app, page } = program;
  const bounds = { x: 10, y: 20, width: 700, height: 500 };
  await app.evaluate(({ BrowserWindow }, normal) => {
    const window = BrowserWindow.getAllWindows()[0]!;
    // An earlier test zoomed in; at factor 1 the page's widths can be compared with the window's.
    window.webContents.setZoomFactor(1);
    window.setBounds(normal);
  }, bounds);
  // The page learns of its new size with a delay, and the range leaves room for a window frame.
  await page.waitForFunction(() => innerWidth > 600 && innerWidth <= 700);

  const change = (name: 'maximize' | 'unmaximize') =>
    app.evaluate(async ({ BrowserWindow }, wanted) => {
      const window = BrowserWindow.getAllWindows()[0]!;
      // Listens before the change is asked for, so that the event cannot be missed.
      const isDone = new Promise<void>((resolve) => window.once(wanted as 'maximize', resolve));
      window[wanted]();
      await isDone;
      return [window.isMaximized(), window.getNormalBounds()];
    }, name);
  expect(await change('maximize')).toEqual([true, bounds]);
  await page.waitForFunction(() => innerWidth > 1000);
  expect(await change('unmaximize')).toEqual([false, bounds]);
  await page.waitForFunction(() => innerWidth <= 700);

  // Compares what the main process reports with what the page measures itself: the size of the
  // captured picture with the viewport, and the display with `screen`.
  const seen = await app.evaluate(async ({ BrowserWindow, screen }) => {
    const picture = await BrowserWindow.getAllWindows()[0]!.webContents.capturePage();
    return { picture: picture.getSize(), display: screen.getPrimaryDisplay().size };
  });
  const shown = await page.evaluate(() => ({
    picture: { width: innerWidth, height: innerHeight },
    display: { width: screen.width, height: screen.height },
  }));
  expect(seen).toEqual(shown);
});

test('unsaved changes keep a window open until the program lets it go', async () => {
  const { app } = program;
  // The first call opens the window and makes its page object to unloading; the second finds the
  // same window by its title and does not set it up again.
  const tryToClose = (isLeaving: boolean) =>
    app.evaluate(async ({ BrowserWindow }, mayLeave) => {
      const known = BrowserWindow.getAllWindows().find((one) => one.getTitle() === 'unsaved');
      const window = known ?? new BrowserWindow({ title: 'unsaved' });
      if (!known) {
        await window.loadURL('app://fixture/unsaved');
        await window.webContents.executeJavaScript(
          "addEventListener('beforeunload', (event) => event.preventDefault())",
        );
      }
      const answered = new Promise<void>((resolve) => {
        window.webContents.once('will-prevent-unload', (event) => {
          // Preventing this event overrides the page's objection, so the window closes; leaving it
          // alone keeps the window open.
          if (mayLeave) event.preventDefault();
          resolve();
        });
      });
      // No `closed` event follows a refusal, so waiting for one would hang; in that case the
      // promise resolves at once.
      const closed = new Promise<void>((resolve) => (mayLeave ? window.once('closed', resolve) : resolve()));
      window.close();
      await answered;
      await closed;
      return (window as BrowserWindow).isDestroyed();
    }, isLeaving);

  expect(await tryToClose(false)).toBe(false);
  expect(await tryToClose(true)).toBe(true);
});

test('a page that cannot be loaded is reported', async () => {
  const failure = await program.app.evaluate(async ({ BrowserWindow }) => {
    const window = new BrowserWindow();
    // Registered before loading starts. The same failure has to show up twice: as this event and
    // as the rejection of `loadURL`.
    const reported = new Promise((resolve) => {
      window.webContents.once('did-fail-load', (_event, code, description) => resolve([code, description]));
    });
    const thrown = await window.loadURL('http://missing.invalid/').catch((error: Error) => error.message);
    const result = [await reported, thrown];
    // Removes the extra window from the program that the tests share.
    window.destroy();
    return result;
  });
  expect(failure).toEqual([
    [-105, 'ERR_NAME_NOT_RESOLVED'],
    "ERR_NAME_NOT_RESOLVED (-105) loading 'http://missing.invalid/'",
  ]);
});
