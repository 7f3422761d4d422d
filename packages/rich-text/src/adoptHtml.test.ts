/*
 * Checks `adoptHtml` from input string to exact output string, with a picture lookup that stands
 * in for the caller's.
 */
import { expect, test } from 'vitest';

import { adoptHtml } from './adoptHtml';

/**
 * Knows the address of "a.png" alone, so any other picture has to vanish from the output.
 */
const adopt = (html: string) =>
  adoptHtml(html, { findImage: (source) => (source === 'a.png' ? '/bilder/a.png' : undefined) });

// Blanks matter in the expected text: "vor " keeps the one before the picture, but " nach" starts
// a new paragraph and loses its own. Unclosed tags, as in the last row, are closed at the end.
test.each([
  ['Kauf', '<p>Kauf</p>'],
  ['Kauf<div>Miete</div>Pacht', '<p>Kauf</p><p>Miete</p><p>Pacht</p>'],
  ['a &lt; b &amp; c<br>d', '<p>a &lt; b &amp; c<br>d</p>'],
  ['<b>Kauf<div>Miete</div></b>', '<p><strong>Kauf</strong></p><p><strong>Miete</strong></p>'],
  [
    '<ul><li>a</li><li>b<ol><li>c</li></ol></li></ul>',
    '<ul><li><p>a</p></li><li><p>b</p><ol><li><p>c</p></li></ol></li></ul>',
  ],
  ['<h2>Titel</h2>\n  Text\n\nhier', '<h2>Titel</h2><p>Text hier</p>'],
  ['<table><tr><td>a</td><td>b</td></tr><tr><td>c</td></tr></table>', '<p>a b</p><p>c</p>'],
  ['vor <img src="a.png" onerror="alert(1)"> nach', '<p>vor </p><img src="/bilder/a.png"><p>nach</p>'],
  ['<img src="https://fremd.beispiel.de/zaehler.gif">', ''],
  ['<font color="red">rot</font>', '<p><span style="color: #ff0000">rot</span></p>'],
  ['<span style="position: fixed; color: url(x)">a</span>', '<p>a</p>'],
  [
    '<span data-cloze-id="2">Frist</span><span data-cloze-id="3"></span>',
    '<p><span data-cloze-id="2">Frist</span></p>',
  ],
  ['<a href="javascript:alert(1)" onclick="alert(1)">Klick</a>', '<p>Klick</p>'],
  ['a<script>alert("<b>")</script><style>p{}</style><svg><text>x</text></svg>', '<p>a</p>'],
  ['<constructor>a</constructor><b>offen', '<p>a<strong>offen</strong></p>'],
])('%s becomes %s', (html, expected) => expect(adopt(html)).toBe(expected));

// The limit is on nesting, not length: the 201st open `<i>` throws, although none of them holds
// text.
test('text hidden in thousands of elements is refused', () => {
  expect(() => adopt('<i>'.repeat(10_000))).toThrow(RangeError);
});
