/*
 * Tests the flashcard extensions in a real editor: covering text, inserting sections and reading
 * stored cards. The texts carry their selection as signs, which `open` takes out and turns into
 * positions before a command runs. Results are compared as HTML, so they also cover how the
 * document is written.
 */
import { Editor } from '@tiptap/core';
import { afterEach, describe, expect, test } from 'vitest';

import { BASE_RICHTEXT_EXTENSIONS, FLASHCARD_EDITOR_EXTENSIONS, isFlashcardCoverActive } from './extensions';

let editor: Editor;
afterEach(() => editor.destroy());

/** Opens a card's text. "[" and "]" stand for the ends of the selection, "|" for a caret. */
function open(html: string, extensions = FLASHCARD_EDITOR_EXTENSIONS) {
  editor = new Editor({ content: html, extensions });
  // Removes the sign it finds and returns where it stood, or -1. A text node's position plus the
  // index gives the place: in `<p>Tr|eu</p>` that is 1 + 2 = 3.
  const find = (mark: string) => {
    let found = -1;
    editor.state.doc.descendants((node, position) => {
      const index = node.text?.indexOf(mark) ?? -1;
      if (index !== -1) found = position + index;
    });
    if (found !== -1) editor.commands.deleteRange({ from: found, to: found + 1 });
    return found;
  };
  // The order matters: "[" must be gone before "]" is looked up, or the end would be one too far.
  // Removing "]" leaves the start valid, as it lies behind it.
  const [from, to, caret] = [find('['), find(']'), find('|')];
  // Without any sign both ends are -1, which `setTextSelection` clamps to the first place for
  // text.
  editor.commands.setTextSelection(caret === -1 ? { from, to } : caret);
}

const covered = (text: string) => `<span data-flashcard-cover="">${text}</span>`;
/**
 * The HTML of a section on one line, as the editor writes it; `content` has to be blocks, such as
 * a paragraph.
 */
const section = (title: string, content: string) =>
  `<div data-flashcard-section=""><div data-flashcard-section-title="">${title}</div><div data-flashcard-section-content="">${content}</div></div>`;

describe('covering text', () => {
  // A press covers the whole selection unless all that could be covered already is; then it
  // uncovers. Blanks at the edges and code do not count: `[ covered ]` is freed, and a cover
  // beside selected code goes as well. A caret acts on the entire cover around it, even across
  // formatting.
  test.each([
    [
      'the words without the blanks around them',
      '<p>Ein[  Anspruch aus § 823  ]folgt</p>',
      `<p>Ein  ${covered('Anspruch aus § 823')}  folgt</p>`,
    ],
    [
      'all of it, when a part was covered',
      `<p>[Treu ${covered('und')} Glauben]</p>`,
      `<p>${covered('Treu und Glauben')}</p>`,
    ],
    [
      'across formatting, as one piece',
      '<p>[Treu <strong>und</strong> Glauben]</p>',
      `<p>${covered('Treu <strong>und</strong> Glauben')}</p>`,
    ],
    ['across blocks', '<p>a[b</p><p>c]d</p>', `<p>a${covered('b')}</p><p>${covered('c')}d</p>`],
    [
      'what was covered is free again',
      `<p>[ ${covered('Treu <em>und</em>')} ]</p>`,
      '<p> Treu <em>und</em> </p>',
    ],
    ['code stays as it is', `<p>[${covered('a')}<code>b</code>]</p>`, '<p>a<code>b</code></p>'],
    [
      'the whole cover around a caret goes',
      `<p>${covered('Treu <em>u|nd</em> Glauben')}</p>`,
      '<p>Treu <em>und</em> Glauben</p>',
    ],
  ])('%s', (_rule, html, expected) => {
    open(html);
    // `can()` is a dry run. It must agree with the command that follows and leave the text alone,
    // or the expected HTML would no longer match.
    expect(editor.can().toggleFlashcardCover()).toBe(true);
    expect(editor.commands.toggleFlashcardCover()).toBe(true);
    expect(editor.getHTML()).toBe(expected);
  });

  test.each(['<p>Treu[  ]und</p>', '<p>Tr|eu</p>'])('there is nothing to cover in %s', (html) => {
    open(html);
    // Read after `open`, when the signs for the selection are already gone.
    const before = editor.getHTML();
    expect(editor.commands.toggleFlashcardCover()).toBe(false);
    expect(editor.getHTML()).toBe(before);
  });

  // A cover elsewhere in the paragraph does not count, just the selected word.
  test('the button shows what a press would take back', () => {
    open(`<p>${covered('Treu')} [und] Glauben</p>`);
    expect(isFlashcardCoverActive(editor.state)).toBe(false);
    editor.commands.toggleFlashcardCover();
    expect(isFlashcardCoverActive(editor.state)).toBe(true);
  });

  // The caret stands directly behind the cover, where a mark that extends itself would take in the
  // "!".
  test('what is typed behind a cover can be read', () => {
    open(`<p>${covered('Treu')}</p>`);
    editor.commands.focus('end');
    editor.view.dispatch(editor.state.tr.insertText('!'));
    expect(editor.getHTML()).toBe(`<p>${covered('Treu')}!</p>`);
  });
});

