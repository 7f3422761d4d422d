/*
 * Runs a real editor with the full set of extensions and compares the HTML it gives back after
 * pasting, typing and commands. A test opens its text first, which puts an editor into the shared
 * variable, and then acts on it at the caret. The editor is destroyed after each test.
 */
import { Editor } from '@tiptap/core';
import { afterEach, describe, expect, test } from 'vitest';

import { buildRichtextEditorExtensions } from './editor-extensions';

let editor: Editor;
afterEach(() => editor.destroy());

/** Opens a text with the caret at its end. */
function open(html = '') {
  editor = new Editor({
    content: html,
    extensions: buildRichtextEditorExtensions(''),
  });
  // The document's size lies behind the end of the last block; `setTextSelection` clamps it to the
  // last place that can hold text.
  editor.commands.setTextSelection(editor.state.doc.content.size);
}

/**
 * Inserts through a transaction, at the selection. The view's handlers for text input are not
 * called, so what reacts here are plugins that watch transactions.
 */
const type = (text: string) => editor.view.dispatch(editor.state.tr.insertText(text));

describe('pasted lists of Word', () => {
  // Builds a list point as Word puts it on the clipboard: a plain paragraph whose level stands in
  // `mso-list`, here after a line break within the style, and whose sign is ordinary text in a
  // span marked "Ignore".
  const point = (level: number, sign: string, text: string) =>
    `<p style="text-indent:-18pt;mso-list:l0\nlevel${level} lfo1"><span style="mso-list:Ignore">${sign}<span>&nbsp; </span></span>${text}</p>`;

  // Nesting is relative: points of level 2 with none of level 1 above them form an outer list. The
  // sign "3)" after a text gives `start="3"`. Signs such as "II." and "a)" stay as text in
  // paragraphs, while the "1." between them still becomes a list.
  test.each([
    [
      'bullets of every font',
      point(1, '·', 'a') + point(1, '§', 'b') + point(1, 'o', 'c'),
      '<ul><li><p>a</p></li><li><p>b</p></li><li><p>c</p></li></ul>',
    ],
    [
      'lists within lists',
      point(1, '1.', 'a') + point(2, '-', 'b') + point(1, '2.', 'c'),
      '<ol><li><p>a</p><ul><li><p>b</p></li></ul></li><li><p>c</p></li></ol>',
    ],
    [
      'a count that goes on after a text',
      `${point(2, '1)', 'a')}${point(2, '2)', 'b')}<p>Text</p>${point(2, '3)', 'c')}`,
      '<ol><li><p>a</p></li><li><p>b</p></li></ol><p>Text</p><ol start="3"><li><p>c</p></li></ol>',
    ],
    [
      'an outline in letters, which keeps its signs',
      point(1, 'II.', 'a') + point(2, '1.', 'b') + point(3, 'a)', 'c'),
      '<p>II.&nbsp; a</p><ol><li><p>b</p></li></ol><p>a)&nbsp; c</p>',
    ],
  ])('%s', (_what, html, expected) => {
    open();
    editor.view.pasteHTML(html);
    expect(editor.getHTML()).toBe(expected);
  });
});

// Whether a colour survives depends on where it comes from: the near-black of a web page goes and
// its red stays, but black stays when `data-pm-slice` shows that the HTML was copied from a
// ProseMirror editor.
test.each([
  [
    'the ink and the headings of another page are no formatting',
    '<h2 style="font-size: 24px; font-weight: 700">A. Frist</h2><p><span style="color: rgb(27, 26, 24); text-decoration-color: initial">Sie </span><span style="color: transparent">(die Frist) </span><span style="color: rgb(240, 62, 62)">endet</span></p>',
    '<h2>A. Frist</h2><p>Sie (die Frist) <span style="color: rgb(240, 62, 62)">endet</span></p>',
  ],
  [
    'black that somebody chose in an editor stays',
    '<p data-pm-slice="1 1 []"><span style="color: #000000">Sie endet</span></p>',
    '<p><span style="color: #000000">Sie endet</span></p>',
  ],
  [
    'the points and sentences of a statute keep their numbers',
    '<div>(2) <sup>1</sup>Entbehrlich, wenn<dl><dt>1.</dt> <dd style="margin: 0"><div>er verweigert,</div></dd><dt>2.</dt><dd>er säumt.</dd></dl></div>',
    '<p>(2) ¹Entbehrlich, wenn</p><p>1. er verweigert,</p><p>2. er säumt.</p>',
  ],
  [
    'a file of plain text keeps its lines and is no code',
    '<pre style="color: rgb(0, 0, 0)">Rohrbruch:\n  1. Werklohn\n\n2. GoA</pre>',
    '<p>Rohrbruch:<br>  1. Werklohn<br><br>2. GoA</p>',
  ],
  [
    'the footnotes of a document lead nowhere once they are copied out of it',
    '<p>Kauf.<a name="_ftnref1"\nhref="#_ftn1" title="">[1]</a></p><p><a href=\'#_ftnref1\'>[1]</a> <a href="https://dejure.org/#a">Rn. 5</a></p>',
    '<p>Kauf.[1]</p><p>[1] <a target="_blank" rel="noopener noreferrer nofollow" href="https://dejure.org/#a">Rn. 5</a></p>',
  ],
  [
    'a word is whole, wherever its page may break it',
    '<p>Wein\u00ADversteigerung</p>',
    '<p>Weinversteigerung</p>',
  ],
])('pasted, %s', (_what, html, expected) => {
  open();
  editor.view.pasteHTML(html);
  expect(editor.getHTML()).toBe(expected);
});

