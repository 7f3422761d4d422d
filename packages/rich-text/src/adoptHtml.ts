/*
 * Turns foreign HTML into the editor's own in a single pass over the parser's events, appending to
 * one output string. Paragraphs, headings and marks are opened late, when there is text to put in
 * them, so empty ones leave no trace. `open` mirrors the nesting of the source, `marks` the
 * formatting in force, and `line` and `writtenMarks` what is still unclosed in the output.
 */
import { Parser } from 'htmlparser2';

import { normalizeCssColor } from './css-color.utils';
import { closingTag, escapeText, type HtmlAttributes, openingTag } from './markup';
import { isAllowedHref } from './schema';

type AdoptOptions = {
  /** Gives a picture its address here; without one it is left out. */
  findImage: (source: string, isInGap: boolean) => string | undefined;
};

/**
 * Writes another program's HTML as the card editor would: paragraphs, lists, headings, and text that is bold, coloured
 * or a gap. Nothing else gets through, whatever `html` holds. It needs no page, so the backend can use it as well.
 */
export function adoptHtml(html: string, { findImage }: AdoptOptions): string {
  let output = '';
  let line: string | null = null; // the paragraph or heading that text goes into
  // The first `writtenMarks` entries of `marks` are open in the output; the others wait for text.
  // It never exceeds `marks.length`.
  let writtenMarks = 0;
  const marks: Mark[] = [];
  // One entry per open source element, hidden ones included, since `onclosetag` pops one each
  // time.
  const open: { block?: string; heading?: string; isHidden?: boolean; hasMark?: boolean }[] = [];

  // Closes the marks in the output but leaves them in `marks`, so the next line opens them again:
  // `<b>Kauf<div>Miete</div></b>` gives two paragraphs, both bold.
  function endLine() {
    if (line === null) return;
    while (writtenMarks > 0) output += closingTag(marks[--writtenMarks]!.tag);
    output += closingTag(line);
    line = null;
  }

  // Takes markup that is already escaped, as `<br>` is passed in too.
  function write(text: string) {
    if (line === null) {
      line = open.findLast(({ heading }) => heading)?.heading ?? 'p';
      output += openingTag(line);
    }
    for (const { attributes, tag } of marks.slice(writtenMarks)) output += openingTag(tag, attributes);
    writtenMarks = marks.length;
    output += text;
  }

  // Looking at the innermost element is enough, because each entry takes over the state of the one
  // around it.
  const isHidden = () => open.at(-1)?.isHidden ?? false;

  new Parser({
    onopentag(tag, attributes) {
      if (open.length === MAX_OPEN_ELEMENTS) throw new RangeError('Too deeply nested');
      // Has to come before the push: until then `isHidden` speaks of the surrounding element,
      // afterwards of this one.
      const mark = isHidden() ? undefined : readMark(tag, attributes);
      if (mark) marks.push(mark);
      open.push({ hasMark: mark !== undefined, isHidden: isHidden() || HIDDEN_TAGS.has(tag) });
      if (mark || isHidden()) return;

      if (tag === 'img') {
        const isInGap = marks.some((around) => 'data-cloze-id' in around.attributes);
        const address = findImage(attributes.src ?? '', isInGap);
        // The line stays open, so text on both sides of a dropped picture remains one paragraph.
        if (address === undefined) return;
        endLine();
        output += openingTag('img', { src: address });
      } else if (tag === 'br') {
        if (line !== null) write('<br>');
      } else if (tag === 'td' || tag === 'th') {
        // Cells are no blocks here; a row becomes one line, "a b", and its first cell adds no
        // blank.
        if (line !== null) write(' ');
      } else if (tag === 'hr') {
        endLine();
        output += '<hr>';
      } else if (BLOCK_TAGS.has(tag)) {
        endLine();
        // A heading is just remembered for `write`, while a list or quote is written at once and
        // noted in `block` for its closing tag.
        const element = open.at(-1)!;
        if (/^h\d$/.test(tag)) element.heading = tag;
        else if (KEPT_BLOCKS.has(tag)) output += openingTag((element.block = tag));
      }
    },
    ontext(text) {
      if (isHidden()) return;
      const shown = text.replaceAll(/[\t\n\f\r ]+/g, ' '); // as browsers show it
      // Blanks between blocks open no paragraph, and a line never starts with one.
      if (line !== null || shown.trim()) write(escapeText(line === null ? shown.replace(/^ /, '') : shown));
    },
    onclosetag(tag) {
      const { block, hasMark } = open.at(-1)!;
      if (hasMark) {
        // If the counts differ, this mark has had no text since it was opened or since the last
        // line ended, so there is nothing to close.
        if (writtenMarks === marks.length) output += closingTag(marks[--writtenMarks]!.tag);
        marks.pop();
      } else if (BLOCK_TAGS.has(tag)) {
        endLine();
        if (block) output += closingTag(block);
      }
      open.pop();
    },
  }).end(html);
  endLine();
  return output;
}

const MAX_OPEN_ELEMENTS = 200;

type Mark = { tag: string; attributes: HtmlAttributes };

/**
 * Builds the attributes anew rather than passing on the source's. A link with a refused address
 * yields no mark, but its text stays.
 */
function readMark(tag: string, attributes: Record<string, string>): Mark | undefined {
  const plain = PLAIN_MARKS[tag];
  if (plain) return { tag: plain, attributes: {} };
  if (tag === 'a' && isAllowedHref(attributes.href)) {
    const { href } = attributes;
    return { tag, attributes: { target: '_blank', rel: 'noopener noreferrer nofollow', href } };
  }
  if (tag !== 'span' && tag !== 'font') return;
  const gap = attributes['data-cloze-id'];
  // A gap comes before a colour: a `span` with both keeps the gap alone.
  if (gap && /^\d{1,4}$/.test(gap)) return { tag: 'span', attributes: { 'data-cloze-id': gap } };
  // `color` must begin a declaration, so `background-color: red; color: blue` gives "blue".
  const written = /(?:^|;)\s*color\s*:([^;]+)/i.exec(attributes.style ?? '')?.[1];
  const color = normalizeCssColor(written ?? attributes.color);
  return color ? { tag: 'span', attributes: { style: `color: ${color}` } } : undefined;
}

/**
 * Without a prototype, a tag called `constructor` finds nothing instead of an inherited function.
 */
const PLAIN_MARKS: Partial<Record<string, string>> = Object.assign(Object.create(null), {
  b: 'strong',
  strong: 'strong',
  i: 'em',
  em: 'em',
  u: 'u',
  s: 's',
  del: 's',
  strike: 's',
  code: 'code',
});

const KEPT_BLOCKS: ReadonlySet<string> = new Set(['blockquote', 'li', 'ol', 'ul']);

const BLOCK_TAGS: ReadonlySet<string> = new Set([
  ...KEPT_BLOCKS,
  ...(
    'address article aside caption center dd details div dl dt fieldset figcaption figure footer form h1 h2 h3 h4 h5 ' +
    'h6 header main nav p pre section summary table tbody tfoot thead tr'
  ).split(' '),
]);

const HIDDEN_TAGS: ReadonlySet<string> = new Set(
  'head iframe math noscript object script select style svg template textarea title'.split(' '),
);
