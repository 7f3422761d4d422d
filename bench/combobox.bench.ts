/*
 * Measures a very long combobox list from its first opening through typing, deleting, walking with
 * the arrow keys and scrolling. The opening gets a new page for every run, while the other steps
 * follow one another on a single page and build on the state the previous one left. The gallery is
 * closed even when a step throws.
 */
import { longestFrame, median, openSlowGallery, slowestPaint } from './slowGallery';

const QUERY = 'verhältnismäßigkeit § 99';

/** A combobox of 10,000 options. */
export default async function measure() {
  const gallery = await openSlowGallery();

  try {
    const openList = async () => {
      const page = await gallery.openPage('page=combobox');
      const trigger = page.getByLabel('Norm', { exact: true });
      return { page, opening: await slowestPaint(page, () => trigger.click()) };
    };

    // Calling openList anew each time loads a new page, so no run profits from a list that has
    // been open before.
    const opening = await median(async () => (await openList()).opening);
    // This page stays open for the steps below; its own opening time is dropped.
    const { page } = await openList();
    const typing = await slowestPaint(page, () => page.keyboard.type(QUERY, { delay: 60 }));
    const deleting = await slowestPaint(page, async () => {
      // One Backspace for each of the 24 characters empties the field again, so the arrow keys
      // afterwards walk through the unfiltered list.
      for (const _letter of QUERY) await page.keyboard.press('Backspace', { delay: 60 });
    });
    const walking = await slowestPaint(page, async () => {
      for (let step = 0; step < 40; step++) await page.keyboard.press('ArrowDown', { delay: 30 });
    });
    // Brings the pointer to rest inside the list before its scrolling is measured.
    await page.getByRole('option').nth(3).hover();
    const frame = await median(() => longestFrame(page));

    return [
      { name: 'Opening for the first time, input to next paint', value: `${opening} ms` },
      { name: 'Typing, slowest letter to next paint', value: `${typing} ms`, goal: '100 ms' },
      { name: 'Deleting, slowest letter to next paint', value: `${deleting} ms`, goal: '100 ms' },
      { name: 'Arrow keys, slowest step to next paint', value: `${walking} ms`, goal: '100 ms' },
      { name: 'Scrolling, longest frame', value: `${frame} ms`, goal: '50 ms' },
    ];
  } finally {
    await gallery.close();
  }
}
