import { expect, test } from 'vitest';

import { buildSkippedNotesCsv, escapeCsvCell, skippedNotesCsvFileName } from './skippedNotesCsv';

test.each([
  ['Zivilrecht', 'Zivilrecht'],
  ['-Zivilrecht', "'-Zivilrecht"],
  ['=1+1;"x"', `"'=1+1;""x"""`],
  ['a\nb', '"a\nb"'],
  [' a', '" a"'],
])('%j is written as %j', (cell, written) => expect(escapeCsvCell(cell)).toBe(written));

test('the list names each note, its deck, its beginning and the reason', async () => {
  const csv = buildSkippedNotesCsv([
    { noteId: '17', deckName: 'Jura', preview: 'a; b', reason: 'unsupportedNotetype', notetypeName: 'Bild' },
  ]);
  expect(csv.type).toBe('text/csv;charset=utf-8');
  // Reading it as text would drop the mark.
  expect(Buffer.from(await csv.arrayBuffer()).toString()).toBe(
    '\uFEFFNotiz-ID;Stapel;Anfang;Grund\r\nnid:17;Jura;"a; b";Nicht unterstützter Notiztyp („Bild“)\r\n',
  );
  expect(skippedNotesCsvFileName(new Date(2026, 2, 5))).toBe('anki-import-nicht-importiert-2026-03-05.csv');
});
