import type { Locator, Page } from 'playwright-core';

/**
 * Takes the page to a contrast theme, and finds what goes wrong there by pictures: dots and bars that can't be seen any
 * more, and words that can.
 */
export async function findLossesInHighContrast(page: Page) {
  const { signs, secrets } = await page.evaluate(markPaintedParts);
  await page.emulateMedia({ forcedColors: 'active' });

  const losses: string[] = [];
  for (const [index, sign] of signs.entries())
    if (!(await isSeen(page.locator(`[data-sign="${index}"]`), hide))) losses.push(`lost: ${sign}`);
  for (const [index, secret] of secrets.entries())
    if (await isSeen(page.locator(`[data-secret="${index}"]`), turnRound)) losses.push(`told: ${secret}`);
  return { losses, signs, secrets };
}

async function isSeen(part: Locator, change: (element: Element) => void) {
  await part.scrollIntoViewIfNeeded();
  const clip = (await part.boundingBox())!;
  const before = await part.page().screenshot({ clip });
  await part.evaluate(change);
  return !before.equals(await part.page().screenshot({ clip }));
}

// The following run in the page: they may use nothing of this module.

/** One of each kind. */
function markPaintedParts() {
  const signs = new Map<string, Element>();
  const secrets = new Map<string, Element>();
  for (const part of document.querySelectorAll('main :not(svg, svg *)')) {
    const { height, right, width } = part.getBoundingClientRect();
    const { backgroundColor, color } = getComputedStyle(part);
    const isClear = (value: string) => value === 'rgba(0, 0, 0, 0)';
    const isShown = part.checkVisibility({ opacityProperty: true, visibilityProperty: true });
    const isPushedOut = right <= part.parentElement!.getBoundingClientRect().left; // as a bar that shows nothing yet
    if (width < 2 || height < 2 || !isShown || isPushedOut) continue;
    if (part.childNodes.length === 0 && !isClear(backgroundColor)) signs.set(part.className, part);
    if (part.textContent && isClear(color)) secrets.set(part.className, part);
  }
  const mark = (name: string, parts: Iterable<Element>) =>
    [...parts].map((part, index) => {
      part.setAttribute(name, String(index));
      return part.outerHTML.slice(0, 200);
    });
  return { signs: mark('data-sign', signs.values()), secrets: mark('data-secret', secrets.values()) };
}

function hide(element: Element) {
  (element as HTMLElement).style.visibility = 'hidden';
}

/** The letters keep their room, but not their places. */
function turnRound(element: Element) {
  element.textContent = element.textContent.split('').reverse().join('');
}
