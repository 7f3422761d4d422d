/*
 * Builds tiny rich-text documents and checks the plain excerpt made from them, at the default
 * limit of 30 words.
 */
import { expect, test } from 'vitest';

import { factsExcerpt } from './factsExcerpt';

const paragraph = (...texts: string[]) => ({
  type: 'paragraph',
  content: texts.map((text) => ({ type: 'text', text })),
});
const facts = (...paragraphs: ReturnType<typeof paragraph>[]) => ({ type: 'doc', content: paragraphs });
const words = (count: number) => Array.from({ length: count }, (_, index) => `Wort${index + 1}`).join(' ');

// Each paragraph is padded on both sides, so two blanks meet between "Eins." and "Zwei."; only the
// outer ones are trimmed. The null node throws while being read, which yields the empty excerpt.
test.each([
  ['no facts', null, ''],
  ['an empty document', facts(), ''],
  ['a broken document', { type: 'doc', content: [null as never] }, ''],
  ['emphasis inside a sentence', facts(paragraph('Es gilt eine ', 'Frist', '.')), 'Es gilt eine Frist.'],
  ['two paragraphs', facts(paragraph('Eins.'), paragraph('Zwei.')), 'Eins.  Zwei.'],
  ['as many words as fit', facts(paragraph(words(30))), words(30)],
  ['one word more', facts(paragraph(words(31))), `${words(30)} …`],
])('%s', (_, document, excerpt) => expect(factsExcerpt(document)).toBe(excerpt));
