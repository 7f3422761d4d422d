/*
 * Runs sample sentences through the link finder and compares the pieces, including punctuation,
 * brackets and quotation marks around an address.
 */
import { expect, test } from 'vitest';

import { linkedParts } from './linkedParts';

// In the case with `b_(Recht)).` the full stop goes first, then one bracket, as two close and only
// one opened. The other bracket stays in the address.
test.each([
  ['nur Text', ['nur Text']],
  ['', []],
  ['Siehe https://a.de/x?y=1.', ['Siehe ', ['https://a.de/x?y=1'], '.']],
  ['(WWW.a.de)), dann http://b.de', ['(', ['WWW.a.de', 'https://WWW.a.de'], ')), dann ', ['http://b.de']]],
  ['<https://a.de>weiter', ['<', ['https://a.de'], '>weiter']],
  ['www.! und http://...', ['www.! und http://...']],
  ['(https://a.de/b_(Recht)).', ['(', ['https://a.de/b_(Recht)'], ').']],
  ['„www.a.de“ »http://b.de«', ['„', ['www.a.de', 'https://www.a.de'], '“ »', ['http://b.de'], '«']],
  [`"www.a.de" 'http://b.de'`, ['"', ['www.a.de', 'https://www.a.de'], `" '`, ['http://b.de'], "'"]],
])('links in "%s"', (text, expected) => {
  // Shortens the parts for the table: plain text becomes a string, a link a list, with its target
  // added only where that differs from the text.
  const parts = linkedParts(text).map((part) =>
    part.href === undefined ? part.text : part.href === part.text ? [part.text] : [part.text, part.href],
  );
  expect(parts).toEqual(expected);
});
