import { type Handler, Parser } from 'htmlparser2';

import { closingTag, escapeText, openingTag } from './markup';

export { adoptHtml } from './adoptHtml';
// In a file of its own: pages that only shorten texts need no parser.
export { stripHtml } from './stripHtml';

/**
 * Reads and rewrites cloze texts. A gap is a `span` with its index in `data-cloze-id`; several with the same
 * index are hidden and shown together.
 */
export const clozeHtmlUtils = {
  cleanClozeSpans,
  filterClozeByIndex,
  findUniqueClozeIndices,
  getHasMinimuOneClozeDeletion,
  parseHtmlContent,
};

/** Takes off what only the editor needs. */
function cleanClozeSpans(html: string) {
  return rewriteHtml(html, (tag, attributes) => {
    if (!isCloze(tag, attributes)) return attributes;
    const { class: _class, 'data-selected': _selected, ...kept } = attributes;
    return kept;
  });
}

/** The text as one card hides it: the other gaps lose their element and show what they hid. */
function filterClozeByIndex(html: string, index: number) {
  return rewriteHtml(html, (tag, attributes) =>
    isCloze(tag, attributes) && attributes[CLOZE_ATTRIBUTE] !== String(index) ? null : attributes,
  );
}

function findUniqueClozeIndices(html: string) {
  return new Set(parseHtmlContent(html).map((gap) => gap.index));
}

function getHasMinimuOneClozeDeletion(html: string) {
  let hasCloze = false;
  parseHtml(html, {
    onopentag: (tag, attributes) => {
      hasCloze ||= isCloze(tag, attributes);
    },
  });
  return hasCloze;
}

/** One element of a gap, with what it hides. */
type ClozeSpan = { content: string; index: number };

/** In the order of the text. */
function parseHtmlContent(html: string) {
  const gaps: ClozeSpan[] = [];
  const open: { gap?: ClozeSpan; start: number }[] = [];
  let text = '';

  parseHtml(html, {
    onopentag(tag, attributes) {
      const index = isCloze(tag, attributes) ? Number.parseInt(attributes[CLOZE_ATTRIBUTE] ?? '', 10) : NaN;
      const gap = Number.isNaN(index) ? undefined : { content: '', index };
      if (gap) gaps.push(gap);
      open.push({ gap, start: text.length });
    },
    ontext(part) {
      text += part;
    },
    onclosetag() {
      const { gap, start } = open.pop() ?? {};
      if (gap) gap.content = text.slice(start);
    },
  });
  return gaps;
}

const CLOZE_ATTRIBUTE = 'data-cloze-id';

function isCloze(tag: string, attributes: Attributes) {
  return tag === 'span' && CLOZE_ATTRIBUTE in attributes;
}

/** Whether nothing can be seen: no text but blanks, and no picture. */
export function isEmptyHtml(html: string | null | undefined) {
  let isEmpty = true;
  parseHtml(html ?? '', {
    onopentag(tag, attributes) {
      if (tag === 'img' && attributes.src?.trim()) isEmpty = false;
    },
    ontext(text) {
      if (text.trim()) isEmpty = false;
    },
  });
  return isEmpty;
}

type Attributes = Record<string, string>;

/** Writes every element with the attributes that `change` gives it; null leaves only its content. */
function rewriteHtml(html: string, change: (tag: string, attributes: Attributes) => Attributes | null) {
  const closingTags: string[] = [];
  let output = '';

  parseHtml(html, {
    onopentag(tag, given) {
      const attributes = change(tag, given);
      if (attributes) output += openingTag(tag, attributes);
      closingTags.push(attributes ? closingTag(tag) : '');
    },
    ontext(text) {
      output += escapeText(text);
    },
    onclosetag() {
      output += closingTags.pop() ?? '';
    },
  });
  return output;
}

function parseHtml(html: string, handler: Partial<Handler>) {
  new Parser(handler).end(html);
}
