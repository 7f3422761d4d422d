/*
 * Builds the page with an entry that gives the tests handles to make it fail, serves it beside a
 * backend, and compares what the screen shows with the reports that arrive there. The tests share
 * that backend: its switches are put back after each test, but reports pile up, so a test marks
 * with `awaitErrors` where its own begin. Most pages run on a clock that can be put forward, which
 * turns waits of minutes into moments. Where a response or a new document matters, listening
 * starts before the step that causes it.
 */
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test, vi } from 'vitest';

import type { Report } from '../backend/reports/reports';
import { LENA } from '../backend/story';
import { defaultSwitches } from '../backend/switches/switches';
import { buildSettings } from '../scripts/build';
import { buildProgramFolder } from '../scripts/programFolder';
import { DESKTOP_CHANNELS, type DesktopUpdateState } from '../src/lib/desktop/channels';
import { buildPage } from './support/buildPage';
import { launchDesktop } from './support/desktop';
import type { PageHandles } from './support/pageWithHandles';
import { startWebApp, type WebApp } from './support/webApp';

declare const pageHandles: PageHandles;

/** What users and developers learn when something fails, and that nothing typed is lost over it. */
const folder = mkdtempSync(join(tmpdir(), 'veltrana-errors-'));
/**
 * Lies in the temporary folder and goes with it. The last test copies this build into a desktop
 * program.
 */
const pageFolder = join(folder, 'dist');
let app: WebApp;

beforeAll(async () => {
  // Has to be finished first, as the app is started on the folder it fills.
  await buildWithHandles();
  app = await startWebApp({ pageFolder });
});

// The values are written into the object the backend already holds, so they apply from its next
// answer.
afterEach(() => Object.assign(app.backend.switches, defaultSwitches()));

afterAll(async () => {
  await app?.stop();
  // The desktop test leaves its stubs standing, and a build that throws never reaches its own
  // clean-up.
  vi.unstubAllEnvs();
  rmSync(folder, { force: true, recursive: true });
});

async function buildWithHandles() {
  const settings = buildSettings();
  // The settings count for this build alone; they are taken back below, before the app starts.
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(name, value);
  await buildPage(pageFolder, {
    plugins: [
      {
        name: 'page-with-handles',
        transformIndexHtml: {
          order: 'pre',
          // With `pre` the entry is exchanged before Vite looks for the scripts to bundle, so the
          // handles are built together with the app.
          handler: (html) => html.replace('/src/main.tsx', '/e2e/support/pageWithHandles.tsx'),
        },
      },
    ],
  });
  vi.unstubAllEnvs();
}

/** Lena at an address, with a clock that a test can put forward. */
async function open(path: string) {
  const page = await app.openAs(LENA);
  // Installed before the page is loaded, so that the timers it sets while starting obey the test
  // as well.
  await page.clock.install();
  await page.goto(path);
  await page.getByRole('heading', { level: 1 }).waitFor();
  return page;
}

type ErrorEvent = {
  event_id: string;
  /**
   * Present on the report that sums up suppressed repetitions, which is how a test finds it.
   */
  contexts: { throttle?: object };
  fingerprint: string[];
  tags: Record<string, unknown>;
};

/** What has arrived at the monitoring service, newest first. */
async function readReports<Content = ErrorEvent>(kind: 'error' | 'feedback') {
  const answer = await fetch(`${app.backend.addresses.backendUrl}/reports.json?kind=${kind}`);
  // The content is cast without a check; the caller has to name the type that fits the kind.
  return ((await answer.json()) as Report[]).map(({ content }) => content as Content);
}

/** The errors that arrive from now on. */
async function awaitErrors() {
  // To be called before the failure: what is known by now is left out later.
  const known = (await readReports('error')).length;
  // New reports stand in front, so the known ones are cut off at the end: of five with three
  // known, `slice(0, -3)` keeps the first two. With none known, `-0` would cut away everything, so
  // `undefined` takes its place and keeps the whole list.
  return async () => (await readReports('error')).slice(0, -known || undefined);
}

