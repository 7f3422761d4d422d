/*
 * Checks the navigation frame at many window sizes: its layout, its marks for the current page,
 * its focus order and its accessibility. One app and one signed-in page serve most tests, and the
 * dashboard is loaded anew at 1440 × 900 before each. Backend switches and local storage outlast
 * that reset, so a test that changes them must put them back or set them itself. Tests that need
 * scroll bars or the phone app open a page of their own.
 */
import type AxeCore from 'axe-core';
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { provideAxe } from './support/accessibility';
import { signInOnPage, startWebApp, type WebApp } from './support/webApp';

/** The frame around every page: what it shows at which size, and how people get about in it. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  // Asks for reduced motion, as many tests read positions that an animation would blur.
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
afterAll(() => app?.stop());
beforeEach(() => showDashboard(1440, 900));

async function showDashboard(width: number, height: number) {
  await page.setViewportSize({ width, height });
  await page.goto('/dashboard');
  await page.getByRole('heading', { level: 1 }).waitFor();
  // The count comes with an answer of the backend, so seeing it means the frame has its data. It
  // stands on the link or, in low windows, on the user menu. The names stop after "(3" because
  // they match as parts: the wide frame says "neu", the phone "ungelesen".
  await page.getByRole('link', { name: 'Benachrichtigungen (3' }).or(unreadInMenu()).waitFor();
}

const MORE = 'Mehr (neue Benachrichtigungen)';
const unreadInMenu = () => page.getByRole('button', { name: 'Benutzermenü öffnen (3' });

test('every window has one main navigation, and nothing reaches out of it', async () => {
  // 1023 and 1024 lie on either side of the switch from tab bar to rail.
  for (const width of [360, 768, 1023, 1024, 2560]) {
    await page.setViewportSize({ width, height: 800 });
    const slots = page.getByRole('navigation', { name: 'Hauptnavigation' });
    // Comparing the whole list also rules out a second navigation, and polling allows for the
    // change of layout after resizing.
    await expect
      .poll(() => slots.evaluateAll((found) => found.map((nav) => nav.dataset.slot)), {
        message: `${width} px`,
      })
      .toEqual([width < 1024 ? 'app-tab-bar' : 'app-rail']);
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
  }
});

test.each([
  [1440, 900],
  [1440, 700],
  [1440, 600],
  [1440, 440],
  [390, 844],
])('at %i × %i px the page comes to stand where its skeleton stood', async (width, height) => {
  await page.setViewportSize({ width, height });
  // Without its scripts the page stays at the skeleton that came with the HTML, which leaves time
  // to measure it.
  await page.route('**/*.js', (route) => route.abort());
  await page.goto('/dashboard');
  const skeleton = await iconPlaces('[data-slot=skeleton]');
  await page.unroute('**/*.js');
  await showDashboard(width, height);

  // Two empty lists would be equal too, so a selector that finds nothing has to fail here.
  expect(skeleton.length).toBeGreaterThan(5);
  expect(await iconPlaces('svg')).toEqual(skeleton);
});

/** Middles of all icons in the navigation, the logo's among them. */
function iconPlaces(icon: string) {
  // The function runs inside the page and cannot see outer variables, hence the selector as an
  // argument.
  return page.evaluate((selector) => {
    const bars = '[data-slot$=-rail], [data-slot$=-top-bar], [data-slot$=-tab-bar]';
    const icons = Array.from(document.querySelectorAll(bars)).flatMap((bar) =>
      Array.from(bar.querySelectorAll(`${selector}:first-child, [data-slot$=-logo] svg`)),
    );
    return icons
      .map((element) => element.getBoundingClientRect())
      .filter(({ width }) => width > 0)
      .map(({ x, y, width, height }) => `${Math.round(x + width / 2)}, ${Math.round(y + height / 2)}`);
  }, icon);
}

test('nothing moves once it is there, however late the answers of the platform come', async () => {
  // Answers come well after the first drawing, so any place not kept free for them would show up
  // as a shift.
  app.backend.switches.delayMs = 300;
  for (const [width, path] of [
    [1440, '/dashboard'],
    [1440, '/profile'],
    [390, '/profile'],
  ] as const) {
    await page.setViewportSize({ width, height: 800 });
    await page.goto(path);
    await page.getByRole('heading', { level: 1 }).waitFor();
    // Waits for the delayed answers, since a shift they cause could otherwise come after the
    // reading.
    await page.waitForLoadState('networkidle');
    expect(await movedShare(), `${path} at ${width} px`).toBe(0);
  }
  // The backend is shared, and later tests would wait for its answers as well.
  app.backend.switches.delayMs = 0;
});

