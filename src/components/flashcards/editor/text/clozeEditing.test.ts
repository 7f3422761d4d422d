import { Editor } from '@tiptap/core';
import { BASE_RICHTEXT_EXTENSIONS } from '@veltrana/rich-text/extensions';
import { clozeHtmlUtils, stripHtml } from '@veltrana/rich-text/html.utils';
import { afterEach, expect, test } from 'vitest';

import { clozeDelete } from './clozeDelete';
import { reIndexClozeDeletions } from './reIndexClozeDeletions';

let editor: Editor;
afterEach(() => editor.destroy()); // or it would go on reading a page that has gone with the test

const open = (content: string) =>
  (editor = new Editor({
    content,
    element: document.createElement('div'),
    extensions: [...BASE_RICHTEXT_EXTENSIONS, clozeDelete, reIndexClozeDeletions],
  }));

const gap = (index: number, text: string, isSelected = false) =>
  `<span data-cloze-id="${index}" data-selected="${isSelected}">${text}</span> `;

/** "1:Kaufvertrag 2:Übergabe", a marked gap with an asterisk. */
const gapsOf = (editor: Editor) =>
  clozeHtmlUtils
    .parseHtmlContent(editor.getHTML())
    .map(({ content, index }) => `${index}:${content}`)
    .join(' ');

/** Selects a piece of the text by its words. */
function select(editor: Editor, text: string) {
  editor.state.doc.descendants((node, position) => {
    const start = node.text?.indexOf(text) ?? -1;
    if (start >= 0)
      editor.commands.setTextSelection({ from: position + start, to: position + start + text.length });
  });
}

test('gaps are numbered in the order of reading', () => {
  open(`<p>Der Käufer ${gap(5, 'zahlt')} und ${gap(9, 'nimmt ab')}.</p>`);
  select(editor, 'Käufer');
  editor.commands.setClozeDelete({ index: 10 });
  expect(gapsOf(editor)).toBe('1:Käufer 2:zahlt 3:nimmt ab');

  select(editor, 'zahlt');
  editor.commands.deleteSelection();
  expect(gapsOf(editor)).toBe('1:Käufer 2:nimmt ab');
});

test('marked gaps become one with several places', () => {
  open(`<p>${gap(1, 'a')}${gap(2, 'b', true)}${gap(3, 'c')}${gap(4, 'd')}</p>`);
  select(editor, 'd');
  editor.commands.toggleClozeSelection();
  editor.commands.groupSelectedClozes();
  expect(gapsOf(editor)).toBe('1:a 2:b 3:c 2:d');
  expect(editor.getHTML()).not.toContain('data-selected="true"');
  expect(editor.commands.groupSelectedClozes()).toBe(false);

  editor.commands.undo();
  expect(gapsOf(editor)).toBe('1:a 2:b 3:c 4:d');
});

test('what is typed after an empty gap was made stands in the gap', () => {
  open('<p>Anspruch aus</p>');
  editor.commands.focus('end');
  editor.commands.setClozeDelete({ index: 1 });
  const { from, to } = editor.state.selection;
  editor.view.dispatch(editor.state.tr.insertText('§ 433', from, to));
  editor.view.dispatch(editor.state.tr.insertText(' II'));
  expect(gapsOf(editor)).toBe('1:§ 433 II');
  expect(stripHtml(editor.getHTML())).toBe('Anspruch aus § 433 II ');
});

test('a gap that is partly bold stays one, and a blank after it comes back outside of it', () => {
  open(`<p>${gap(1, 'Ver<strong>trag</strong>')}</p>`);
  editor.commands.focus('end');
  const end = editor.state.selection.to;
  editor.commands.deleteRange({ from: end - 1, to: end });
  expect(editor.getHTML()).toBe(
    '<p><span data-cloze-id="1" data-selected="false" class="group cloze-container">Ver<strong>trag</strong></span> </p>',
  );
  editor.commands.selectAll();
  editor.commands.setClozeDelete({ index: 2 });
  expect(gapsOf(editor)).toBe('1:Vertrag ');
});
