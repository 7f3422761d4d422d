/*
 * Checks what a browser has to fetch before the first pages are usable, and how the build is split
 * into parts. Some tests read the manifest, styles and source map straight from `dist`, so a build
 * must exist before they run. Others start an app of their own, watch its requests or its page,
 * and stop it again before they compare, so that a failed comparison leaves no app running.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { SourceMap, type SourceMapPayload } from 'node:module';
import { resolve } from 'node:path';

import { expect, test } from 'vitest';

import { measureFirstPages } from './support/firstPage';
import { startWebApp } from './support/webApp';

// `test.each` needs its rows while the tests are being registered, so the measuring is awaited as
// the module loads, before any test runs.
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
  // Has to be read before the next `goto`, because a new document begins with an empty list of
  // resources.
  const known = new Set((await listParts()).map(({ name }) => name));

  await page.goto('/register');
  await page.getByRole('heading', { level: 1 }).waitFor();
  // `transferSize` is 0 for what came from the cache. A known file with 0 passes, one with 300 was
  // asked for again, and a file that is new to this page does not count.
  const askedAgain = (await listParts()).filter(({ name, size }) => known.has(name) && size > 0);
  await app.stop();
  expect(known.size).toBeGreaterThan(0);
  expect(askedAgain).toEqual([]);
});

test('no area fetches the page for signing in with its own', () => {
  const path = resolve(import.meta.dirname, '../dist/.vite/manifest.json');
  const parts = JSON.parse(readFileSync(path, 'utf8')) as Record<
    string,
    { name?: string; imports?: string[] }
  >;
  // Follows the static `imports` from part to part. The shared `found` set gathers the result and
  // also ends the recursion where parts import each other. Dynamic imports have a list of their
  // own in Vite's manifest and are not followed.
  const withAllThatItLoads = (id: string, found = new Set<string>()) => {
    if (found.has(id)) return found;
    found.add(id);
    parts[id]!.imports?.forEach((part) => withAllThatItLoads(part, found));
    return found;
  };

  const signIn = Object.keys(parts).find((id) => parts[id]!.name === 'sign-in')!;
  const pages = Object.keys(parts).filter(
    (id) => id.startsWith('src/routes/') && withAllThatItLoads(id).has(signIn),
  );
  // Proves that the search can find a page that does load it; otherwise an empty list below would
  // mean nothing.
  expect(pages).toContainEqual(expect.stringContaining('/reset-password.tsx'));
  // What others need of it belongs to the `basics` in `scripts/pageChunks.ts`. The account's forms are those of signing in.
  expect(pages.filter((id) => /_authed(?!.*\/profile\/change-)/.test(id))).toEqual([]);
});

test('the font of titles is fetched before the first of them is there', async () => {
  const app = await startWebApp();
  const page = await app.visit('/favicon.svg');
  await page.route('**/assets/index-*.js', () => {}); // on its way for ever: nothing but the skeleton is shown
  // Listening begins before the navigation, so that an early request is not missed.
  const font = page.waitForRequest(/libre-baskerville/);
  // The default is to wait for the `load` event, which the held script would keep from coming.
  await page.goto('/login', { waitUntil: 'commit' });
  await font;
  await app.stop();
});

test('a place in the built page leads to the line of code that it came from', () => {
  const assets = resolve(import.meta.dirname, '../dist/assets');
  const entry = readdirSync(assets).find((file) => /^index-.*\.js$/.test(file))!;
  const lines = readFileSync(resolve(assets, entry), 'utf8').split('\n');
  const map = JSON.parse(readFileSync(resolve(assets, `${entry}.map`), 'utf8')) as SourceMapPayload;

  const words = 'Root element not found!';
  const findLine = (code: string[]) => code.findIndex((text) => text.includes(words));
  const source = readFileSync(resolve(import.meta.dirname, '../src/main.tsx'), 'utf8').split('\n');
  const line = findLine(lines);
  // `findEntry` counts lines and columns from zero, as do `findIndex` and `indexOf`, so no number
  // needs shifting.
  expect(new SourceMap(map).findEntry(line, lines[line]!.indexOf(words))).toMatchObject({
    originalSource: expect.stringMatching(/src\/main\.tsx$/) as string,
    originalLine: findLine(source),
  });
});

test('pages without a session look as they should before the styles of the screens have come', async () => {
  const assets = resolve(import.meta.dirname, '../dist/assets');
  const readStyles = (isWanted: (file: string) => boolean) =>
    readdirSync(assets)
      .filter((file) => file.endsWith('.css') && isWanted(file))
      .map((file) => readFileSync(resolve(assets, file), 'utf8'))
      .join();
  const isFirst = (file: string) => file.startsWith('index-');
  const first = readStyles(isFirst);
  const later = readStyles((file) => !isFirst(file));

  const app = await startWebApp();
  const missing: string[] = [];
  for (const path of [
    '/login',
    '/register',
    '/reset-password',
    '/confirm',
    '/desktop-return/x',
    '/support-view',
  ]) {
    const page = await app.visit(path);
    await page.locator('#root h1').first().waitFor();
    if (path === '/login') await page.getByRole('button', { name: 'Passwort vergessen' }).click();
    const classes = await page.evaluate(() =>
      [...document.querySelectorAll('[class]')].flatMap(({ classList }) => [...classList].map(CSS.escape)),
    );
    // Splits at each `.name` and looks at the character that follows, so that a longer name does
    // not count. For `flex`, the piece after `.flex{` starts with `{` and fits, while `.flex-col{`
    // leaves `-col{` and does not. Piece 0 is the text before the first hit. The names were
    // escaped above because stylesheets write them that way.
    const has = (styles: string, name: string) =>
      styles.split(`.${name}`).some((rest, at) => at > 0 && /^[^\w\\-]/.test(rest));
    // A class that no stylesheet knows is ignored; only one that has its rules in the later styles
    // and not in the first is missing.
    missing.push(...[...new Set(classes)].filter((name) => has(later, name) && !has(first, name)));
    await page.context().close();
  }
  await app.stop();
  expect(missing).toEqual([]);
});
