/*
 * Runs suggested download names through `sanitizeFileName`, then checks the order in which
 * `createSuggestedFileNames` gives them back.
 */
import { expect, test } from 'vitest';

import { createSuggestedFileNames, sanitizeFileName } from './file-name';

/**
 * One `ä` is one unit of a string's length, so a count here compares directly with the limit of
 * 200.
 */
const letters = (count: number) => 'ä'.repeat(count);

// With `.pdf` kept, 200 - 4 leaves 196 letters. An extension of 30 characters is itself cut to 20,
// dot included, which leaves 180 letters before it and 19 after the dot.
test.each([
  ['Übersicht § 433 BGB.pdf', 'Übersicht § 433 BGB.pdf'],
  ['../../.ssh/authorized_keys', 'authorized_keys'],
  [String.raw`C:\Windows\System32\notes.txt`, 'notes.txt'],
  [' ..  .profile ', 'profile'],
  ['a\u0000b\r\nc\u007f.pdf', 'abc.pdf'],
  ['Skript\u202Efdp.exe', 'Skriptfdp.exe'],
  ['Fall 3: Wer haftet?.pdf', 'Fall 3_ Wer haftet_.pdf'],
  ['con', '_con'],
  ['LPT1.tar.gz', '_LPT1.tar.gz'],
  ['Contra.pdf', 'Contra.pdf'],
  ['.. . ', 'download'],
  ['Ordner/', 'download'],
  ['', 'download'],
  [undefined, 'download'],
  [`${letters(250)}.pdf`, `${letters(196)}.pdf`],
  [letters(300), letters(200)],
  [`${letters(190)}.${letters(29)}`, `${letters(180)}.${letters(19)}`],
])('%j is saved as %j', (suggested, saved) => {
  expect(sanitizeFileName(suggested)).toBe(saved);
});

test('downloads of one address take their names in turn', () => {
  const names = createSuggestedFileNames();
  names.remember('https://a.example/', 'eins.pdf');
  names.remember('https://a.example/', '/tmp/zwei.pdf');
  names.remember('https://b.example/', 'drei.pdf');
  expect(['a', 'a', 'a', 'b'].map((host) => names.take(`https://${host}.example/`))).toEqual([
    'eins.pdf',
    'zwei.pdf',
    undefined,
    'drei.pdf',
  ]);
});
