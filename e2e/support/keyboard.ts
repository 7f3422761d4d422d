import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';

import { hasFocus } from './browser';

const MOST_STOPS = 80;

/** Somebody without a pointer. What they use has to be reached by the tab key, and to be in sight then. */
export function atKeyboard(page: Page) {
  async function goTo(target: Locator) {
    await expect.poll(() => target.isEnabled()).toBe(true);
    const key = (await target.evaluate(isBehind)) ? 'Shift+Tab' : 'Tab';
    for (let stops = 0; !(await hasFocus(target)); stops++) {
      if (stops === MOST_STOPS) throw new Error(`The tab key does not lead to ${target.toString()}`);
      await page.keyboard.press(key);
    }
    await expect.poll(() => target.evaluate(isInSight)).toBe(true);
  }

  return {
    goTo,

    /** Where an arrow key has led. */
    async arriveAt(target: Locator) {
      const words = await target.textContent();
      await expect.poll(() => page.evaluate(() => document.activeElement?.textContent)).toBe(words);
    },

    /** One key after the other, where the focus is. */
    async press(...keys: string[]) {
      for (const key of keys) await page.keyboard.press(key);
    },

    async use(target: Locator, key = 'Enter') {
      await goTo(target);
      await page.keyboard.press(key);
    },

    async write(field: Locator, text: string) {
      await goTo(field);
      await page.keyboard.insertText(text);
    },
  };
}

// The following run in the page: they may use nothing of this module.

function isBehind(element: Element) {
  const { activeElement, body } = document;
  if (!activeElement || activeElement === body) return false;
  return Boolean(element.compareDocumentPosition(activeElement) & Node.DOCUMENT_POSITION_FOLLOWING);
}

function isInSight(element: Element) {
  const { bottom, left, right, top } = element.getBoundingClientRect();
  return bottom > 0 && right > 0 && top < innerHeight && left < innerWidth;
}
