import { expect, test } from 'vitest';

import { findTextMatches } from './textMatches';

const SHY = '\u00AD';

test.each([
  ['letter case makes no difference', 'ÄNDERUNG', ['Die Änderung'], ['Änderung']],
  ['an umlaut is no plain vowel', 'anderung', ['Die Änderung'], []],
  ['ß is ß in any spelling of the rest', 'STRAßE', ['Straße, Strasse'], ['Straße']],
  ['a capital that becomes longer stays itself', 'i̇', ['İstanbul'], []],
  [
    'two words across blocks',
    'Tatbestand Rechtswidrigkeit',
    ['Tatbestand', null, 'Rechtswidrigkeit'],
    ['Tatbestand|Rechtswidrigkeit'],
  ],
  ['two words across spaces, tabs and lines', 'a b', ['a \t\n b a\u00A0b ab'], ['a \t\n b', 'a\u00A0b']],
  ['two words are not one', 'ab', ['a', null, 'b', 'a b'], []],
  ['a word that is partly bold', 'Vorsatz', ['Vor', 'satz'], ['Vor|satz']],
  ['a word that may break', 'Bibliothek', [`Biblio${SHY}thek`], [`Biblio${SHY}thek`]],
  ['a query that was copied with its break', `Biblio${SHY}thek`, ['Bibliothek'], ['Bibliothek']],
  ['what no keyboard has', `"812-822"`, ['„812–822“'], ['„812–822“']],
  ['dots that are a character of their own', 'Überblick', ['U\u0308berblick'], ['U\u0308berblick']],
  ['a plain vowel is none with such dots', 'uberblick', ['U\u0308berblick'], []],
  ['matches never overlap', 'aa', ['aaaaa'], ['aa', 'aa']],
  ['spaces around the query', '  GG ', ['Art. 1 GG'], ['GG']],
  ['nothing but spaces', ' \n ', ['a b'], []],
])('%s', (_rule, query, pieces, expected) => {
  const found = findTextMatches(pieces, query, 10).map(({ start, end }) =>
    pieces
      .slice(start.piece, end.piece + 1)
      .map((text, index, texts) =>
        text?.slice(index === 0 ? start.offset : 0, index === texts.length - 1 ? end.offset : undefined),
      )
      .filter((text) => text !== undefined)
      .join('|'),
  );
  expect(found).toEqual(expected);
});

test('the search ends at its limit', () => {
  expect(findTextMatches(['e'.repeat(5000)], 'e', 1001)).toHaveLength(1001);
});