describe('a part that fails', () => {
  test('leaves the rest alone, and its code leads to its report and to what the user tells', async () => {
    const page = await open('/library');
    await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
    await page.evaluate(() =>
      pageHandles.showParts([
        { name: 'Notizen', message: 'Kein Absatz 7' },
        { name: 'Karten', message: '' },
      ]),
    );
    const errors = await awaitErrors();
    await page.getByRole('button', { name: 'Notizen' }).click();
    const alert = page.getByRole('alert').filter({ hasText: 'Dieser Teil konnte nicht angezeigt werden' });
    const code = await alert.getByRole('code').innerText();
    // The neighbour of the failed part must still be there.
    await page.getByRole('button', { name: 'Karten' }).waitFor();

    await alert.getByRole('button', { name: 'Fehlercode kopieren' }).click();
    await alert.getByText('Fehlercode kopiert').waitFor();
    expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(code);

    await alert.getByRole('button', { name: 'Problem melden' }).click();
    // The address in this sentence must arrive as `[email]`, which the expected feedback shows.
    await page.getByLabel('Was ist passiert?').fill('Nach dem Umbenennen, schreibt an lena@beispiel.de');
    await page.getByRole('button', { name: 'Senden' }).click();
    await page.getByText(`Den Fehlercode ${code} haben wir mitgeschickt.`).waitFor();

    await expect
      .poll(() => readReports<object>('feedback'))
      .toEqual([
        expect.objectContaining({
          contexts: expect.objectContaining({
            feedback: expect.objectContaining({
              associated_event_id: code,
              message: 'Nach dem Umbenennen, schreibt an [email]',
            }),
          }),
          tags: expect.objectContaining({ error_reference: code }),
        }),
      ]);
    // Exactly one report has come, and the feedback adds none. In the fingerprint the 7 of the
    // message has become `<n>`, so errors that differ in a number alone fall together.
    expect(await errors()).toEqual([
      expect.objectContaining({
        event_id: code,
        fingerprint: ['defect|component|TypeError|-|component.boundary|Kein Absatz <n>'],
        tags: expect.objectContaining({ class: 'defect', operation: 'component.boundary' }),
      }),
    ]);
  });

  test('tells nothing about the person', async () => {
    // Each message hides something personal in another form: an address, a token, a header, a
    // query, a link, a search, a phone number. The page's own address and the names of the parts
    // carry the same marker, since a report could pick it up there, too.
    const messages = [
      'Kein Konto für jörg.GEHEIM+jura@uni-köln.de',
      'Sitzung eyJhbGciOi.GEHEIM.dozjgNryP4J3 abgelaufen',
      'authorization: bearer GEHEIM123',
      'GET https://api.veltrana.de/users?name=GEHEIM&b=c#GEHEIM failed',
      'Link de.veltrana.webapp:/auth/callback#token=GEHEIM',
      'Suche ?find=GEHEIM ohne Ergebnis',
      'Unter 015112345678 und 192.168.178.21 nicht erreichbar',
    ];
    const page = await open('/library?find=GEHEIM#token=GEHEIM');
    await page.evaluate(
      (all) =>
        pageHandles.showParts(
          all.map((message, i) => ({ name: `Lösung "Erna" ["GEHEIM"] ${i} GEHEIM`, message })),
        ),
      messages,
    );
    const errors = await awaitErrors();
    const buttons = page.getByRole('button', { name: 'Lösung' });
    await expect.poll(() => buttons.count()).toBe(messages.length);
    // The handles are fetched once, before the first click. A locator would be looked up again
    // each time, among the buttons that are left.
    for (const button of await buttons.elementHandles()) await button.click();

    // Without this wait the search below could find nothing simply because nothing had arrived.
    await expect.poll(async () => (await errors()).length).toBe(messages.length);
    // Forty characters on either side show where in the report a find stands.
    const told = /.{40}(?:GEHEIM|jörg|015112345678|192\.168).{40}/i.exec(JSON.stringify(await errors()));
    expect(told).toBeNull();
  });
});

test('a start without an answer about the session shows the code of its report, and what else fails there', async () => {
  const page = await app.visit('/login');
  const errors = await awaitErrors();
  // The backend has another origin than the page, so the made-up answer needs these headers.
  // Without them the browser would withhold it, and the page would see a broken connection instead
  // of status 500. A request with credentials requires the exact origin, not a star.
  await page.route('**/api/auth/get-session*', (route) =>
    route.fulfill({
      status: 500,
      headers: {
        'access-control-allow-credentials': 'true',
        'access-control-allow-origin': new URL(page.url()).origin,
      },
      json: {},
    }),
  );
  // The page had its answer before the route existed; the reload makes it ask again and fail.
  await page.reload({ waitUntil: 'networkidle' });
  await page.getByRole('heading', { name: 'Da ist leider etwas schief gelaufen' }).waitFor();

  const code = await page.getByRole('code').innerText();
  // The report may arrive after its code is on the screen.
  await expect.poll(async () => (await errors()).map((error) => error.event_id)).toContain(code);
  const operations = (await errors()).map(({ tags }) => tags.operation);
  expect(new Set(operations)).toEqual(new Set(['auth.request'])); // the screen reports nothing a second time

  // From here signing out fails as well, and the error screen has to say so itself.
  await page.route('**/api/auth/sign-out', (route) => route.abort());
  await page.getByRole('button', { name: 'Abmelden' }).click();
  await page.getByText('Du konntest nicht abgemeldet werden.').waitFor();
});

