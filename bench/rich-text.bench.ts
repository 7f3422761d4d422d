/*
 * Measures typing and sanitising in the built gallery, and counts the editor code that gets into a
 * bundle of the modules a reader's page needs. The bundle is built before the gallery opens. One
 * gallery then serves all browser measurements and is closed even when one of them throws.
 */
import type { Page } from 'playwright-core';
import { build, type Rolldown } from 'vite';

import { keystrokeToPaint } from './keystrokes';
import { median, openSlowGallery } from './slowGallery';

/** Writing in a long document, and reading what others wrote. */
export default async function measure() {
  const editorBytes = await editorBytesForReaders();
  const gallery = await openSlowGallery();

  try {
    // A slowdown of 1 leaves the processor at full speed. The page for slowTyping omits it and so
    // gets the gallery's default of 4.
    const page = await gallery.openPage('page=rich-text-long', 1);
    const typing = await typeInTheMiddle(page);
    const sanitizing = await median(() => sanitize(page));
    const slowTyping = await typeInTheMiddle(await gallery.openPage('page=rich-text-long'));

    return [
      { name: 'Keystroke in 50 pages to its paint, median', value: typing, goal: 'under 16 ms' },
      { name: 'The same on a processor a quarter as fast', value: slowTyping, goal: 'under 50 ms' },
      { name: 'Sanitising 100 kB of HTML', value: `${sanitizing} ms`, goal: 'under 20 ms' },
      { name: 'Editor code on a page that only reads', value: `${editorBytes} B`, goal: '0 B' },
    ];
  } finally {
    await gallery.close();
  }
}

/** In the middle of the text, where a change moves half of it. */
async function typeInTheMiddle(page: Page) {
  await page.getByRole('heading', { name: '25. Anspruch entstanden' }).click();
  return keystrokeToPaint(page);
}

async function sanitize(page: Page) {
  await page.getByRole('button', { name: 'Messen' }).click();
  // The page takes the time itself and shows it as its status. parseFloat reads the leading number
  // and drops a unit behind it.
  return Number.parseFloat(await page.getByRole('status').innerText());
}

/** What a reader's page would carry of the editor: its framework, or the view that it draws with. */
async function editorBytesForReaders() {
  const modules = ['css-color.utils', 'html.utils', 'richtext-validator', 'useSanitizedRichText'];
  // Strict entry signatures keep the exports of the modules, though nothing here imports them.
  // Without that, tree shaking could drop the very code that is to be counted.
  const { output } = (await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      rolldownOptions: {
        input: modules.map((module) => `@veltrana/rich-text/${module}`),
        preserveEntrySignatures: 'strict',
      },
    },
  })) as Rolldown.RolldownOutput;

  return output
    .flatMap((file) => ('modules' in file ? Object.entries(file.modules) : []))
    .filter(([id]) => /@tiptap\/(?!pm)|prosemirror-(?!model)/.test(id))
    .reduce((bytes, [, { renderedLength }]) => bytes + renderedLength, 0);
}
