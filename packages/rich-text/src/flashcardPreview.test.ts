/*
 * Checks what `previewFlashcard` makes of stored card texts. The table covers lists inside a link,
 * with covers marked; the last test uses the defaults and looks at the picture as well.
 */
import { expect, test } from 'vitest';

import { previewFlashcard } from './flashcardPreview';

const MARKED = '<span data-slot="text-cover" data-state="marked">';

test.each([
  [
    'hides what is in a gap',
    '<p>Besitz ist <span data-cloze-id="1">die <strong>Sachherrschaft</strong></span>.</p>',
    '<p>Besitz ist <span class="cloze-viewer censored"><span>die <strong>Sachherrschaft</strong></span></span>.</p>',
  ],
  [
    'marks what is covered',
    '<p>Ein <span data-flashcard-cover="">Besitzwille</span></p>',
    `<p>Ein ${MARKED}Besitzwille</span></p>`,
  ],
  [
    'leaves sections closed',
    '<div data-flashcard-section=""><div data-flashcard-section-title="">Eigentum</div><div data-flashcard-section-content=""><p>§ 903</p></div></div>',
    '<p><strong>Eigentum</strong></p>',
  ],
  ['keeps only the text of links', '<p><a href="https://dejure.org">§ 323</a> BGB</p>', '<p>§ 323 BGB</p>'],
  ['lets nothing run', '<p onclick="x()">A<script>x()</script><img src=x onerror="x()"></p>', '<p>A</p>'],
])('in a list, a card %s', (_what, stored, shown) => {
  expect(previewFlashcard(stored, { covers: 'marked', inLink: true }).html).toBe(shown);
});

test('the first picture comes apart from the text, unless it lies in the text itself', () => {
  // The `data:` picture stands first, yet the second is expected: the search goes on until an
  // address is accepted.
  const html = '<img src="data:image/png;base64,AA"><p>Skizze</p><img src="https://bild.example/1.png">';
  expect(previewFlashcard(html)).toEqual({ html: '<p>Skizze</p>', image: 'https://bild.example/1.png' });
});
