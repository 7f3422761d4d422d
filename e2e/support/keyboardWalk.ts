import type { Page } from 'playwright-core';

const LAYERS = '[role=dialog], [role=alertdialog], [role=menu], [role=listbox]';

/** Buttons that don't tell beforehand that they open a dialog. */
const DIALOG_BUTTONS =
  /^(Alle ansehen|Bearbeiten|Collection erstellen|Cookie-Einstellungen öffnen|Dateien hochladen|Fall neu starten|Frage stellen|Karte bearbeiten|Lernpaket hinzufügen|Profilbild ändern|Set erstellen|Unterset erstellen|Zu Collection hinzufügen)$/;

/**
 * Goes by the tab key through every page that a link leads to, one for each kind of address, and through all that opens
 * there. Several tabs share the way. Returns the pages, and one stop of each kind whose look doesn't tell that the focus is on it.
 */
export async function walkByKeyboard(tabs: readonly Page[], start: string) {
  const blindStops = new Map<string, string>();
  const pages: string[] = [];
  const knownRoutes = new Set<string>();
  const knownOpeners = new Set<string>();
  const waiting = [start];
  let walking = 0;

  async function walkPage(tab: Page, path: string) {
    await goTo(tab, path);
    for (const { href, route } of await tab.evaluate(findLinks)) {
      if (knownRoutes.has(route)) continue;
      knownRoutes.add(route);
      waiting.push(href);
    }
    const walk = (key: string) =>
      pressThrough(tab, key, ({ classes, element }) => blindStops.set(classes, `${path}: ${element}`));
    await walk('Tab');

    // Sought anew each time: what was there before a layer may have been drawn again behind it.
    for (;;) {
      const opener = await tab.evaluate(focusNextOpener, {
        dialogButtons: DIALOG_BUTTONS.source,
        known: [...knownOpeners],
      });
      if (opener === undefined) return;
      knownOpeners.add(opener);
      await tab.keyboard.press('Enter');
      await tab.waitForFunction(isInLayer, LAYERS);
      await tab.locator('[role=dialog] [aria-busy=true]').first().waitFor({ state: 'detached' });
      await walk((await tab.evaluate(isInMenu)) ? 'ArrowDown' : 'Tab');
      while ((await tab.locator(LAYERS).count()) > 0) await tab.keyboard.press('Escape');
      await tab.waitForFunction(hasFocus); // given back a moment later, or it would leave the next opener again
    }
  }

  async function walkOn(tab: Page) {
    await tab.evaluate(watchStops);
    for (;;) {
      const path = waiting.shift();
      if (path) {
        pages.push(path);
        walking++;
        await walkPage(tab, path);
        walking--;
      } else if (walking > 0) await tab.waitForTimeout(50);
      else return;
    }
  }

  await Promise.all(tabs.map(walkOn));
  return { blindStops: [...blindStops.values()], pages };
}

async function goTo(tab: Page, path: string) {
  await tab.evaluate((href) => (window as unknown as Walked).__TSR_ROUTER__.navigate({ href }), path);
  await tab.locator('h1').first().waitFor();
  await tab.locator('main [aria-busy=true]').first().waitFor({ state: 'detached' });
}

/** Until the first stop comes again, or no other one. */
async function pressThrough(tab: Page, key: string, onBlindStop: (stop: BlindStop) => void) {
  let before = -1;
  let walk = await tab.evaluate(beginWalk);
  while (!walk.isRound && walk.stops > before) {
    before = walk.stops;
    await Promise.all(Array.from({ length: 10 }, () => tab.keyboard.press(key)));
    walk = await tab.evaluate(readWalk);
  }
  walk.blind.forEach(onBlindStop);
}

// The following run in the page: they may use nothing of this module.

