/*
 * Drives the import dialog through its visible texts and buttons, with `fetch` replaced by a mock
 * so that a test decides what the server answers and when. Each test starts with the dialog
 * already open, picks a file through `choose` and then reads what the dialog says. Covered are the
 * checks before sending, the path from sending to the report, and the messages for failed answers.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react';
import type { AnkiImportReport } from '@veltrana/shared/flashcards/ankiImport';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';

import { AnkiImportDialog } from './AnkiImportDialog';

/**
 * Shared by the tests, so `beforeEach` resets it: an answer queued in one test must not be served
 * in the next.
 */
const send = vi.fn<typeof fetch>();
// The stub has to be in place before a test clicks the import button, since that is when the
// request goes out.
beforeEach(() => {
  send.mockReset();
  vi.stubGlobal('fetch', send);
  render(
    <QueryClientProvider client={queryClient}>
      <AnkiImportDialog />
    </QueryClientProvider>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Datei importieren' }));
});
afterEach(() => vi.unstubAllGlobals());

/**
 * Nine sets are one more than the report lists at first, so the button for the rest appears. Set 1
 * lies in Set 0, which makes Set 0 a parent without cards of its own.
 */
const REPORT: AnkiImportReport = {
  createdSetsCount: 9,
  importedStandardCount: 1,
  importedClozeCount: 0,
  removedContent: { audio: false, latex: false },
  sets: Array.from({ length: 9 }, (_, index) => ({
    id: `${index}`,
    name: `Set ${index}`,
    parentId: index === 1 ? '0' : null,
    cardCount: 0,
  })),
  skipped: [],
  skippedNotes: [],
  skippedImages: [],
};

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });

/**
 * The file really holds one byte. Defining `size` on the object shadows the inherited getter, so a
 * 50 MB file can be tested without allocating it.
 */
function choose(name: string, size = 1) {
  const file = new File(['x'], name);
  Object.defineProperty(file, 'size', { value: size });
  fireEvent.change(document.querySelector('input[type=file]')!, { target: { files: [file] } });
}

// 52,428,800 is 50 × 1024 × 1024, so the limit itself still passes and one byte more is refused.
// The upper-case ending shows that the check ignores case.
test('only packages that are small enough can be sent', () => {
  choose('Jura.zip');
  screen.getByText('Das ist keine .apkg-Datei. Wähle ein aus Anki exportiertes Deck.');
  choose('Jura.apkg', 52_428_801);
  screen.getByText('Die Datei ist zu groß. Es werden maximal 50 MB unterstützt.');
  expect(button('Importieren').disabled).toBe(true);
  choose('Jura.APKG', 52_428_800);
  expect(button('Importieren').disabled).toBe(false);
});

test('the dialog stays until the answer is there, and shows what became of the package', async () => {
  // A promise runs its executor at once, so `answer` is already the real resolver when the import
  // is started. Until it is called, the dialog stays in its loading state.
  let answer = (_response: Response) => {};
  send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  choose('Jura.apkg');
  fireEvent.click(button('Importieren'));
  fireEvent.keyDown(document.activeElement!, { key: 'Escape' });
  expect(button('Abbrechen').disabled).toBe(true);

  answer(Response.json(REPORT));
  await screen.findByText('1 Standard-Karteikarte importiert');
  // Of the nine sets eight are shown. After expanding, the ninth has the focus, and its text is
  // the name "Set 8" directly followed by the count "0 Karten".
  expect(screen.getAllByRole('listitem')).toHaveLength(8);
  fireEvent.click(button('Alle 9 Sets anzeigen'));
  expect(document.activeElement?.textContent).toBe('Set 80 Karten');
  expect(screen.getAllByRole('listitem')[0]!.textContent).toBe('Set 0'); // its cards lie in the set inside
});

const GENERAL = 'Beim Import ist ein Fehler aufgetreten. Bitte versuche es später erneut.';

// A code in the body counts before the status: a 401 with `importBusy` speaks of too many imports,
// not of an expired session. `constructor` is a name that plain objects inherit, so a careless
// lookup in a message table would find something for it. The half report lacks `skippedImages`
// altogether, because JSON drops undefined values.
test.each<[string, () => Response, string | RegExp]>([
  ['413 without a body', () => new Response(null, { status: 413 }), /^Die Datei ist zu groß.*pro Import/],
  ['401 with a code', () => Response.json({ errorCode: 'importBusy' }, { status: 401 }), /zu viele Importe/],
  ['401 without one', () => Response.json({}, { status: 401 }), /^Deine Sitzung ist abgelaufen/],
  ['an unknown code', () => Response.json({ errorCode: 'constructor' }, { status: 400 }), GENERAL],
  ['no answer', () => Response.error(), GENERAL],
  ['half a report', () => Response.json({ ...REPORT, skippedImages: undefined }), GENERAL],
  [
    'the new form',
    () => Response.json({ errorCode: 'unsupportedModernFormat' }, { status: 400 }),
    /Deck als .apkg/,
  ],
])('%s is told, and the file stays for another attempt', async (_case, respond, text) => {
  // The response is built when the mock is called, so each case gets a fresh body that has not
  // been read.
  send.mockImplementationOnce(async () => respond());
  choose('Jura.apkg');
  fireEvent.click(button('Importieren'));
  await screen.findByText(text);
  screen.getByText('Jura.apkg');
  expect(button('Importieren').disabled).toBe(false);
});
