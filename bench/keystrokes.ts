import type { Page } from 'playwright-core';

import { medianOf, ms } from './times';

const KEYSTROKES = 60;

/** Types where the caret is. The median, from a key to the paint that shows it. */
export async function keystrokeToPaint(page: Page) {
  await page.evaluate(recordKeystrokes);
  for (let count = 0; count < KEYSTROKES; count++) {
    await page.keyboard.press('x');
    await page.waitForTimeout(30);
  }
  const times = await page.evaluate<number[]>('keystrokes');
  return ms(medianOf(times));
}

/** Runs in the page. What a frame callback posts to itself arrives once that frame is drawn. */
function recordKeystrokes() {
  const keystrokes: number[] = [];
  Object.assign(globalThis, { keystrokes });
  document.addEventListener(
    'keydown',
    ({ timeStamp }) => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => keystrokes.push(performance.now() - timeStamp);
      requestAnimationFrame(() => port2.postMessage(null));
    },
    { capture: true },
  );
}
