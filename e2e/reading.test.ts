import { expect, test } from 'vitest';

import { findAccessibilityFaults } from './support/accessibility.ts';
import { provideGallery } from './support/gallery.ts';

const open = provideGallery();

test.each(['light', 'dark'])(
  'articles and cases can be read by everybody in the %s scheme',
  async (scheme) => {
    const page = await open(`reading&scheme=${scheme}`);
    expect(await findAccessibilityFaults(page)).toEqual([]);
  },
);

test('on a phone every line fits, and no line ends inside a reference to a statute', async () => {
  const page = await open('reading', { viewport: { width: 360, height: 700 } });
  await page.evaluate(() => document.fonts.ready);
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
  expect(await page.evaluate(findBrokenReferences)).toEqual([]);
});

test('a long note folds until somebody wants to read it', async () => {
  const page = await open('reading', { viewport: { width: 320, height: 700 } });
  const note = page.getByRole('note', { name: 'Gesetzesverweis' }).first();
  const hiddenPart = () =>
    note.locator('[data-slot=callout-body]').evaluate((body) => {
      return body.scrollHeight - body.parentElement!.clientHeight;
    });

  expect(await hiddenPart()).toBeGreaterThan(60);
  await note.getByRole('button', { name: 'Ausklappen' }).click();
  expect(await note.getByRole('button', { name: 'Einklappen' }).getAttribute('aria-expanded')).toBe('true');
  await expect.poll(hiddenPart).toBe(0);
});

/** Runs in the page. */
function findBrokenReferences() {
  const broken: string[] = [];
  const texts = document.createTreeWalker(document.querySelector('main')!, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  let found = 0;

  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    if (!text.parentElement?.closest('.typeset') || text.parentElement.closest('.not-typeset')) continue;
    for (const { 0: reference, index } of text.data.matchAll(
      /(?:§|Art\.)\s\d+\w?(?:\s(?:Abs|S|Nr)\.\s\d+)*/g,
    )) {
      found++;
      range.setStart(text, index);
      range.setEnd(text, index + reference.length);
      const lines = new Set([...range.getClientRects()].map(({ top }) => Math.round(top)));
      if (lines.size > 1) broken.push(reference);
    }
  }
  return found > 50 ? broken : [`only ${found} references`];
}
