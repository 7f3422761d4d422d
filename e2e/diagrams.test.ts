import { expect, test } from 'vitest';

import { provideGallery } from './support/gallery.ts';

/** What only a browser proves of the diagrams: texts that fit, boxes that keep clear of each other, lines that arrive. */
const openPage = provideGallery();

test('every diagram keeps its texts in their boxes and its boxes apart', async () => {
  const page = await openPage('diagrams');
  await page.evaluate(() => document.fonts.ready);
  const faults = await page.evaluate(findLayoutFaults);
  expect(faults).toEqual([]);
});

/** Runs in the page. */
function findLayoutFaults() {
  const PIECES = ['box', 'header-box', 'result', 'text', 'band', 'marker', 'step', 'person', 'title'].map(
    (slot) => `[data-slot=schaubild-${slot}]`,
  );
  const faults: string[] = [];
  for (const diagram of document.querySelectorAll('[data-slot=schaubild]')) {
    const name = diagram.closest('section')?.ariaLabel ?? '';
    const frame = diagram.getBoundingClientRect();
    const pieces = [...diagram.querySelectorAll(PIECES.join())];
    for (const piece of pieces) {
      const text = piece.textContent?.slice(0, 40);
      const box = piece.getBoundingClientRect();
      if (piece.scrollWidth > piece.clientWidth + 1 || piece.scrollHeight > piece.clientHeight + 1)
        faults.push(`${name}: "${text}" outgrows its box`);
      if (box.left < frame.left - 1 || box.right > frame.right + 1 || box.bottom > frame.bottom + 1)
        faults.push(`${name}: "${text}" leaves the diagram`);

      for (const other of pieces) {
        if (other === piece || piece.contains(other) || other.contains(piece)) continue;
        const next = other.getBoundingClientRect();
        const width = Math.min(box.right, next.right) - Math.max(box.left, next.left);
        const height = Math.min(box.bottom, next.bottom) - Math.max(box.top, next.top);
        if (width > 1 && height > 1)
          faults.push(`${name}: "${text}" overlaps "${other.textContent?.slice(0, 40)}"`);
      }
    }
  }
  return faults;
}
