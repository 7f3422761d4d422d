/*
 * Opens the gallery's page of diagrams in a browser and measures what was really drawn. Two
 * functions are sent into the page and return plain lists of faults, so an empty list means
 * success and a failed test names the diagram. Both compare boxes in coordinates of the viewport,
 * after the fonts have loaded. The other tests look at accessibility and at the text that can be
 * copied.
 */
import { expect, test } from 'vitest';

import { findAccessibilityFaults } from './support/accessibility.ts';
import { provideGallery } from './support/gallery.ts';

/** What only a browser proves of the diagrams: texts that fit, boxes that keep apart, arrows that arrive. */
const openPage = provideGallery();

test.each([
  [1200, 16],
  [360, 16],
  [1200, 24],
])(
  'on a page %i px wide with letters of %i px, every diagram is whole and nothing in it collides',
  async (width, fontSize) => {
    const page = await openPage('diagrams', { viewport: { width, height: 800 } });
    await page.addStyleTag({ content: `html { font-size: ${fontSize}px }` });
    // Until the fonts are there, texts are measured in a substitute with other widths.
    await page.evaluate(() => document.fonts.ready);
    expect(await page.evaluate(findLayoutFaults)).toEqual([]);
  },
);

test('every arrow ends at the edge of a box', async () => {
  const page = await openPage('diagrams');
  await page.evaluate(() => document.fonts.ready);
  expect(await page.evaluate(findLostArrows)).toEqual([]);
});

test.each(['light', 'dark'])('diagrams can be read by everybody in the %s scheme', async (scheme) => {
  const page = await openPage(`diagrams&scheme=${scheme}`);
  expect(await findAccessibilityFaults(page)).toEqual([]);
});

test('whoever copies a diagram gets the words in it, and not what screen readers say of its arrows', async () => {
  const page = await openPage('diagrams');
  await page.keyboard.press('Control+a');
  const copied = await page.evaluate(() => getSelection()?.toString());
  expect(copied).toContain('Rechtsverhältnis');
  expect(copied).not.toContain('Pfeil');
});

/* Both run in the page, so they can't share anything with this file. */

function findLayoutFaults() {
  const slots = ['box', 'header-box', 'result', 'text', 'band', 'marker', 'step', 'person', 'title'];
  const selector = slots.map((slot) => `[data-slot=schaubild-${slot}]`).join();
  const faults: string[] = [];

  for (const diagram of document.querySelectorAll('[data-slot=schaubild]')) {
    const name = diagram.closest('section')?.ariaLabel ?? '';
    const frame = diagram.getBoundingClientRect();
    const pieces = [...diagram.querySelectorAll(selector)].map((element) => {
      return { element, box: element.getBoundingClientRect(), text: element.textContent?.slice(0, 40) };
    });
    if (frame.right > innerWidth) faults.push(`${name} is wider than the page`);

    for (const { element, box, text } of pieces) {
      // Content that needs more room than its element has shows in the scroll size. One pixel is
      // allowed for rounding.
      if (element.scrollWidth > element.clientWidth + 1 || element.scrollHeight > element.clientHeight + 1)
        faults.push(`${name}: "${text}" outgrows its box`);
      if (box.left < frame.left - 1 || box.right > frame.right + 1 || box.bottom > frame.bottom + 1)
        faults.push(`${name}: "${text}" leaves the diagram`);

      for (const other of pieces) {
        // Pieces may lie inside each other, and `contains` is also true of an element and itself,
        // so neither case counts as a collision.
        if (element.contains(other.element) || other.element.contains(element)) continue;
        // The shared width: boxes from 0 to 100 and from 90 to 200 give 100 − 90 = 10. With a gap
        // between them the result is negative. They overlap if width and height both exceed one
        // pixel.
        const width = Math.min(box.right, other.box.right) - Math.max(box.left, other.box.left);
        const height = Math.min(box.bottom, other.box.bottom) - Math.max(box.top, other.box.top);
        if (width > 1 && height > 1) faults.push(`${name}: "${text}" overlaps "${other.text}"`);
      }
    }
  }
  return faults;
}

function findLostArrows() {
  const slots = ['box', 'result', 'header-box', 'branch-label'];
  const boxes = [...document.querySelectorAll(slots.map((slot) => `[data-slot=schaubild-${slot}]`).join())];
  const tips = document.querySelectorAll<SVGSVGElement>(
    ':not([data-slot=schaubild-timeline] *)[data-slot=schaubild-tip]',
  );
  const lost: string[] = [];
  for (const tip of tips) {
    // Carries a point from the tip's own drawing into the viewport, whatever way the arrow is
    // turned or scaled, so that it can be compared with the boxes.
    const point = new DOMPoint(12, 6).matrixTransform(tip.getScreenCTM() ?? undefined);
    // Arms of a rail stop a little before their box or its label.
    const tolerance = 5;
    const arrives = boxes.some((element) => {
      const box = element.getBoundingClientRect();
      // The distance to the box on one axis, negative between its sides. For a box from 100 to
      // 200, a point at 97 gives 3 and one at 150 gives −50.
      const dx = Math.max(box.left - point.x, point.x - box.right);
      const dy = Math.max(box.top - point.y, point.y - box.bottom);
      // The larger distance decides. Less than one pixel inside the edge or less than five outside
      // it counts as arrived; a tip deep inside a box is as lost as one far away.
      return Math.max(dx, dy) > -1 && Math.max(dx, dy) < tolerance;
    });
    if (!arrives) lost.push(tip.closest('section')?.ariaLabel ?? '');
  }
  return lost;
}
