/*
 * Measures a PDF of 500 pages and about 16 million bytes in the personal space: the time from the
 * click on its name to the first drawn page, and how many pages are drawn at once while scrolling.
 * The file is made in memory, uploaded once through the page's own dialog and opened anew in each
 * round. The count while scrolling uses the view that the last round left open.
 */
import type { Page } from 'playwright-core';

import { createPdf } from '../backend/personal-space/pdf';
import { LENA } from '../backend/story';
import { startWebApp } from '../e2e/support/webApp';
import { medianOf, ms } from './times';

const PAGES = 500;
const BYTES = 16_000_000;
const ROUNDS = 10;

/** The largest file that can be uploaded. */
export default async function measurePdf() {
  const app = await startWebApp();
  const page = await app.openAs(LENA);
  await page.goto('/personal-space?isUploadDialogOpen=true');
  const file = { name: 'Kommentar.pdf', mimeType: 'application/pdf', buffer: createLargePdf() };
  await page.locator('input[type=file]').setInputFiles(file);
  await page.getByText('1 Datei hochgeladen').waitFor();
  await page.keyboard.press('Escape');

  const openings: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // Before the first round the upload dialog has already been sent its Escape; later rounds have
    // to close what the round before opened.
    if (round > 0) await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    openings.push(await openFile(page, file.name));
  }
  const drawn = await countDrawnPages(page);
  await app.stop();

  return [
    {
      name: `Click to the first of ${PAGES} pages, median`,
      value: ms(medianOf(openings), 0),
      goal: 'under 1000 ms',
    },
    { name: 'Pages drawn at once while scrolling, most', value: String(drawn), goal: 'at most 12' },
  ];
}

function createLargePdf() {
  const text = 'Der Schuldner hat die Leistung so zu bewirken, wie Treu und Glauben es erfordern.';
  const pdf = createPdf(
    Array.from({ length: PAGES }, (_, index) => ({
      blocks: [{ text: `§ ${index + 1}`, style: 'title' }, ...Array.from({ length: 12 }, () => ({ text }))],
      footer: String(index + 1),
    })),
  );
  // A comment of the missing size, and the end once more.
  const end = pdf.subarray(pdf.lastIndexOf('startxref'));
  // Buffer.alloc throws on a negative size, so the PDF itself must not exceed BYTES. The end is
  // repeated because readers look for `startxref` at the back of the file; its offset still holds,
  // as the padding comes after everything it points to.
  return Buffer.concat([
    pdf,
    Buffer.from('%'),
    Buffer.alloc(BYTES - pdf.length, 'x'),
    Buffer.from('\n'),
    end,
  ]);
}

async function openFile(page: Page, name: string) {
  // Not awaited yet, because the listener has to be waiting in the page before the click below is
  // sent. The event's timestamp is on the same clock as performance.now(), so a delay before the
  // page handles the click counts too.
  const time = page.evaluate(async () => {
    const { timeStamp } = await new Promise<Event>((clicked) =>
      document.addEventListener('click', clicked, { capture: true, once: true }),
    );
    // Looks once per frame. A canvas left from an earlier opening would end the wait at once,
    // which is why the caller first waits for the dialog to go.
    while (!document.querySelector('[data-slot=pdf-page] canvas')) await new Promise(requestAnimationFrame);
    return performance.now() - timeStamp;
  });
  await page.getByRole('main').locator('tbody').getByText(name).click();
  return time;
}

/** Of small pages, of which the view holds the most. */
async function countDrawnPages(page: Page) {
  for (let step = 0; step < 2; step++) await page.getByRole('button', { name: 'Verkleinern' }).click();
  return page.getByRole('region', { name: 'Kommentar.pdf' }).evaluate(async (view) => {
    let most = 0;
    for (let step = 0; step < 30; step++) {
      view.scrollBy(0, 700);
      await new Promise((drawn) => setTimeout(drawn, 200));
      most = Math.max(most, view.querySelectorAll('canvas').length);
    }
    return most;
  });
}
