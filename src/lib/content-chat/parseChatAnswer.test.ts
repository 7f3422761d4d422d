import { expect, test } from 'vitest';

import { type ChatAnswerBlock, collectCitationOrder, parseChatAnswer } from './parseChatAnswer';

/** A compact spelling of the blocks: `p`, `ul`, <bold>, {citation}. */
function write(blocks: readonly ChatAnswerBlock[]) {
  const inline = (inlines: Extract<ChatAnswerBlock, { type: 'paragraph' }>['inlines']) =>
    inlines
      .map((part) =>
        part.type === 'citation' ? `{${part.label}}` : part.type === 'bold' ? `<${part.text}>` : part.text,
      )
      .join('');
  return blocks.map((block) =>
    block.type === 'paragraph' ? `p ${inline(block.inlines)}` : `ul ${block.items.map(inline).join(' | ')}`,
  );
}

test.each([
  ['a source and bold text', '[A1] und **Frist**', ['p {A1} und <Frist>']],
  ['what only looks like a source', '[a1] [A] [12] **', ['p [a1] [A] [12] **']],
  ['lines of one paragraph', 'Eins\r\nzwei\n\ndrei', ['p Eins zwei', 'p drei']],
  ['an item that goes on', '- Eins [B2]\n  zwei\n\ndrei', ['ul Eins {B2} zwei', 'p drei']],
  ['a list right after a paragraph', 'Also:\n* eins\n• zwei', ['p Also:', 'ul eins | zwei']],
  ['nothing', ' \n\n', []],
])('%s', (_what, answer, expected) => {
  expect(write(parseChatAnswer(answer))).toEqual(expected);
});

test.each(['Frist [', 'Frist [A', 'Frist [A1'])('"%s" hides the half source while it streams', (answer) => {
  expect(write(parseChatAnswer(answer, true))).toEqual(['p Frist']);
  expect(write(parseChatAnswer(answer))).toEqual([`p ${answer}`]);
});

test('sources are numbered as they first appear', () => {
  expect(collectCitationOrder(parseChatAnswer('[C3] und [A1]\n- [C3]\n- [B2]'))).toEqual(['C3', 'A1', 'B2']);
});