test('a failure that repeats 200 times arrives five times and as one number', async () => {
  const page = await open('/library');
  const errors = await awaitErrors();
  // Pages of other tests may still tell of failures, and requests that the clock runs away from fail as well.
  const countRepeated = async () =>
    (await errors()).filter(({ fingerprint }) => fingerprint.join().includes('Immer dasselbe')).length;
  await page.evaluate(() => pageHandles.failOften(200));
  await expect.poll(countRepeated).toBe(5);

  // The suppressed rest is reported once the minute is over: 200 failures less the five sent leave
  // 195.
  await page.clock.fastForward(60_000);
  await expect
    .poll(async () => (await errors()).find(({ contexts }) => contexts.throttle)?.contexts.throttle)
    .toEqual({
      fingerprints: { 'defect|app|Error|-|loop.step|Immer dasselbe': 195 },
      suppressedCount: 195,
    });
  // The minute has let no further repetition through, and the summary isn't counted, as its own
  // fingerprint lacks the text.
  expect(await countRepeated()).toBe(5);
});

describe('a page that the backend refuses', () => {
  /** The page compares its build with the deployed one before it decides. */
  async function meetRefusal(page: Page) {
    // Listening starts before the request that sets off the comparison, or a quick answer would be
    // missed.
    const comparison = page.waitForResponse('**/version.json');
    await page.clock.fastForward(30_000); // since the last comparison
    await page.evaluate(() => pageHandles.askBackend());
    // The answer is complete at this point, but the page has yet to act on it. Whoever wants to
    // show that nothing happens must also call `letPageDecide`.
    await (await comparison).finished();
  }
  /** What is saved sooner counts for a decision that is still to be taken. */
  const letPageDecide = (page: Page) => page.evaluate(() => new Promise(requestAnimationFrame));
  const maintenance = (page: Page) => page.getByRole('heading', { name: 'Wartungsarbeiten' });

  test('shows maintenance once nothing is unsaved', async () => {
    const page = await open('/library');
    await page.evaluate(() => pageHandles.holdUnsavedText());
    app.backend.switches.refusal = 'maintenance';
    await meetRefusal(page);
    // That something stays away can't be waited for, so the page gets its chance to decide before
    // the headings are counted.
    await letPageDecide(page);
    expect(await maintenance(page).count()).toBe(0);

    await page.evaluate(() => pageHandles.saveText());
    // Saving alone changes nothing on the screen here; the decision is taken anew with the next
    // refusal.
    await meetRefusal(page);
    await maintenance(page).waitFor();
  });

  test.each(['maintenance', 'web-build-blocked'] as const)(
    'shows it at the start, too: %s',
    async (refusal) => {
      app.backend.switches.refusal = refusal;
      const page = await app.visit('/login');
      await maintenance(page).waitFor();
      // There is nothing to press, as the page looks by itself whether it can go on.
      expect(await page.getByRole('button').count()).toBe(0);
    },
  );

  test.each([
    ['the backend answers again', { refusal: 'none' }],
    ['a newer build is there', { deployedRelease: 'desktop@9.0.0' }],
  ] as const)('loads again by itself once %s', async (_news, switches) => {
    const page = await open('/library');
    app.backend.switches.refusal = 'web-build-blocked';
    await meetRefusal(page);
    await maintenance(page).waitFor();

    const documents = countDocuments(page);
    // The page asks for the session every so often while it shows maintenance. This first look
    // still meets the refusal and must not load anything.
    const look = page.waitForResponse('**/get-session');
    await page.clock.fastForward(30_000);
    await look;
    expect(documents()).toBe(0);
    // One case ends the refusal; in the other it stays, and the newer build alone is reason enough
    // to load.
    Object.assign(app.backend.switches, switches);
    await page.clock.fastForward(30_000);
    await expect.poll(documents).toBeGreaterThan(0); // the old build, which comes again here, may try once more
  });

  test('moves to the newer build once nothing is unsaved, and not twice in a minute', async () => {
    const page = await open('/library');
    await page.evaluate(() => pageHandles.holdUnsavedText());
    Object.assign(app.backend.switches, { refusal: 'web-build-blocked', deployedRelease: 'desktop@9.0.0' });
    await meetRefusal(page);
    await letPageDecide(page);
    await page.getByRole('heading', { name: 'Alle Inhalte' }).waitFor();

    await page.evaluate(() => pageHandles.saveText());
    // Counting begins after the unsaved phase, so the number covers just what the saving made
    // possible.
    const documents = countDocuments(page);
    await meetRefusal(page);
    await maintenance(page).waitFor(); // the same old build has come again
    // The server still delivers the old build, which meets the same refusal and the same newer
    // release. A second load would repeat this without end, so it shows maintenance instead.
    expect(documents()).toBe(1);
  });
});

