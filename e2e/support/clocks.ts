import type { Page } from 'playwright-core';

/** Lets the backend, which runs in this process, and a page live at another time. Their clocks go on from there. */
export async function setClocks(time: string, page?: Page) {
  const lead = Date.parse(time) - performance.timeOrigin - performance.now();
  putForward(lead);
  await page?.context().addInitScript(putForward, lead);
  await page?.evaluate(putForward, lead);
}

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
