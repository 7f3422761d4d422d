/*
 * Sends packages made on the spot to the import route of a test backend and compares the report,
 * the cards that the API then lists and the history. The first group covers what comes in: cards,
 * sets, pictures, skipped notes and repeated requests. The second feeds in broken or oversized
 * packages and expects an error code and no trace. All tests share one backend, so emptying the
 * tables before each of them is what keeps their counts apart.
 */
import { constants, deflateRawSync } from 'node:zlib';

import type { AnkiImportReport } from '@veltrana/shared/flashcards/ankiImport';
import { ankiImportReportSchema } from '@veltrana/shared/flashcards/ankiImport';
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';

import { zip } from '../../data-export/zip';
import { NEWCOMER } from '../../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../../testing';
import { makeAnkiPackage } from './testing';

let backend: TestBackend;
let browser: Browser;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  browser = await signIn(backend, NEWCOMER);
});
afterAll(() => backend.stop());
// Sets have to go too: a later import takes up sets of the same name, and createdSetsCount would
// come out lower.
beforeEach(() => {
  for (const table of ['flashcard', 'clozeText', 'flashcardSet', 'flashcardImport']) {
    backend.db.exec(`delete from ${table}`);
  }
});

async function send(content: Uint8Array, name = 'Schuldrecht.apkg', headers: HeadersInit = {}) {
  const body = new FormData();
  body.append('file', new File([new Uint8Array(content)], name));
  const response = await browser.request('/api/flashcards/import-anki', {
    method: 'POST',
    headers,
    body,
  });
  return { status: response.status, answer: (await response.json()) as unknown };
}
const importNotes = async (contents: Parameters<typeof makeAnkiPackage>[0]) =>
  ankiImportReportSchema.parse((await send(makeAnkiPackage(contents))).answer);

const readCards = async () => {
  const filter = { deletionState: 'notDeleted' as const, search: '', tagsIds: [] };
  const { flashcards } = await browser.api.flashcards.getAllForOverview.query({
    filter,
    sortBy: 'createdAt',
  });
  return flashcards;
};
const readContents = async () => (await readCards()).map(({ content }) => content);

/**
 * Only the signature at the start is that of a PNG, which is enough because the import tells the
 * type by the first bytes. With latin1 the first character becomes the single byte 0x89; UTF-8
 * would write two.
 */
const PNG = Buffer.from('\u0089PNG\r\n\u001A\n and the picture', 'latin1');

