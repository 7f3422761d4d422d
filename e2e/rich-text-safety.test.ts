/*
 * Feeds difficult HTML to the workbench, by loading and by pasting, and inspects what the browser
 * has made of it in the DOM. The first test looks for scripts, requests and forbidden markup, the
 * second for elements left over from broken nesting.
 */
import { expect, test } from 'vitest';

import { provideGallery } from './support/gallery';
import { HOSTILE_HTML } from './support/hostileHtml';
import { field, load, paste } from './support/richTextWorkbench';

/** What only a real browser can prove of formatted text: typing, pasting, and what its parser makes of HTML. */
const openPage = provideGallery();

test('hostile HTML neither runs nor asks for anything, wherever it is shown', async () => {
  const page = await openPage('rich-text');
  const asked: string[] = [];
  // Requests to this host are noted and stopped, so none gets out. The list is checked after the
  // last sample and covers them all.
  await page.route(/hostile\.example/, (route) => {
    asked.push(route.request().url());
    return route.abort();
  });
  await page.evaluate(() => {
    // A call of alert leaves a mark on the window instead of opening a dialog. This has to be in
    // place before the first sample is loaded.
    Object.assign(window, { alert: () => Object.assign(window, { hasRun: true }) });
  });

  for (const html of HOSTILE_HTML) {
    await load(page, html);
    await paste(field(page, 'Im Editor'), { 'text/html': html });
    // Collects every fault as text, so a failure shows the offending markup. The list of tags
    // applies to the readers' view alone, links and "on" attributes to the whole workbench with
    // its editors. A link without an address has the protocol ":" and counts as a fault too.
    const faults = await page.locator('[data-workbench]').evaluate((workbench) => {
      const written =
        'a, blockquote, br, code, em, h1, h2, h3, h4, h5, h6, hr, li, mark, ol, p, pre, s, span, strong, u, ul';
      const shown = workbench.querySelectorAll(':scope > [data-sanitized] *');
      const links = workbench.querySelectorAll<HTMLAnchorElement>('a');
      return [
        ...('hasRun' in window ? ['a script ran'] : []),
        ...Array.from(shown)
          .filter((element) => !element.matches(written))
          .map((element) => element.outerHTML),
        ...Array.from(links)
          .filter(({ protocol }) => !/^https?:$/.test(protocol))
          .map((link) => link.outerHTML),
        ...Array.from(workbench.querySelectorAll('*'))
          .flatMap((element) => element.getAttributeNames())
          .filter((name) => name.startsWith('on')),
      ];
    });
    expect(faults, html).toEqual([]);
  }
  expect(asked).toEqual([]);
});

test('badly nested tags, of which a browser makes thirty times as many, leave only their text', async () => {
  const page = await openPage('rich-text');
  // Each new paragraph makes the parser open all 28 tags again, which comes to 28 × 2400 = 67,200
  // elements. The differing titles keep it from dropping any as repeats.
  const tags = Array.from({ length: 28 }, (_, index) => `<b title="${index}">`); // it keeps only three that are the same
  await load(page, `<p>${tags.join('')}${'<p>x</p>'.repeat(2400)}${'</b>'.repeat(28)}</p>`);
  const shown = page.locator('[data-workbench] > [data-sanitized]');
  expect(await shown.textContent()).toMatch(/^x x/);
  expect(await shown.locator('*').count()).toBe(0);
});