/**
 * Counts from the moment of the call, so documents loaded earlier don't matter. The returned
 * function reads the number as it is by then.
 */
function countDocuments(page: Page) {
  let count = 0;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) count += 1;
  });
  return () => count;
}

const link = (page: Page, name: string) => page.getByRole('link', { name }).first();

describe('a page whose build was replaced', () => {
  test.each([
    ['gives way to the new one at the next step', false, 1],
    ['asks first while something is unsaved', true, 0],
  ])('%s', async (_rule, isUnsaved, reloads) => {
    const page = await open('/library');
    app.backend.switches.deployedRelease = 'desktop@9.0.0';
    const comparison = page.waitForResponse('**/version.json');
    // Ten minutes on, the page compares the builds by itself, without a refused request. It only
    // remembers the result, and the next step acts on it.
    await page.clock.fastForward(600_000);
    await comparison;

    if (isUnsaved) await page.evaluate(() => pageHandles.holdUnsavedText());
    const questions: string[] = [];
    page.on('dialog', (dialog) => {
      questions.push(dialog.type());
      // Dismissing means staying with the old document. The way to the forum goes on inside it,
      // which is why both cases end at the same heading.
      void dialog.dismiss();
    });
    const documents = countDocuments(page);
    await link(page, 'Forum').click();
    await page.getByRole('heading', { name: 'Forum' }).waitFor();
    // Either a question or a reload, never both: with something unsaved the pair is `[1, 0]`,
    // otherwise `[0, 1]`.
    await expect.poll(() => [questions.length, documents()]).toEqual([1 - reloads, reloads]);
  });

  test('reloads for a script that is gone, once, and can try again afterwards', async () => {
    const page = await open('/library');
    const needed = new Set<string>();
    page.on('request', (request) => needed.add(request.url()));
    // This load shows which files the page needs to start. They are copied into a second set,
    // because the listener keeps adding to the first.
    await page.reload({ waitUntil: 'networkidle' });
    const ofThisPage = new Set(needed);
    // Scripts the page starts with still come; those fetched later are gone, as after a deployment
    // that removed them.
    await page.route('**/assets/*.js', (route) =>
      ofThisPage.has(route.request().url()) ? route.continue() : route.fulfill({ status: 404 }),
    );
    const documents = countDocuments(page);
    await page.locator('#changelog').click(); // the scripts of the main areas come ahead of any press
    // The first failure reloads the page. The script is missing afterwards as well, and the error
    // screen then appears in place of a second reload.
    await expect.poll(documents).toBe(1);
    await page.getByRole('heading', { name: 'Da ist leider etwas schief gelaufen' }).waitFor();

    await page.unrouteAll();
    await page.getByRole('button', { name: 'Erneut versuchen' }).click();
    await page.getByRole('heading', { name: 'Neues bei Veltrana' }).waitFor();
    // The new attempt fetched the script within the same document.
    expect(documents()).toBe(1);
  });
});

test('a page that loses its connection stays, and goes on with the next one', async () => {
  const page = await open('/library');
  await page.context().setOffline(true);
  // The menu is there already, but what the dialog shows has to be fetched, so without a
  // connection it fails inside the dialog and the page around it stays.
  await page.getByRole('button', { name: 'Mehr zu' }).first().click();
  await page.getByRole('menuitem', { name: 'Zu Collection hinzufügen' }).click();
  await page.getByRole('dialog').getByText('Dieser Teil konnte nicht angezeigt werden').waitFor();
  await page.keyboard.press('Escape');

  await link(page, 'Forum').click();
  await page.getByRole('heading', { name: 'Da ist leider etwas schief gelaufen' }).waitFor();

  await page.context().setOffline(false);
  // Nobody presses anything: the connection alone brings the page on.
  await page.getByRole('heading', { name: 'Forum' }).waitFor();
});

