/*
 * Renders small rich-text trees to static HTML and compares the result with exact markup. Two
 * builders make the nodes, and one helper sends them through the real renderer with optional
 * overwrites, so the tree walk, the default elements, the marks and the attribute helpers are
 * checked together. Where a message is expected, a console spy takes it, which also shows in which
 * order the walk met the nodes.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test, vi } from 'vitest';

import type { CaisyRichTextNode, RichTextOverwrites } from './document';
import { RichTextRenderer } from './RichTextRenderer';

/**
 * Without marks the list is empty, not absent, and the text comes out bare. The marks get no
 * attributes here, so the link case writes its node by hand.
 */
const text = (value: string, ...marks: string[]): CaisyRichTextNode => ({
  type: 'text',
  text: value,
  marks: marks.map((type) => ({ type })),
});
const node = (
  type: string,
  attrs: CaisyRichTextNode['attrs'],
  ...content: CaisyRichTextNode[]
): CaisyRichTextNode => ({ type, attrs, content });

function html(document: CaisyRichTextNode, overwrites?: RichTextOverwrites) {
  return renderToStaticMarkup(<RichTextRenderer node={document} overwrites={overwrites} />);
}

// Each row holds a title, a document and its markup. Limits sit among them: level 7 has no
// element, so the heading goes together with its text; a colspan of 0 leaves no attribute; the
// first mark becomes the innermost element.
test.each<[string, CaisyRichTextNode, string]>([
  ['a document without content', { type: 'doc' }, ''],
  [
    'a heading by its level',
    node('heading', { id: 'b1', level: 3 }, text('Anspruch')),
    '<h3 id="b1">Anspruch</h3>',
  ],
  ['no heading of level 7, nor its text', node('heading', { level: 7 }, text('Anspruch')), ''],
  ['marks from the inside out', text('§ 1', 'italic', 'bold'), '<strong><em>§ 1</em></strong>'],
  [
    'a link with its target',
    {
      type: 'text',
      text: 'BGB',
      marks: [{ type: 'code' }, { type: 'link', attrs: { href: '/bgb', target: '_blank' } }],
    },
    '<a href="/bgb" target="_blank"><code>BGB</code></a>',
  ],
  ['no style for an empty alignment', node('paragraph', { textAlign: '' as 'left' }, text('A')), '<p>A</p>'],
  [
    'an alignment as style',
    node('paragraph', { textAlign: 'center' }, text('A'), { type: 'hardBreak' }, text('B')),
    '<p style="text-align:center">A<br/>B</p>',
  ],
  ['code without an element of its own', node('codeBlock', {}, text('A')), '<pre>A</pre>'],
  [
    'a table around one body, which takes the alignment',
    node(
      'table',
      { id: 't', textAlign: 'right' },
      node('tableRow', {}, node('tableHeader', { colspan: 2 }, text('A'))),
      node('tableRow', {}, node('tableCell', { colspan: 0, rowspan: 2 }, text('B'))),
      node('tableRow', {}, node('tableCell', { colspan: 2 }, text('C'))),
    ),
    '<table id="t"><tbody style="text-align:right"><tr><th colSpan="2">A</th></tr><tr><td rowSpan="2">B</td></tr>' +
      '<tr><td colSpan="2">C</td></tr></tbody></table>',
  ],
  [
    'an embedded page',
    node('iframe', {
      id: 'v',
      src: 'https://example.org/',
      title: 'Video',
      width: 560,
      allowfullscreen: true,
    }),
    '<iframe id="v" src="https://example.org/" title="Video" width="560" allowFullScreen=""></iframe>',
  ],
])('renders %s', (_what, document, expected) => {
  expect(html(document)).toBe(expected);
});

test('nothing to show without a document', () => {
  expect(renderToStaticMarkup(<RichTextRenderer node={null} />)).toBe('');
});

test('leaves out what has no renderer, and says so', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  // Two ways to have no renderer: poem has no default, and documentLink loses its default to the
  // undefined overwrite below.
  const document = node(
    'doc',
    {},
    node('documentLink', { documentId: 'a' }, text('inside')),
    node('poem', {}, text('Reim')),
    node('paragraph', {}, text('bleibt')),
  );

  // Both nodes are dropped with their whole content, and the paragraph after them still renders.
  expect(html(document, { documentLink: undefined })).toBe('<p>bleibt</p>');
  expect(log.mock.calls).toEqual([
    ['renderNode -> missing node type:', 'documentLink'],
    ['renderNode -> missing node type:', 'poem'],
  ]);
});

test('shows linked entries by their id, and text without marks it does not know', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();

  expect(html(node('documentLink', { documentId: 'a-1' }))).toBe('a-1');
  // The unknown mark is the inner one: it hands its content on unchanged, and bold then wraps
  // that.
  expect(html(text('Text', 'sparkle', 'bold'))).toBe('<strong>Text</strong>');
  expect(warn.mock.calls).toEqual([
    ['documentLink should be implemented with an overwrite in the richtext'],
    ['unknown mark type: sparkle'],
  ]);
});

test('tells an overwrite which node it renders, where it stands and what is in it', () => {
  const document = node(
    'doc',
    {},
    node('paragraph', { id: 'p0' }, text('eins')),
    node('blockquote', {}, node('paragraph', { id: 'p1' }, text('zwei', 'bold'))),
  );

  // Only the paragraph is replaced. The blockquote keeps its default element and still counts as a
  // step in the path.
  const shown = html(document, {
    paragraph: ({ node: { attrs }, path, children }) => (
      <div title={`${attrs?.id} at ${path}`}>{children}</div>
    ),
  });

  // The root adds nothing to a path, so its first block stands at 0, and the first child of its
  // second block at 1-0.
  expect(shown).toBe(
    '<div title="p0 at 0">eins</div><blockquote><div title="p1 at 1-0"><strong>zwei</strong></div></blockquote>',
  );
});
