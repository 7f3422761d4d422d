/*
 * Measures sorting and filtering on one page with 5,000 rows and scrolling on a second with
 * 10,000. Sorting comes first, while the search field is still empty and the table holds all its
 * rows. The second page also keeps the scrolling apart from the search text that filtering leaves
 * behind.
 */
import { longestFrame, median, openSlowGallery, slowestPaint } from './slowGallery';

/** A table of 5,000 rows under the hands of someone who sorts and searches, and a longer one to scroll. */
export default async function measure() {
  const gallery = await openSlowGallery();

  try {
    const page = await gallery.openPage('page=data-table-long&rows=5000');
    const search = page.getByRole('searchbox');
    // Returns the key press as a function, so that slowestPaint can start it itself once it is
    // ready to measure.
    const sortBy = (title: string) => () =>
      page.getByRole('button', { name: title, exact: true }).press('Enter');

    const sortingByText = await median(() => slowestPaint(page, sortBy('Frage')));
    const sortingByDate = await median(() => slowestPaint(page, sortBy('Fällig')));
    const filtering = await median(async () => {
      // Clearing happens outside the measured part. Each run thus times the same step, from an
      // empty search to the single letter b, instead of adding a further b to the last one.
      await search.fill('');
      return slowestPaint(page, () => search.press('b'));
    });

    const longPage = await gallery.openPage('page=data-table-long&rows=10000');
    // Brings the pointer over the scrolling area before the frames are measured.
    await longPage.getByTestId('scroller').hover();
    const frame = await median(() => longestFrame(longPage));

    return [
      {
        name: 'Sorting 5,000 rows by text, input to next paint',
        value: `${sortingByText} ms`,
        goal: '100 ms',
      },
      {
        name: 'Sorting 5,000 rows by date, input to next paint',
        value: `${sortingByDate} ms`,
        goal: '100 ms',
      },
      { name: 'Filtering 5,000 rows, input to next paint', value: `${filtering} ms`, goal: '100 ms' },
      { name: 'Scrolling through 10,000 rows, longest frame', value: `${frame} ms`, goal: '50 ms' },
    ];
  } finally {
    await gallery.close();
  }
}
