/*
 * Measures the library page in a browser after filling it: a key in the search, a switch of the
 * content kind, and opening the whole tree. The controls are worked by keys, because medianWork
 * starts its clock at a keydown and would wait in vain after a mouse click.
 */
import { LENA } from '../backend/story';
import { startWebApp } from '../e2e/support/webApp';
import { fillLibrary } from './fillLibrary';
import { medianWork } from './medianWork';
import { LIBRARY_SIZE } from './sampleLibrary';

/** The library's first page with far more in it than today: its table while somebody types, its tree opened whole. */
export default async function measure() {
  const app = await startWebApp();
  const page = await app.openAs(LENA);
  await fillLibrary(page);
  await page.goto('/library');

  const search = page.getByRole('searchbox', { name: 'Inhalte durchsuchen' });
  await search.focus();
  // Even rounds type a 1 and odd rounds delete it, so after ten rounds the search is empty again
  // for the next measurement.
  const typing = await medianWork(page, async (round) => search.press(round % 2 ? 'Backspace' : '1'));
  const choosing = await medianWork(page, (round) =>
    page.getByRole('radio', { name: round % 2 ? 'Alle' : 'Fälle', exact: true }).press('Space'),
  );
  // The second function folds the tree again after each round, once its time has been taken, so
  // closing is not counted.
  const openTree = await medianWork(
    page,
    () => page.getByRole('button', { name: 'Alle aufklappen' }).press('Enter'),
    () => page.getByRole('button', { name: 'Alle zuklappen' }).press('Enter'),
  );
  await app.stop();

  return [
    { name: `Table of ${LIBRARY_SIZE}: a key in its search`, value: typing, goal: 'under 16 ms' },
    { name: 'The same: another kind chosen', value: choosing, goal: 'under 50 ms' },
    { name: 'Its tree, opened whole', value: openTree, goal: 'under 200 ms' },
  ];
}