describe('a package', () => {
  test('comes in once, although its answer got lost and it is sent again', async () => {
    const content = makeAnkiPackage({ notes: [{ fields: ['Was ist ein Mangel?', '§ 434 BGB'] }] });
    // The same request id goes with both sendings: the second must get the first one's answer, and
    // the single card shows that nothing was written twice.
    const headers = { 'x-request-id': crypto.randomUUID() };
    const first = await send(content, undefined, headers);
    expect(await send(content, undefined, headers)).toEqual(first);
    expect(await readCards()).toHaveLength(1);
  });

  test('keeps the order of its cards, over the pages of the list too', async () => {
    // The two pages together must hold all sixty cards. The answer 'Ja' has no digits, so the
    // first digits in a card's JSON are its number.
    const numbers = Array.from({ length: 60 }, (_, index) => `${index}`);
    await importNotes({ notes: numbers.map((number) => ({ fields: [number, 'Ja'] })) });
    const request = {
      filter: { deletionState: 'notDeleted' as const, search: '', tagsIds: [] },
      sortBy: 'dueDate' as const,
    };
    const first = await browser.api.flashcards.getAllForOverview.query(request);
    const second = await browser.api.flashcards.getAllForOverview.query({
      ...request,
      cursor: first.nextCursor,
    });
    const cards = [...first.flashcards, ...second.flashcards];
    expect(cards.map(({ content }) => JSON.stringify(content).match(/\d+/)?.[0])).toEqual(numbers);
  });

  test('becomes cards, and its decks become sets', async () => {
    const report = await importNotes({
      notes: [
        { deck: 'Zivilrecht::Kauf', fields: ['Was ist ein <b>Mangel</b>?', '§ 434 BGB<div>und mehr</div>'] },
        { deck: 'Zivilrecht', notetype: 'reversed', fields: ['Sache', 'Gegenstand'], cards: [0, 1] },
        {
          deck: 'Zivilrecht',
          notetype: 'cloze',
          fields: ['Die {{c1::Frist::wie lange?}} ist {{c2::angemessen}}.', 'Siehe § 323'],
          cards: [0, 1],
        },
      ],
    });
    // The first note gives one standard card and the reversed one two, which makes 3; the two gaps
    // give 2 cloze cards. Zivilrecht holds the reversed and the cloze cards, Kauf the one left
    // over.
    expect(report).toMatchObject({
      createdSetsCount: 3,
      importedStandardCount: 3,
      importedClozeCount: 2,
      skippedNotes: [],
      sets: [
        { name: 'Anki-Import', parentId: null, cardCount: 0 },
        { name: 'Zivilrecht', parentId: report.sets[0]?.id, cardCount: 4 },
        { name: 'Kauf', parentId: report.sets[1]?.id, cardCount: 1 },
      ],
    });

    const gap = (index: number, words: string) => `<span data-cloze-id="${index}">${words}</span>`;
    const additionalInfo = '<p><em>Siehe § 323</em></p>';
    // Compared as sets because the order does not matter here. Each cloze card keeps one gap and
    // shows the other as plain words, and the hint 'wie lange?' is gone.
    expect(new Set(await readContents())).toEqual(
      new Set([
        {
          type: 'standard',
          question: '<p>Was ist ein <strong>Mangel</strong>?</p>',
          answer: '<p>§ 434 BGB</p><p>und mehr</p>',
        },
        { type: 'standard', question: '<p>Sache</p>', answer: '<p>Gegenstand</p>' },
        { type: 'standard', question: '<p>Gegenstand</p>', answer: '<p>Sache</p>' },
        {
          type: 'clozeDeletion',
          clozeDeletion: `<p>Die ${gap(1, 'Frist')} ist angemessen.</p>`,
          additionalInfo,
        },
        {
          type: 'clozeDeletion',
          clozeDeletion: `<p>Die Frist ist ${gap(2, 'angemessen')}.</p>`,
          additionalInfo,
        },
      ]),
    );

    // Zivilrecht is found again by its name and parent, so no set is made and the id is the one
    // from the first report.
    const again = await importNotes({ notes: [{ deck: 'Zivilrecht', fields: ['Besitz', 'Gewalt'] }] });
    expect(again).toMatchObject({ createdSetsCount: 0, sets: [{}, { id: report.sets[1]?.id }] });
  });

  test('brings its pictures along', async () => {
    // The first name is written with %20 and still has to find 'mein Bild.png'. The second note
    // loses both its pictures, one for its type and one for being absent, which leaves its answer
    // empty. In the third the picture lies inside a gap, which costs the whole note.
    const report = await importNotes({
      notes: [
        { fields: ['<img src="mein%20Bild.png">', 'Ein Schaubild'] },
        { fields: ['Nur Bild', '<img src="film.gif"><img src="https://fremd.beispiel.de/a.png">'] },
        { notetype: 'cloze', fields: ['Im {{c1::Bild <img src="mein Bild.png">}}', ''] },
      ],
      media: { 'mein Bild.png': PNG, 'film.gif': Buffer.from('GIF89a') },
    });
    expect(report).toMatchObject({
      importedStandardCount: 1,
      skippedNotes: [{ reason: 'emptyWithoutImages' }, { reason: 'imageInCloze' }],
      skippedImages: [
        { filename: 'film.gif', reason: 'unsupportedType' },
        { filename: 'https://fremd.beispiel.de/a.png', reason: 'missingInPackage' },
      ],
    });
    const [card] = await readContents();
    // The address stands in HTML, so its escaped ampersands have to be turned back before it can
    // be fetched.
    const [, address = ''] = /src="(.+?)"/.exec((card as { question: string }).question) ?? [];
    const picture = await fetch(address.replaceAll('&amp;', '&'));
    expect(Buffer.from(await picture.arrayBuffer())).toEqual(PNG);
  });

  test('says which of its notes could not be taken over', async () => {
    const report = await importNotes({
      notes: [
        { notetype: 'cloze', fields: ['{{c1::Eine {{c2::Lücke}}}}', ''] },
        { fields: [String.raw`[sound:a.mp3]`, String.raw`\(x^2\)`] },
        { notetype: 'cloze', fields: ['{{c1::image-occlusion:rect:left=.1}}', ''] },
      ],
    });
    // No set is made, since decks are only turned into sets for cards that come in. What was
    // removed is still reported, although the note it was removed from is skipped.
    expect(report).toMatchObject({
      createdSetsCount: 0,
      removedContent: { audio: true, latex: true },
      skipped: [
        { reason: 'nestedCloze', count: 1 },
        { reason: 'emptyAfterSanitize', count: 1 },
        { reason: 'unsupportedNotetype', notetypeName: 'Lückentext', count: 1 },
      ],
    });
    expect(report.skippedNotes[0]).toMatchObject({ noteId: '1700000000000', deckName: 'Standard' });
  });

  test('stays in the history, for whoever brought it in', async () => {
    await send(makeAnkiPackage({ notes: [{ fields: ['Sache', 'Gegenstand'] }] }), 'Erstes.apkg');
    await send(makeAnkiPackage({ notes: [{ fields: ['Besitz', 'Gewalt'] }] }), 'Zweites.apkg');
    const { imports } = browser.api.flashcards;
    // Pages of one entry show both the order, newest first, and that the cursor is null after the
    // last.
    const first = await imports.list.query({ limit: 1 });
    const rest = await imports.list.query({ limit: 1, cursor: first.nextCursor });
    expect([...first.items, ...rest.items]).toMatchObject([
      { fileName: 'Zweites.apkg', importedStandardCount: 1, skippedNotesCount: 0 },
      { fileName: 'Erstes.apkg' },
    ]);
    expect(rest.nextCursor).toBeNull();

    const id = first.items[0]!.id;
    const { report } = (await imports.getById.query({ id }))! satisfies { report: AnkiImportReport };
    expect(report.sets).toHaveLength(2);
    const stranger = await signIn(backend, 'jonas.weber@beispiel.de');
    expect(await stranger.api.flashcards.imports.getById.query({ id })).toBeNull();
  });
});

