import { type BrowserContextOptions, chromium, type Page, type Route } from 'playwright-core';

import type { Settings } from '../../backend/settings';
import { SAMPLE_PASSWORD } from '../../backend/story';
import { startTestBackend } from '../../backend/testing';
import { localAddresses } from '../../scripts/addresses';
import { ensureChromium } from '../../scripts/chromium';
import { setClocks, shareClock } from './clocks';

export type WebApp = Awaited<ReturnType<typeof startWebApp>>;

/**
 * The built page in a browser, with a backend of its own that has the sample people. The page knows one address of
 * the backend, which the browser takes to the free ports of this one.
 */
export async function startWebApp(
  settings: Pick<Partial<Settings>, 'dataFolder' | 'pageFolder'> = {},
  { hasScrollBars = false } = {},
) {
  await setClocks(new Date().setHours(12)); // or the sample's today could be yesterday by the last test
  const { pageUrl, backendUrl } = localAddresses();
  const backend = await startTestBackend({ withSamples: true, devUrl: pageUrl, ...settings });
  const { addresses } = backend;
  const browser = await chromium.launch({
    executablePath: ensureChromium(),
    ignoreDefaultArgs: hasScrollBars ? ['--hide-scrollbars'] : [],
    args: [
      `--host-resolver-rules=${[
        `MAP ${hostOf(pageUrl)} ${hostOf(addresses.builtPageUrl)}`,
        `MAP ${hostOf(backendUrl)} ${hostOf(addresses.backendUrl)}`,
      ].join()}`,
    ],
  });

  /** A visitor with cookies and storage of their own. */
  async function visit(path: string, options: BrowserContextOptions = {}) {
    const context = await browser.newContext({ baseURL: pageUrl, locale: 'de-DE', ...options });
    await shareClock(context);
    context.on('page', (opened) => void putBadgesAway(opened));
    const page = await context.newPage();
    await page.goto(path);
    return page;
  }

  return {
    backend,
    visit,

    /** Somebody who has signed in, by address or user name, on their way to a page. */
    async openAs(
      identifier: string,
      { path = '/dashboard', ...options }: BrowserContextOptions & { path?: string } = {},
    ) {
      const page = await visit(`/login?redirected-from=${path}`, options);
      await signInOnPage(page, identifier);
      await page.waitForURL(({ pathname }) => pathname === path);
      return page;
    },

    async stop() {
      await browser.close();
      await backend.stop();
    },
  };
}

/** Whoever does something for the first time is congratulated at once, and goes on. */
function putBadgesAway(page: Page) {
  const news = page.getByRole('dialog', { name: 'Neues Badge freigeschaltet' });
  const goOn = news.getByRole('button', { name: 'Weiter' });
  // Another window may have put it away by then.
  return page.addLocatorHandler(news, () => goOn.click({ timeout: 5000 }).catch(() => {}));
}

/** Fills in the sign-in form, wherever the page shows it. */
export async function signInOnPage(page: Page, email: string) {
  await page.locator('#login-identifier').fill(email);
  await page.locator('#login-password').fill(SAMPLE_PASSWORD);
  await page.getByRole('button', { name: 'Anmelden', exact: true }).click();
}

export async function signOut(page: Page) {
  await page.getByRole('button', { name: 'Benutzermenü öffnen' }).click();
  await page.getByRole('menuitem', { name: 'Abmelden' }).click();
}

/** The lists may follow a moment later. */
export async function answerQuestion(page: Page, question: string | RegExp, confirm: string) {
  const asked = page.getByRole('alertdialog');
  await asked.getByText(question).waitFor();
  await asked.getByRole('button', { name: confirm, exact: true }).click();
  await asked.waitFor({ state: 'detached' });
}

/** Signs somebody in as another tab of the same browser does: the page is not told. */
export async function signInElsewhere(page: Page, { addresses }: WebApp['backend'], email: string) {
  await page.request.post(`${addresses.backendUrl}/api/auth/sign-in/email`, {
    data: { email, password: SAMPLE_PASSWORD },
    headers: { origin: addresses.pageUrl },
  });
}

/** The next request to an address of the backend is done, but nobody hears of it. */
export function loseNextAnswer(page: Page, { addresses }: WebApp['backend'], path: string) {
  const lose = async (route: Route) => {
    await route.fetch({ url: addresses.backendUrl + path });
    await route.abort();
  };
  return page.route(`**${path}`, lose, { times: 1 });
}

function hostOf(address: string) {
  return new URL(address).host;
}
