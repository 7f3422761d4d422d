/*
 * Parses markup by matching patterns at the start of what remains: `blocks` takes the first entry
 * of `BLOCKS` that fits, builds a node and cuts the match off. Quotes, list items and table cells
 * go through `blocks` again, while `inline` splits headings and paragraphs into marked pieces.
 * Numbering and `links` are shared within one `richText` call; a callout starts its own.
 */
import type { CaisyRichTextMark, CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import type { GameMarkup } from './gameMarkup';

export type RichText = {
  json: CaisyRichTextNode;
  /** The entries that the text shows between its blocks. */
  links: readonly LinkedEntry[];
};

/**
 * A callout carries a complete `RichText`, so entries shown inside it are in its own `text.links`,
 * not in the outer list.
 */
export type LinkedEntry =
  | { type: 'Asset'; id: string }
  | { type: 'Callout'; id: string; calloutType: string; text: RichText }
  | ({ type: 'Game' } & GameMarkup);

type Attributes = CaisyRichTextNode['attrs'];

/**
 * Turns a text as editors type it, in the manner of Markdown, into the CMS's document:
 *
 *     # Überschrift                   **fett** *kursiv* ~~gestrichen~~ `Code` [Verweis](https://…)
 *     - Liste                         > Zitat
 *     1. Aufzählung                   | Tabelle || über zwei Spalten |
 *     -> zentriert <-                 ![Id eines Bildes]
 *     ::: definition                  @[Titel](https://eingebettete-seite)
 *     Ein Kasten                      ::: spiel Frage
 *     :::                             Ein Spiel, siehe `gameMarkup.ts`
 *                                     :::
 *
 * Blocks get ids that begin with the text's name: pages that show several texts find blocks by them.
 */
export function richText(name: string, markup: string): RichText {
  const links: LinkedEntry[] = [];
  let blockCount = 0;

  function block(type: string, content: CaisyRichTextNode[], attrs?: Attributes): CaisyRichTextNode {
    // Arguments are evaluated first, so children are numbered before their parent: in `- a` the
    // paragraph gets 1, the item 2 and the list 3. Inserting a block shifts the numbers after it.
    return { type, attrs: { id: `${name}-${++blockCount}`, ...attrs }, content };
  }

  // Stores the entry and leaves a node in its place; `documentId` is what joins the two.
  function link(entry: LinkedEntry) {
    links.push(entry);
    return block('documentLink', [], { documentId: entry.id });
  }

  // The first match wins, and the paragraph pattern fits any line with text, so it must stay last.
  // A paragraph runs on until a blank line or a list marker, so a heading, quote or table after it
  // needs a blank line. Lists keep a blank line only if an indented line follows.
  const BLOCKS: [looks: RegExp, build: (...found: string[]) => CaisyRichTextNode][] = [
    [
      /^(#{1,6})(?: (.+))?\n/,
      (_, level = '', text = '') => block('heading', inline(text), { level: level.length }),
    ],
    [/^---\n/, () => ({ type: 'horizontalRule' })],
    [/^```\n(.+?)\n```\n/s, (_, text) => block('codeBlock', [{ type: 'text', text }])],
    [
      /^::: (\w+)\n(.+?)\n:::\n/s,
      (_, calloutType = '', text = '') => {
        // Counts links of every type before this one is added: after one image, the first callout
        // ends in `-kasten-2`.
        const id = `${name}-kasten-${links.length + 1}`;
        // The pattern stops at the first line that is just `:::`, so boxes and games cannot be
        // nested in a callout.
        return link({ type: 'Callout', id, calloutType, text: richText(id, text) });
      },
    ],
    [
      /^::: spiel ([^\n]+)\n(.+?)\n:::\n/s,
      (_, question = '', body = '') =>
        link({ type: 'Game', id: uuidFromKey(`game:${name}:${question}`), question, body }),
    ],
    [/^!\[(.+)\]\n/, (_, id = '') => link({ type: 'Asset', id })],
    [/^@\[(.+)\]\((.+)\)\n/, (_, title, src) => block('iframe', [], { title, src, allowfullscreen: true })],
    [/^(?:>.*\n)+/, (all = '') => block('blockquote', blocks(all.replaceAll(/^> ?/gm, '')))],
    [/^(?:\|.*\n)+/, (all = '') => block('table', all.trim().split('\n').map(row))],
    [/^-> (.+) <-\n/, (_, text = '') => block('paragraph', inline(text), { textAlign: 'center' })],
    [/^(?:- .*\n(?: {2}.*\n|\n(?= {2}))*)+/, (all = '') => block('bulletList', items(all, '- '))],
    [/^(?:\d\. .*\n(?: {3}.*\n|\n(?= {3}))*)+/, (all = '') => block('orderedList', items(all, '1. '))],
    [/^.+\n(?:(?!- |\d\. ).+\n)*/, (all = '') => block('paragraph', inline(all.trim()))],
  ];

  function blocks(text: string) {
    const nodes: CaisyRichTextNode[] = [];
    // The patterns expect each line to end in a newline, the last one included.
    let rest = `${text.trim()}\n`;
    while (rest.trim()) {
      // The paragraph pattern guarantees a match, because blank lines at the start have been
      // removed.
      const [looks, build] = BLOCKS.find(([pattern]) => pattern.test(rest))!;
      const found = looks.exec(rest)!;
      nodes.push(build(...found));
      rest = rest.slice(found[0].length).replace(/^\n+/, '');
    }
    return nodes;
  }

  // Only the length of `marker` matters: continuation lines are indented by 2 for bullets and 3
  // for numbers. Nested markers are indented, so the split skips them; once the indent is removed,
  // `blocks` sees them as lists.
  function items(text: string, marker: string) {
    const indent = new RegExp(`^ {${marker.length}}`, 'gm');
    return text
      .split(/^(?:- |\d\. )/m)
      .slice(1)
      .map((item) => block('listItem', blocks(item.replaceAll(indent, ''))));
  }

  function row(line: string, index: number): CaisyRichTextNode {
    const cells: CaisyRichTextNode[] = [];
    // The first and last characters are dropped as the outer bars, so a row has to end with its
    // bar.
    for (const text of line.slice(1, -1).split('|')) {
      const last = cells.at(-1);
      // Two bars with nothing between widen the cell before: `| beide ||` splits into ` beide `
      // and an empty string, giving `colspan` 2. A space between the bars makes an empty cell
      // instead.
      if (text === '' && last?.attrs) last.attrs.colspan = (last.attrs.colspan ?? 1) + 1;
      else {
        const content = text.trim() ? blocks(text) : [block('paragraph', [])];
        cells.push(block(index === 0 ? 'tableHeader' : 'tableCell', content));
      }
    }
    return { type: 'tableRow', content: cells };
  }

  return { json: { type: 'doc', content: blocks(markup) }, links };
}

/**
 * Bold is tried before italic, or `**` would be read as single stars. The lookahead moves the end
 * of `**fett *und kursiv***` to the last two stars, so the inner italic keeps its own. Without the
 * `g` flag `exec` keeps no position, which the recursion in `inline` needs.
 */
const INLINE = /\*\*(.+?)\*\*(?!\*)|\*(.+?)\*|~~(.+?)~~|`(.+?)`|\[(.+?)\]\((.+?)\)|\\\n/s;

/** Marks are listed from the inside out. */
function inline(text: string, marks: readonly CaisyRichTextMark[] = []): CaisyRichTextNode[] {
  const found = INLINE.exec(text);
  if (!found)
    return text
      ? [{ type: 'text', text: text.replaceAll('\n', ' '), ...(marks.length > 0 && { marks }) }]
      : [];

  const [all, bold, italic, strike, code, linked, href] = found;
  // At most one group is set per match; the others are undefined and add nothing. The new mark
  // goes in front of those around it, which keeps the order from inside to outside.
  const within = (inner: string | undefined, mark: CaisyRichTextMark) =>
    inner === undefined ? [] : inline(inner, [mark, ...marks]);
  return [
    ...inline(text.slice(0, found.index), marks),
    ...within(bold, { type: 'bold' }),
    ...within(italic, { type: 'italic' }),
    ...within(strike, { type: 'strike' }),
    ...within(code, { type: 'code' }),
    ...within(linked, { type: 'link', attrs: { href } }),
    ...(all === '\\\n' ? [{ type: 'hardBreak' }] : []),
    ...inline(text.slice(found.index + all.length), marks),
  ];
}