test('a phone app that is too old says how to update it, once nothing is unsaved', async () => {
  const page = await app.visit('/login');
  await page.clock.install();
  // Runs ahead of the page's scripts at each load, so it takes effect with the reload below and is
  // still there after the second one.
  await page.addInitScript(() =>
    Object.assign(window, { isVeltranaMobileApp: true, veltranaAppVersion: '1.9.0' }),
  );
  let answers = 0;
  page.on('response', (response) => {
    if (response.url().includes('mobileApp.getMinimumVersion')) answers += 1;
  });
  await page.reload();
  await expect.poll(() => answers).toBe(1);
  await page.evaluate(() => pageHandles.holdUnsavedText());

  // As text, `1.10.0` would sort before `1.9.0`. The gate appears only if the parts are compared
  // as numbers.
  app.backend.switches.minimumPhoneVersion = '1.10.0';
  await page.clock.fastForward(300_000);
  // The two events play a connection that was lost and found. With the clock five minutes on, the
  // page asks for the minimum version a second time.
  await page.evaluate(() => ['offline', 'online'].forEach((name) => window.dispatchEvent(new Event(name))));
  await expect.poll(() => answers).toBe(2);
  // A trial checks that the button could be clicked, without clicking it. With a gate in front of
  // it, this would fail.
  await page.getByRole('button', { name: 'Anmelden', exact: true }).click({ trial: true });

  await page.evaluate(() => pageHandles.saveText());
  await page.reload();
  await page.getByRole('heading', { name: 'App-Update erforderlich' }).waitFor();
  expect(await page.locator('main').innerText()).toContain(
    'Deine App-Version (1.9.0) ist veraltet. Bitte aktualisiere auf Version 1.10.0 oder höher.',
  );
});

test('a desktop program that must update keeps what is typed behind the gate', async () => {
  const { backendUrl, pageUrl } = app.backend.addresses;
  // The program is built for the backend that is already running, whose addresses it takes from
  // the environment.
  vi.stubEnv('NEXT_PUBLIC_SHARED_WEBAPP_URL', pageUrl);
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL', backendUrl);
  const program = join(folder, 'program');
  // Built without a page of its own; the one with the handles is copied in afterwards, so the
  // tests can steer it here, too.
  await buildProgramFolder(program, { mode: 'localhost', withPage: false });
  cpSync(pageFolder, join(program, 'dist'), { recursive: true });
  const desktop = await launchDesktop({ program });
  const { page } = desktop;
  // Sends the page a state over the channel of the main process, which itself learns nothing of
  // it. What a call leaves out comes from `DOWNLOADED`.
  const push = (state: Partial<DesktopUpdateState>) =>
    desktop.app.evaluate(
      ({ BrowserWindow }, [channel, pushed]) =>
        BrowserWindow.getAllWindows()[0]!.webContents.send(channel, pushed),
      [DESKTOP_CHANNELS.updatesStateChanged, { ...DOWNLOADED, ...state }] as const,
    );

  try {
    await page.getByRole('heading', { level: 1 }).waitFor();
    await page.evaluate(() => pageHandles.showParts([{ name: 'Notizen', message: 'Im Programm' }]));
    await page.getByRole('button', { name: 'Notizen' }).click();
    await page.getByRole('button', { name: 'Problem melden' }).click();
    const text = page.getByLabel('Was ist passiert?');
    await text.fill('Ich wollte gerade');

    await push({ isRequired: true });
    const gate = page.getByRole('alertdialog', { name: 'Update bereit' });
    await gate.getByRole('button', { name: 'Jetzt neu starten' }).click();
    // Neither the press nor the key may reach the form behind the gate. The gate leaves with the
    // next state, and the typed text must have outlived it.
    await page.keyboard.press('Escape');
    await push({ isRequired: false });
    await gate.waitFor({ state: 'detached' });
    expect(await text.inputValue()).toBe('Ich wollte gerade');

    // Reports of the page take the way through the main process.
    await expect
      .poll(() => readReports('error'))
      .toContainEqual(
        expect.objectContaining({
          fingerprint: ['defect|component|TypeError|-|component.boundary|Im Programm'],
          tags: expect.objectContaining({ desktop_app: true }),
        }),
      );
  } finally {
    await desktop.close();
  }
});

/**
 * An update that is ready but not required. The test switches `isRequired` on and off over it, so
 * the gate depends on that field alone.
 */
const DOWNLOADED: DesktopUpdateState = {
  currentVersion: '1.0.0',
  errorMessage: null,
  isInApplicationsFolder: true,
  isOfferVisible: false,
  isRequired: false,
  progressPercent: null,
  requiredVersion: '2.0.0',
  snoozedUntil: null,
  status: 'downloaded',
  targetVersion: '2.0.0',
};