describe('a package that cannot be taken over leaves nothing behind', () => {
  const notes = [{ fields: ['Sache', 'Gegenstand'] }];
  const many = (count: number, note: object = {}) =>
    Array.from({ length: count }, () => ({ fields: ['a', 'b'], ...note }));
  // Starts from notes that would come in and changes the collection by SQL, so the refusal is due
  // to that change alone.
  const spoilt = (sql: string) => makeAnkiPackage({ notes, change: (db) => void db.exec(sql) });

  /** Forty times 64 MB of nothing, in an archive that claims to hold a few kilobytes. */
  function makeBomb() {
    // A full flush ends the piece on a whole byte without marking the stream's end, so forty
    // copies and one empty closing stream read as a single stream of 2560 MB, while only 64 MB are
    // compressed here.
    const piece = deflateRawSync(Buffer.alloc(64 * 1024 * 1024), { finishFlush: constants.Z_FULL_FLUSH });
    const content = Buffer.concat([...Array.from({ length: 40 }, () => piece), deflateRawSync('')]);
    const archive = zip([{ path: 'collection.anki2', content }]);
    // Ten bytes into an entry of the central directory lies the compression method; 8 stands for
    // deflate and tells the reader to inflate the content.
    archive.writeUInt16LE(8, archive.lastIndexOf(Buffer.from('PK\u0001\u0002')) + 10);
    return archive;
  }

  // Each package is made by a function, so the large ones are built only when their own case runs.
  // The counts lie just over the limits: 2001 notes against 2000, and 1001 notes with 10 cards
  // each make 10,010 against 10,000.
  test.each<[string, string, () => Uint8Array]>([
    ['text', 'invalidFile', () => Buffer.from('Kein Archiv')],
    ['half an archive', 'invalidFile', () => makeAnkiPackage({ notes }).subarray(0, 400)],
    ['an archive of something else', 'invalidFile', () => zip([{ path: 'a.txt', content: PNG }])],
    ['a broken collection', 'invalidFile', () => zip([{ path: 'collection.anki2', content: PNG }])],
    [
      'the new compressed form',
      'unsupportedModernFormat',
      () =>
        zip([
          { path: 'collection.anki21b', content: PNG },
          { path: 'collection.anki2', content: PNG },
        ]),
    ],
    ['gigabytes', 'importTooComplex', makeBomb],
    ['too many notes', 'tooManyNotes', () => makeAnkiPackage({ notes: many(2001) })],
    [
      'too many cards',
      'tooManyCards',
      () => makeAnkiPackage({ notes: many(1001, { cards: Array.from({ length: 10 }, (_, ord) => ord) }) }),
    ],
    [
      'a query without end in place of a table',
      'invalidFile',
      () =>
        spoilt(`drop table notes; create view notes as with recursive n (id) as (select 1 union all select id + 1 from n)
          select id, 0 as mid, '' as tags, '' as flds from n where id < 0`),
    ],
    [
      'a template that repeats itself',
      'importTooComplex',
      () =>
        spoilt(`update notes set flds = printf('%.*c', 1000000, 'x') || char(31) || 'b';
          update col set models = replace(models, '{{Vorderseite}}', replace(printf('%.*c', 1000, 'x'), 'x', '{{Vorderseite}}'))`),
    ],
    [
      'thousands of gaps in a note with one card',
      'tooManyCards',
      () => {
        // Two notes with 6000 gaps each would become 12,000 cards, though the collection lists
        // only one for each note, so its own count of cards lets them pass.
        const gaps = Array.from({ length: 6000 }, (_, index) => `{{c${index + 1}::a}}`).join('');
        return makeAnkiPackage({ notes: many(2, { notetype: 'cloze', fields: [gaps, ''] }) });
      },
    ],
    [
      'elements without end',
      'importTooComplex',
      () => makeAnkiPackage({ notes: [{ fields: ['<i>'.repeat(5000), 'b'] }] }),
    ],
  ])('%s: %s', async (_name, errorCode, make) => {
    expect(await send(make())).toEqual({ status: 400, answer: { errorCode } });
    expect(await readCards()).toEqual([]);
    expect((await browser.api.flashcards.imports.list.query({ limit: 20 })).items).toEqual([]);
  });

  test('more than 50 MB', async () => {
    // One byte over the limit. Zeros are no archive either, so 413 instead of invalidFile shows
    // that the size is judged first.
    const { answer, status } = await send(Buffer.alloc(50 * 1024 * 1024 + 1));
    expect({ answer, status }).toEqual({ status: 413, answer: { errorCode: 'fileTooLarge' } });
  });
});
