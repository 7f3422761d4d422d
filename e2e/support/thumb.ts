import type { BrowserContextOptions, Locator, Page } from 'playwright-core';
import { expect } from 'vitest';

const SCREEN = { width: 390, height: 844 };
const ABOVE_KEYBOARD = { width: 390, height: 480 };

export const PHONE: BrowserContextOptions = {
  viewport: SCREEN,
  isMobile: true,
  hasTouch: true,
  reducedMotion: 'reduce',
};

/** Somebody who has nothing but a phone in their hand. */
export async function withThumb(page: Page) {
  const touch = await page.context().newCDPSession(page);
  let finger = { x: 0, y: 0 };
  const touchAt = (type: 'touchStart' | 'touchMove', place: typeof finger) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: [place] });

  return {
    /** On the keyboard of the screen, above which the line has to stay in sight. */
    async write(field: Locator, text: string) {
      await expect
        .poll(async () => {
          await field.tap();
          return field.evaluate(hasCaret);
        })
        .toBe(true);
      await page.setViewportSize(ABOVE_KEYBOARD);
      await page.keyboard.insertText(text);
      await expect.poll(() => field.evaluate(showsCaret)).toBe(true);
      await page.setViewportSize(SCREEN);
    },

    async hold(card: Locator) {
      await card.scrollIntoViewIfNeeded();
      finger = await middleOf(card);
      await touchAt('touchStart', finger);
    },

    /** As a finger goes, not in one jump. */
    async moveTo(place: Locator) {
      const from = finger;
      const to = await middleOf(place);
      for (let part = 1; part <= 8; part++) {
        finger = { x: from.x, y: from.y + ((to.y - from.y) * part) / 8 };
        await touchAt('touchMove', finger);
      }
    },

    letGo: () => touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
  };
}

async function middleOf(element: Locator) {
  const { x, y, width, height } = (await element.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}

// The following run in the page: they may use nothing of this module.

/** The focus comes a moment before the caret, which is where the letters go. */
function hasCaret(field: HTMLElement | SVGElement) {
  const isText = field instanceof HTMLElement && field.isContentEditable;
  return field === document.activeElement && (!isText || field.contains(getSelection()!.anchorNode));
}

export function showsCaret(field: HTMLElement | SVGElement) {
  const isText = field instanceof HTMLElement && field.isContentEditable;
  const caret = isText ? getSelection()!.getRangeAt(0).getClientRects()[0] : undefined;
  const { height, width, x, y } = caret ?? field.getBoundingClientRect();
  return field.contains(document.elementFromPoint(x + width / 2 - 1, y + height / 2));
}
