import type { Locator } from 'playwright-core';

/** From the click on a link to the paint of the screen with this title, once the pointer has rested on the link. */
export async function clickToScreen(link: Locator, title: string) {
  const page = link.page();
  await link.hover();
  await page.waitForLoadState('networkidle');

  const time = page.evaluate(async (expected) => {
    const { timeStamp } = await new Promise<Event>((clicked) =>
      document.addEventListener('click', clicked, { capture: true, once: true }),
    );
    while (document.querySelector('h1')?.textContent !== expected) await new Promise(requestAnimationFrame);
    // The frame with the new screen is on its way; what follows it in the queue comes after its paint.
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - timeStamp;
  }, title);
  await link.click();
  return time;
}
