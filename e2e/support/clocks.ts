import type { BrowserContext, Page } from 'playwright-core';

let lead = 0;

/** Lets the backend, which runs in this process, and a page live at another time. Their clocks go on from there. */
export async function setClocks(time: string | number, page?: Page) {
  lead = Number(new Date(time)) - performance.timeOrigin - performance.now();
  putForward(lead);
  if (!page) return;
  await shareClock(page.context());
  await page.evaluate(putForward, lead);
}

/** Pages that open from now on live at the same time as the backend. */
export const shareClock = (context: BrowserContext) => context.addInitScript(putForward, lead);

/** Runs in pages as well: it may use nothing of this module. */
function putForward(leadMs: number) {
  const { timeOrigin } = performance;
  const passed = performance.now.bind(performance); // a test may take the page's clock in hand after this
  Date.now = () => Math.floor(timeOrigin + passed() + leadMs);
  globalThis.Date = new Proxy(Date, {
    construct: (RealDate, time, NewDate) =>
      Reflect.construct(RealDate, time.length > 0 ? time : [RealDate.now()], NewDate) as Date,
  });
}