describe('adding a section', () => {
  const empty = section('', '<p></p>');

  // The caret's place in its block decides: an empty line is replaced, a start or end puts the
  // section before or after, and a middle splits the block, though a list stays whole. An empty
  // paragraph is added where the section would otherwise come last or touch another one, so that
  // there is a line for the caret between and below them.
  test.each([
    ['in the place of an empty line', '<p>a</p><p>|</p><p>b</p>', `<p>a</p>${empty}<p>b</p>`],
    ['before the block at whose start the caret stands', '<p>|a</p>', `${empty}<p>a</p>`],
    ['after the block at whose end the caret stands', '<p>a|</p><p>b</p>', `<p>a</p>${empty}<p>b</p>`],
    ['with a line to go on below the last one', '<p>a|</p>', `<p>a</p>${empty}<p></p>`],
    ['between the halves of a block', '<h2>a|b</h2>', `<h2>a</h2>${empty}<h2>b</h2>`],
    [
      'after the list that holds the caret',
      '<ul><li><p>a|b</p></li></ul><p>c</p>',
      `<ul><li><p>ab</p></li></ul>${empty}<p>c</p>`,
    ],
    [
      'never touching another one',
      `<p>a|</p>${section('', '<p>b</p>')}<p></p>`,
      `<p>a</p>${empty}<p></p>${section('', '<p>b</p>')}<p></p>`,
    ],
    [
      'nor the one above',
      `${section('', '<p>b</p>')}<p>|</p>`,
      `${section('', '<p>b</p>')}<p></p>${empty}<p></p>`,
    ],
  ])('%s', (_rule, html, expected) => {
    open(html);
    expect(editor.can().insertFlashcardSection()).toBe(true);
    expect(editor.commands.insertFlashcardSection()).toBe(true);
    expect(editor.getHTML()).toBe(expected);
    // Depth 1 is the block directly under the document, so this says that the caret has moved into
    // a section.
    expect(editor.state.selection.$from.node(1).type.name).toBe('flashcardSection');
  });

  // The caret is deep inside a list here, so the refusal has to look at all levels above it and
  // not just at the parent.
  test('is refused within a section', () => {
    open(section('Titel', '<ul><li><p>a|b</p></li></ul>'));
    expect(editor.can().insertFlashcardSection()).toBe(false);
    expect(editor.commands.insertFlashcardSection()).toBe(false);
  });
});

// Opening a card already brings it into the editor's form, without any command. A section within
// another moves out behind it, a title in the wrong place is dropped while the content stays, and
// a picture in a paragraph splits it. Pictures with `data:` or `blob:` addresses are left out,
// even with blanks or capitals in the scheme.
describe('reading a stored card', () => {
  test.each([
    [
      'blanks in a title',
      section('  Prüfungsschema \n  Mord ', '<p>a</p>'),
      section('Prüfungsschema Mord', '<p>a</p>'),
    ],
    ['a section without content', '<div data-flashcard-section=""></div>', section('', '<p></p>')],
    [
      'a title that belongs to something else',
      '<div data-flashcard-section=""><b><div data-flashcard-section-title="">x</div></b><div data-flashcard-section-content=""><p>a</p></div></div>',
      section('', '<p>a</p>'),
    ],
    [
      'a section within another',
      section('A', `<p>a</p>${section('B', '<p>b</p>')}`),
      section('A', '<p>a</p>') + section('B', '<p>b</p>'),
    ],
    [
      'colours in any form',
      '<p><span style="color: rgb(255, 0, 0)">a</span></p>',
      '<p><span style="color: #ff0000">a</span></p>',
    ],
    ['a colour that shines through', '<p><span style="color: rgba(255, 0, 0, 0.5)">a</span></p>', '<p>a</p>'],
    [
      'pictures',
      '<p>a<img src="https://veltrana.de/a.png">b</p>',
      '<p>a</p><img src="https://veltrana.de/a.png"><p>b</p>',
    ],
    ['pictures within the text', '<img src=" DATA:image/png;base64,AAAA"><p>a</p>', '<p>a</p>'],
    ['pictures that end with the page', '<img src="blob:https://veltrana.de/1"><p>a</p>', '<p>a</p>'],
  ])('%s', (_what, html, expected) => {
    open(html);
    expect(editor.getHTML()).toBe(expected);
  });

  // The base set does not know these elements, so their text has to survive as paragraphs, the
  // title included.
  test('elsewhere, sections and covers are plain text', () => {
    open(section('Titel', `<p>${covered('a')}</p>`), BASE_RICHTEXT_EXTENSIONS);
    expect(editor.getHTML()).toBe('<p>Titel</p><p>a</p>');
  });
});