/** How much of the window has moved since the page began to load. */
function movedShare() {
  return page.evaluate(() => {
    const observer = new PerformanceObserver(() => {});
    // `buffered` brings in shifts from before the observer existed. `takeRecords` fetches them
    // directly, which is why the callback is empty; without any shift the sum is 0.
    observer.observe({ type: 'layout-shift', buffered: true });
    const shifts = observer.takeRecords() as unknown as { value: number }[];
    return shifts.reduce((sum, { value }) => sum + value, 0);
  });
}

test('a scroll bar that takes room moves nothing by coming or going', async () => {
  const windows = await startWebApp({}, { hasScrollBars: true });
  const visitor = await windows.visit('/profile');
  await signInOnPage(visitor, LENA);
  const edges = () =>
    visitor.evaluate(() => {
      const boxOf = (part: string) => document.querySelector(part)!.getBoundingClientRect();
      const { left, right } = boxOf('[data-feedback-tab]');
      return { left, right, page: boxOf('[data-app-content]').right };
    });
  const changePicture = visitor.getByRole('button', { name: 'Profilbild ändern' });
  await changePicture.waitFor();
  const before = await edges();
  expect(before.right).toBeLessThan(before.page); // beside the scroll bar

  await changePicture.click();
  await visitor.getByRole('dialog').waitFor();
  // The dialog may take the scroll bar away, but the room for it has to stay.
  expect(await edges()).toEqual(before);
  await visitor.keyboard.press('Escape');
  await visitor.getByRole('link', { name: 'Suche' }).click();
  await visitor.getByRole('heading', { name: 'Suche' }).waitFor();
  // Without a scroll bar the tab reaches to the edge of the page, while its left edge stays where
  // it was.
  expect(await edges()).toEqual({ ...before, right: before.page });
  await windows.stop();
});

test('a low window keeps everything in reach: the rest in a menu, the notifications with the user', async () => {
  await showDashboard(1440, 400);
  await page.getByRole('button', { name: 'Mehr' }).click();
  expect(await page.getByRole('menuitem').allTextContents()).toEqual([
    'Lernplaner',
    'Collections',
    'Changelog1',
  ]);
  await page.keyboard.press('Escape');
  await unreadInMenu().click();
  await page.getByRole('menuitem', { name: 'Benachrichtigungen' }).click();
  await page.waitForURL('**/notifications');
  // Whoever points at things gets the focus back all the same, but needs no ring around it.
  await expect.poll(focusedName).toMatch(/^Benutzermenü öffnen.*, without an outline$/);
});

test('on a phone one thing at a time says where one is', async () => {
  const marked = () =>
    page
      .locator('[data-slot^=app-t][data-active=true]')
      .evaluateAll((links) => links.map(({ ariaLabel, textContent }) => ariaLabel ?? textContent));
  await page.setViewportSize({ width: 390, height: 844 });
  for (const [path, expected] of [
    ['/library/favorites', 'Bibliothek'],
    ['/notifications', 'Benachrichtigungen (3 ungelesen)'],
    ['/profile', MORE],
    ['/dashboard', 'Start'],
  ] as const) {
    await page.goto(path);
    await expect.poll(marked, { message: path }).toEqual([expected]);
  }
  await page.getByRole('button', { name: /^Mehr/ }).click();
  // The open menu takes the mark over from "Start", which had it on the dashboard.
  await expect.poll(marked).toEqual([MORE]);
});

test('the phone app has a way back once there is a page to go back to, which that for signing in is not', async () => {
  const phone = await app.visit('/login');
  // Such a script runs only in documents loaded afterwards, so the reload below is needed for the
  // page to see the flags.
  await phone.addInitScript(
    "Object.assign(window, { isVeltranaMobileApp: true, veltranaAppVersion: '99.0.0' })",
  );
  await phone.setViewportSize({ width: 390, height: 844 });
  await phone.reload();
  await signInOnPage(phone, LENA);
  const library = phone.getByRole('link', { name: 'Bibliothek' });
  const back = phone.getByRole('button', { name: 'Zurück' });
  // Waits for the frame first, as a missing button would prove nothing on a page still loading.
  await library.waitFor();
  expect(await back.count()).toBe(0);

  await library.click();
  await back.click();
  await phone.waitForURL('**/dashboard');
  await expect.poll(() => back.count()).toBe(0);
  await phone.close();
});

test('the way back up shows once there is one', async () => {
  const button = page.locator('[aria-label="Nach oben scrollen"]');
  // Makes sure that there is something to scroll, however short the dashboard is.
  await page.evaluate(() => (document.body.style.minHeight = '3000px'));
  expect([await button.getAttribute('tabindex'), await isInWindow(button)]).toEqual(['-1', false]);

  await page.mouse.wheel(0, 2);
  await expect.poll(() => isInWindow(button)).toBe(true);
  await button.click();
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBe(0);
  await expect.poll(() => isInWindow(button)).toBe(false);
});

