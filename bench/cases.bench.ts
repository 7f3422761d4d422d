/*
 * Times how long a key takes to reach the paint while somebody edits a long stored solution. The
 * solution is submitted through the API before the page opens, so the editor loads it at full
 * length. The same page is then measured twice, first at full processor speed and then throttled
 * through a DevTools session.
 */
import { contentId } from '../backend/caisy/contentId';
import { LENA } from '../backend/story';
import { signIn } from '../backend/testing';
import { startWebApp } from '../e2e/support/webApp';
import { keystrokeToPaint } from './keystrokes';

const PAGE =
  '<p>K könnte gegen V einen Anspruch auf Rückzahlung haben. Dazu müsste er zurückgetreten sein.</p>'.repeat(
    28,
  );

/** Writing an own solution as long as an exam's, with its draft kept at every key. */
export default async function measure() {
  const app = await startWebApp();
  const { api } = await signIn(app.backend, LENA);
  const caseId = contentId('case', 'mahnwache');
  // Five pages, a heading and five more pages make 280 paragraphs around one spot that is easy to
  // find.
  const solution = `${PAGE.repeat(5)}<h2>Mitte</h2>${PAGE.repeat(5)}`;
  await api.casesProgress.submitSolution.mutate({ caseId, solution });

  const page = await app.openAs(LENA);
  await page.goto(`/library/cases/${caseId}`);
  // The click puts the caret in the middle of the text, and keystrokeToPaint types wherever the
  // caret is.
  await page.getByRole('heading', { name: 'Mitte' }).click();
  const typing = await keystrokeToPaint(page);
  const devTools = await page.context().newCDPSession(page);
  // A rate of 4 makes the processor four times slower from here on, so the unthrottled figure has
  // to be taken first.
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const slowTyping = await keystrokeToPaint(page);
  await app.stop();

  return [
    {
      name: 'A key in ten pages of an own solution, to its paint',
      value: typing,
      goal: 'under 16 ms',
    },
    { name: 'The same on a processor a quarter as fast', value: slowTyping, goal: 'under 50 ms' },
  ];
}
