/*
 * Turns any HTML into the HTML of the editor's documents, in up to three attempts. A text that
 * passes validation is parsed into a ProseMirror document and written out again, so the output is
 * built from the schema's nodes, marks and attributes instead of copied from the input. A text
 * that fails is normalized and has to pass the same validation before it is rebuilt. If that fails
 * too, or something throws on the way, its escaped text is returned.
 */
import { Schema, type SchemaSpec } from '@tiptap/pm/model';

import { readHtml, writeHtml } from './html';
import { MAX_TAGS } from './richtext-tags';
import { normalizeRichtextHtml, richtextToEscapedText, validateRichtextHtml } from './richtext-validator';
import {
  highlightColor,
  type HtmlAttribute,
  link,
  orderedListStart,
  readSafeTextColor,
  textAlign,
  textColor,
  textStyleRule,
} from './schema';

/**
 * Names the attempt that produced the result.
 */
export type RichtextSanitizePath = 'strict' | 'normalized' | 'plain-text';

/** HTML that holds nothing but what the editor writes, whatever `html` contains. */
export function sanitizeRichtextHtml(html: string): { html: string; path: RichtextSanitizePath } {
  // Covers rebuilding as well as checking, so an error while parsing also ends in plain text. The
  // plain text itself is made outside, and an error there would reach the caller.
  try {
    if (validateRichtextHtml(html) === null) return { html: rebuild(html), path: 'strict' };

    // The repaired text gets no credit: it must pass the same validation as the original, or it is
    // not parsed at all.
    const normalized = normalizeRichtextHtml(html);
    if (normalized !== null && validateRichtextHtml(normalized) === null) {
      return { html: rebuild(normalized), path: 'normalized' };
    }
  } catch {
    // The text alone is always safe, and better than a hole in the thread.
  }
  return { html: richtextToEscapedText(html), path: 'plain-text' };
}

/**
 * The schema decides what survives. An `a` without a usable address matches no rule, for example,
 * and leaves just its text.
 */
function rebuild(html: string) {
  // Without options it drops the blanks that no reader sees. Badly nested tags can become thirty times as many elements.
  return writeHtml(readHtml(html, schema, {}, 2 * MAX_TAGS).content);
}

/**
 * Builds both directions from one table of attributes, so a value is read and written under the
 * same name.
 */
const element = (tag: string, attributes: Record<string, HtmlAttribute> = {}) => {
  const entries = Object.entries(attributes);
  return {
    attrs: Object.fromEntries(entries.map(([name, attribute]) => [name, { default: attribute.default }])),
    parseDOM: [
      {
        tag,
        // Returns an object in every case, so the tag matches whatever its attributes hold;
        // unusable values become what `parseHTML` falls back to.
        getAttrs: (found: HTMLElement) =>
          Object.fromEntries(entries.map(([name, attribute]) => [name, attribute.parseHTML(found)])),
      },
    ],
    // Later attributes overwrite earlier ones with the same key, so two that both write `style`
    // could not be combined here. The 0 marks where the content goes.
    toDOM: ({ attrs }: { attrs: Record<string, unknown> }) =>
      [tag, Object.assign({}, ...entries.map(([, attribute]) => attribute.renderHTML(attrs))), 0] as const,
  };
};

/**
 * The editor's documents once more, as a bare schema: a page that only shows what others wrote loads no
 * editor. The marks stand in the editor's order, or the same text would come out nested differently.
 */
export const SANITIZED_RICHTEXT_EXTENSIONS = {
  nodes: {
    doc: { content: 'block+' },
    paragraph: { ...element('p', { textAlign }), content: 'inline*', group: 'block' },
    blockquote: { ...element('blockquote'), content: 'block+', group: 'block' },
    bulletList: { ...element('ul'), content: 'listItem+', group: 'block' },
    codeBlock: {
      content: 'text*',
      group: 'block',
      marks: '',
      code: true,
      parseDOM: [{ tag: 'pre', preserveWhitespace: 'full' }],
      // The text goes into the inner `code`. Read back, that tag adds no mark, since `marks` is
      // empty for this node.
      toDOM: () => ['pre', ['code', 0]],
    },
    hardBreak: { inline: true, group: 'inline', parseDOM: [{ tag: 'br' }], toDOM: () => ['br'] },
    heading: {
      content: 'inline*',
      group: 'block',
      attrs: { level: { default: 1 }, textAlign: { default: textAlign.default } },
      parseDOM: [1, 2, 3, 4, 5, 6].map((level) => ({
        tag: `h${level}`,
        // The level comes from the tag that matched, not from an attribute.
        getAttrs: (heading) => ({ level, textAlign: textAlign.parseHTML(heading) }),
      })),
      // For left alignment the middle object is empty, and the heading is written without a style.
      toDOM: ({ attrs }) => [`h${attrs.level}`, textAlign.renderHTML(attrs), 0],
    },
    horizontalRule: { group: 'block', parseDOM: [{ tag: 'hr' }], toDOM: () => ['hr'] },
    listItem: { ...element('li'), content: 'paragraph block*' },
    orderedList: { ...element('ol', { start: orderedListStart }), content: 'listItem+', group: 'block' },
    text: { group: 'inline' },
  },
  marks: {
    link,
    highlight: element('mark', { color: highlightColor }),
    textStyle: { ...element('span', { color: textColor }), parseDOM: [textStyleRule(readSafeTextColor)] },
    bold: {
      parseDOM: [
        { tag: 'strong' },
        { tag: 'b', getAttrs: ({ style }) => style.fontWeight !== 'normal' && null },
        { style: 'font-weight', getAttrs: (weight) => /^(?:bold(?:er)?|[5-9]\d{2,})$/.test(weight) && null },
      ],
      // However bold was recognised, it is written as `strong`. A weight of 600 counts as bold,
      // 400 does not, and a `b` styled as normal is left out.
      toDOM: () => ['strong', 0],
    },
    code: { ...element('code'), excludes: '_', code: true },
    italic: {
      parseDOM: [
        { tag: 'em' },
        { tag: 'i', getAttrs: ({ style }) => style.fontStyle !== 'normal' && null },
        { style: 'font-style=italic' },
      ],
      toDOM: () => ['em', 0],
    },
    strike: {
      parseDOM: [{ tag: 's' }, { tag: 'del' }, { tag: 'strike' }, lineRule('line-through')],
      // Three tags and a text decoration are read, but only `s` is written.
      toDOM: () => ['s', 0],
    },
    underline: { parseDOM: [{ tag: 'u' }, lineRule('underline')], toDOM: () => ['u', 0] },
  },
} satisfies SchemaSpec;

/**
 * One declaration can carry several lines: "underline line-through" has to give both marks, so
 * neither rule may consume it.
 */
function lineRule(line: string) {
  return {
    style: 'text-decoration',
    consuming: false,
    // Null accepts the match without attributes, false refuses it.
    getAttrs: (value: string) => value.includes(line) && null,
  };
}

/**
 * Built once when the module loads and shared by all calls; an invalid spec would already fail on
 * import.
 */
const schema = new Schema(SANITIZED_RICHTEXT_EXTENSIONS);