// The history joins edits that follow closely upon each other, so without a step of its own the
// paste would take "Der Käufer " with it when undone.
test('a paste is taken back without what was typed just before', () => {
  open();
  type('Der Käufer ');
  editor.view.pasteText('kann');
  editor.commands.undo();
  expect(editor.getHTML()).toBe('<p>Der Käufer </p>');
});

test('signs for formatting are read in pasted texts, but not thousands of them', () => {
  open();
  editor.view.pasteText('Der **Käufer** kann');
  expect(editor.getHTML()).toBe('<p>Der <strong>Käufer</strong> kann</p>');
  editor.view.pasteText(' **a** '.repeat(20_000));
  // The one match is "Käufer" from the first paste; the 20,000 pairs of signs in the second stay
  // plain text.
  expect(editor.getHTML().match(/<strong>/g)).toHaveLength(1);
});

test.each([
  ['a point with its list', '<ol><li><p>a</p></li><li><p>b</p></li></ol>'],
  ['a paragraph', '<p>a</p>'],
])('quotes %s, and takes it out again', (_what, html) => {
  open(html);
  // The first round works from the caret that `open` set, the second from a selection of
  // everything. The first has to restore the text exactly, as the second starts from it.
  for (const selectMore of [() => true, () => editor.commands.selectAll()]) {
    selectMore();
    editor.commands.toggleBlockquote();
    expect(editor.getHTML()).toBe(`<blockquote>${html}</blockquote>`);
    editor.commands.toggleBlockquote();
    expect(editor.getHTML()).toBe(html);
  }
});

describe('typed addresses become links', () => {
  // Gives pairs of address and text. The pattern needs `href` to be the last attribute of the tag.
  const linksOf = (html: string) =>
    [...html.matchAll(/href="([^"]*)">([^<]*)/g)].map(([, href, text]) => [href, text]);

  // The blank at the end completes the address. Punctuation before it stays outside the link, yet
  // the bracket that closes "Besitz_(Recht)" belongs to it. Where the third value is undefined,
  // the text equals the address.
  test.each([
    ['dejure.org ', 'https://dejure.org', 'dejure.org'],
    ['https://dejure.org/gesetze/BGB/433.html. ', 'https://dejure.org/gesetze/BGB/433.html', undefined],
    ['(vgl. www.bgh.de), ', 'https://www.bgh.de', 'www.bgh.de'],
    [
      'https://de.wikipedia.org/wiki/Besitz_(Recht), ',
      'https://de.wikipedia.org/wiki/Besitz_(Recht)',
      undefined,
    ],
    ['lena@beispiel.de. ', 'mailto:lena@beispiel.de', 'lena@beispiel.de'],
  ])('%s', (text, href, linked = href) => {
    open();
    // One transaction for each character, as when somebody types; links are looked for as the text
    // grows.
    for (const character of text) type(character);
    expect(linksOf(editor.getHTML())).toEqual([[href, linked]]);
  });

  test('also before a new line', () => {
    open('<ul><li><p></p></li></ul>');
    // Position 3 is inside the empty paragraph: list, item and paragraph open at 0, 1 and 2.
    editor.commands.setTextSelection(3);
    for (const character of 'Siehe dejure.org.') type(character);
    // Splitting the item ends the address here in place of a blank, and the full stop is still
    // left out.
    editor.commands.splitListItem('listItem');
    expect(linksOf(editor.getHTML())).toEqual([['https://dejure.org', 'dejure.org']]);
  });

  // Missing blanks and abbreviations can look like addresses, as "in", "es" and "im" are also
  // endings of domains.
  test.each(['z.B.in ', 'Der Satz.Es ', 'vgl.im, ', '§ 433 Abs.1, ', 'Merke:siehe, ', 'i.V.m. '])(
    'but not %s',
    (text) => {
      open();
      for (const character of text) type(character);
      expect(linksOf(editor.getHTML())).toEqual([]);
    },
  );
});

// Covers both edges: the caret is first behind the link, then at position 1 before it.
test('what is typed beside a link is no part of it', () => {
  open('<p><a href="https://dejure.org">§ 433</a></p>');
  type(', § 434');
  editor.commands.setTextSelection(1);
  type('Nach ');
  expect(editor.getText()).toBe('Nach § 433, § 434');
  expect(editor.getHTML()).toContain('>§ 433</a>');
});

test('without a colour, text is written without a shell', () => {
  open('<p><span style="color: #F03E3E">rot</span></p>');
  // Acts on the caret, not on the red word, which keeps its colour; what is typed next must come
  // out bare rather than in an empty `span`.
  editor.commands.unsetColor();
  type(' schwarz');
  expect(editor.getHTML()).toBe('<p><span style="color: #F03E3E">rot</span> schwarz</p>');
});