/** Those of one kind have the same classes. */
type BlindStop = { element: string; classes: string };
type Walk = { blind: BlindStop[]; first?: EventTarget | null; isRound: boolean; stops: number };
type Walked = Window & {
  walk: Walk | undefined;
  __TSR_ROUTER__: {
    getMatchedRoutes: (path: string) => [unknown, unknown, { id: string } | undefined];
    navigate: (to: { href: string }) => Promise<void>;
  };
};

function beginWalk() {
  const walk: Walk = { blind: [], isRound: false, stops: 0 };
  Object.assign(window, { walk });
  return walk;
}

function readWalk() {
  const { blind, isRound, stops } = (window as unknown as Walked).walk!;
  return { blind, isRound, stops };
}

/** Compares how each stop looks with the focus and without. */
function watchStops() {
  const still = document.createElement('style');
  still.textContent = '*, ::before, ::after { transition: none !important; animation: none !important }';
  document.head.append(still);

  /** The ring may be drawn by a part of the stop, or by what is around it. */
  function readLook(stop: Element) {
    const parts = [stop, ...[...stop.querySelectorAll('*')].slice(0, 12)];
    let around = stop.parentElement;
    for (let steps = 0; around && steps < 4; steps++, around = around.parentElement) parts.push(around);
    const isEntry = stop.matches('[role^=menuitem], [role=option]');
    return parts
      .flatMap((part) =>
        ['', '::before', '::after'].map((pseudo) => ({ pseudo, style: getComputedStyle(part, pseudo) })),
      )
      .map(({ pseudo, style }) => [
        style.outlineStyle !== 'none' && style.outline,
        style.boxShadow,
        style.borderColor,
        (isEntry || pseudo) && style.backgroundColor,
      ])
      .join();
  }

  let left: { stop: HTMLElement; look: string } | undefined;
  const addStop = ({ target }: FocusEvent) => {
    const { walk } = window as unknown as Walked;
    if (!walk || walk.isRound) return;
    if (left?.stop.isConnected && readLook(left.stop) === left.look)
      walk.blind.push({ classes: left.stop.className, element: left.stop.outerHTML.slice(0, 200) });
    left = undefined;
    walk.isRound = walk.first === target;
    walk.first ??= target;
    walk.stops++;
  };
  const leave = ({ key }: KeyboardEvent) => {
    const stop = document.activeElement as HTMLElement;
    const isStop = stop.tabIndex >= 0 || stop.matches('[role^=menuitem], [role=option]');
    left = isStop && ['ArrowDown', 'Tab'].includes(key) ? { stop, look: readLook(stop) } : undefined;
  };
  document.addEventListener('focusin', addStop, true);
  document.addEventListener('keydown', leave, true);
}

function findLinks() {
  const { __TSR_ROUTER__: router } = window as unknown as Walked;
  return [...document.links]
    .filter(({ origin }) => origin === location.origin)
    .map(({ pathname, search }) => ({
      href: pathname + search,
      route: router.getMatchedRoutes(pathname)[2]?.id ?? '',
    }));
}

/** Returns its name, without what it belongs to. */
function focusNextOpener({ dialogButtons, known }: { dialogButtons: string; known: string[] }) {
  const kindOf = ({ ariaLabel, textContent }: HTMLElement) =>
    (ariaLabel ?? textContent).trim().replace(/ (von|zu) .*/, '');
  const opener = [...document.querySelectorAll<HTMLElement>('button')].find(
    (button) =>
      button.checkVisibility() &&
      !button.matches(':disabled, [inert] *') &&
      (button.matches('[aria-haspopup], [role=combobox]') ||
        new RegExp(dialogButtons).test(kindOf(button))) &&
      !known.includes(kindOf(button)),
  );
  opener?.focus();
  return opener && kindOf(opener);
}

const hasFocus = () => document.activeElement !== document.body;
const isInLayer = (layers: string) => document.activeElement?.closest(layers) != null;
const isInMenu = () =>
  document.activeElement?.matches('[role^=menu], [role=option], [role=listbox]') === true;
