/*
 * Measures a dialog's first opening, later openings and closing, all by keyboard. openPage loads a
 * page, focuses the button that opens the dialog and hands back two measured steps bound to that
 * page. Every run of the later loops leaves the dialog closed, as the next run needs it.
 */
import { median, openSlowGallery, slowestPaint } from './slowGallery';

/** A dialog over a page of some thousand elements. */
export default async function measure() {
  const gallery = await openSlowGallery();

  async function openPage() {
    const page = await gallery.openPage('page=dialog');
    // Enter goes to whatever has the focus, so the button needs it before openDialog can work.
    await page.getByRole('button', { name: 'Mittel', exact: true }).focus();
    return {
      openDialog: () => slowestPaint(page, () => page.keyboard.press('Enter')),
      closeDialog: () => slowestPaint(page, () => page.keyboard.press('Escape')),
    };
  }

  try {
    // A new page for each run, so that every opening is the first on its page.
    const firstOpening = await median(async () => (await openPage()).openDialog());

    const { openDialog, closeDialog } = await openPage();
    // Closing is awaited but not counted; without it the next Enter would land in an open dialog.
    const opening = await median(async () => {
      const time = await openDialog();
      await closeDialog();
      return time;
    });
    const closing = await median(async () => {
      await openDialog();
      return closeDialog();
    });

    return [
      {
        name: 'Opening for the first time, input to next paint',
        value: `${firstOpening} ms`,
        goal: '100 ms',
      },
      { name: 'Opening again', value: `${opening} ms`, goal: '100 ms' },
      { name: 'Closing', value: `${closing} ms`, goal: '100 ms' },
    ];
  } finally {
    await gallery.close();
  }
}