async function isInWindow(target: Locator) {
  const box = await target.boundingBox();
  // Looks at the right edge alone, since the button waits beyond it. In a window of 1440 px a 44
  // px button is inside at x = 1380 (1424) and outside at x = 1450 (1494). A target without a box
  // counts as outside.
  return box !== null && box.x + box.width <= page.viewportSize()!.width;
}

test('the keyboard reaches every control of the frame, sees where it is, and gets back out of the menu', async () => {
  const areas = 'Home Suche Lernpfade Bibliothek Karteikarten Forum Lernplaner Collections'.split(' ');
  const others = ['Benachrichtigungen (3 neu)', 'Changelog (1 neu)', 'Benutzermenü öffnen'];
  const skip = 'Zum Inhalt springen';
  // Three controls at the start, eight areas and three others make 14. An entry without a visible
  // outline would carry a suffix and break the comparison.
  expect(await tabThrough(14)).toEqual([skip, 'Feedback', 'Zum Dashboard', ...areas, ...others]);

  // The last Tab stopped at the user menu, so Enter opens that.
  await page.keyboard.press('Enter');
  await page.keyboard.press('ArrowDown');
  await page.getByRole('menuitem', { name: 'Darstellung' }).focus();
  await page.keyboard.press('ArrowRight');
  await page.getByRole('menuitemradio', { name: 'Hell', checked: true }).waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(focusedName).toBe('Benutzermenü öffnen');
  // One Escape must close the submenu and the menu together.
  expect(await page.getByRole('menu').count()).toBe(0);

  await showDashboard(390, 844);
  expect(await tabThrough(3)).toEqual(['Zum Dashboard', 'Suche', 'Benachrichtigungen (3 ungelesen)']);
  await page.waitForLoadState('networkidle');
  // Starts from the last control of the content so that the next Tab enters the tab bar. Content
  // still loading could add another control after it, hence the wait.
  await page.getByRole('main').locator('a, button').last().focus();
  expect(await tabThrough(5)).toEqual(['Start', 'Bibliothek', 'Lernpfade', 'Karteikarten', MORE]);
  await page.keyboard.press('Enter');
  await page.getByRole('dialog', { name: 'Mehr' }).waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(focusedName).toBe(MORE);
});

test('the keyboard can pass by the frame', async () => {
  await showDashboard(1280, 800);
  expect(await tabThrough(1)).toEqual(['Zum Inhalt springen']);
  await page.keyboard.press('Enter');
  await page.keyboard.press('Tab');
  // Asks for focus on something inside `main`; focus on `main` itself would not count.
  expect(await page.locator('main :focus').count()).toBe(1);
});

/** The names of the next controls, each of which has to show that it has the focus. */
async function tabThrough(count: number) {
  const names: string[] = [];
  for (let step = 0; step < count; step++) {
    await page.keyboard.press('Tab');
    names.push(await focusedName());
  }
  return names;
}

function focusedName() {
  return page.evaluate(() => {
    const control = document.activeElement!;
    const { outlineStyle, outlineWidth } = getComputedStyle(control);
    const isOutlined = outlineStyle !== 'none' && Number.parseFloat(outlineWidth) >= 2;
    // Soft hyphens are invisible but would make the names differ from those expected.
    const name = control.ariaLabel ?? control.textContent.replaceAll('\u00AD', '');
    // Puts a missing ring into the name, so one comparison checks both. "Suche" with a 1 px
    // outline becomes "Suche, without an outline".
    return isOutlined ? name : `${name}, without an outline`;
  });
}

test.each([
  ['light', 1440, 900],
  ['dark', 1440, 900],
  ['light', 390, 844],
  ['dark', 390, 844],
] as const)('nothing in the %s frame of %i px bars anybody from it', async (colorScheme, width, height) => {
  // Stored before the dashboard loads, so that the new document starts with this scheme. Each case
  // writes its own, so none depends on the one before.
  await page.evaluate((scheme) => localStorage.setItem('veltrana-color-scheme', scheme), colorScheme);
  await showDashboard(width, height);
  expect(await findBarriers()).toEqual([]);

  const isPhone = width < 1024;
  await page.getByRole('button', { name: isPhone ? /^Mehr/ : 'Benutzermenü öffnen' }).click();
  await page.getByRole(isPhone ? 'dialog' : 'menu').waitFor();
  expect(await findBarriers()).toEqual([]);
});

async function findBarriers() {
  // Repeated for each check, because loading a page discards whatever was added to the old one.
  await provideAxe(page);
  const violations = await page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof AxeCore };
    const rules = {
      region: { enabled: false }, // an open menu stands at the end of the document, outside of all of them
      'label-content-name-mismatch': { enabled: false }, // a count or initials are no name to call a control by
    };
    return (await axe.run({ rules })).violations;
  });
  // One line for each broken rule with the HTML of its elements, so a failed comparison with the
  // empty list names the culprits.
  return violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join()}`);
}
