/*
 * Puts small pieces of HTML into the document and checks which text is collected and where it is
 * divided.
 */
import { expect, test } from 'vitest';

import { collectPageText } from './pageText';

test.each([
  ['blocks end a text, inline elements do not', '<h1>A</h1><p>B<b>C</b></p>', 'A|BC'],
  ['a line break ends a text', 'A<br>B', 'A|B'],
  ['the text after an inner block is one of its own', '<div>A<p>B</p>C</div>', 'A|B|C'],
  ['what is not displayed', '<p>A<span style="display: none">x</span></p>', 'A'],
  [
    'what only screen readers read, and what they do not',
    '<p class="sr-only">x</p><p aria-hidden="true">x</p>',
    '',
  ],
  ['a closed sidebar', '<nav inert>x</nav><p>A</p>', 'A'],
  [
    'tooltips, fields and the search bar',
    '<i role="tooltip">x</i><textarea>x</textarea><b data-find-ignore>x</b>',
    '',
  ],
  ['an open dialog', '<div aria-hidden="true">x</div><div role="dialog" aria-modal="true">A</div>', 'A'],
  ['an element without a box of its own', '<p>A</p><div style="display: contents">B</div>', 'A|B'],
])('%s', (_rule, html, expected) => {
  document.body.innerHTML = html;
  // A null becomes a bar: the first case yields A, null, B, C and so `A|BC`, where B and C are two
  // nodes of one text.
  const text = collectPageText(document.body).map((node) => node?.data ?? '|');
  expect(text.join('')).toBe(expected);
});
