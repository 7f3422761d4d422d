import {
  AMPERSAND,
  createTagScan,
  isCharacterReference,
  isListTag,
  isTagSpace,
  isVoidTag,
  LESS_THAN,
  MAX_HTML_LENGTH,
  MAX_OPEN_ELEMENTS,
  MAX_OPEN_LISTS,
  MAX_TAGS,
  readName,
  readTagStrict,
  RICHTEXT_ALLOWED_TAGS,
} from './richtext-tags';

export { isCharacterReference, readTagLenient, readTagStrict, RICHTEXT_ALLOWED_TAGS } from './richtext-tags';
export { normalizeRichtextHtml, richtextToEscapedText } from './richtext-repair';

export const RICHTEXT_VALIDATION_MESSAGES = {
  'too-long': 'Der Text ist zu lang.',
  'too-many-tags': 'Der Text enthält zu viele Formatierungen.',
  malformed: 'Der Text enthält ungültige Formatierungen.',
  'tag-not-allowed': 'Der Text enthält nicht unterstützte Formatierungen.',
  'too-deeply-nested': 'Die Formatierungen im Text sind zu tief verschachtelt.',
  'list-too-deep': 'Listen dürfen höchstens 10 Ebenen tief verschachtelt sein.',
};

export type RichtextValidationCode = keyof typeof RICHTEXT_VALIDATION_MESSAGES;

/** How long a user's rich text may be, counted in characters of its HTML. */
export const RICHTEXT_MAX_LENGTH = 50_000;

/**
 * The first thing that keeps a text from being plain, well-formed HTML of the allowed tags; null if nothing does.
 * One pass without a parser, so that a hostile text cannot make the page slow.
 */
export function validateRichtextHtml(html: string): RichtextValidationCode | null {
  if (html.length > MAX_HTML_LENGTH) return 'too-long';

  const scan = createTagScan();
  const open: string[] = [];
  let openLists = 0;
  let tags = 0;

  for (let start = html.indexOf('<'); start !== -1; start = html.indexOf('<', scan.end)) {
    if (++tags > MAX_TAGS) return 'too-many-tags';
    if (!readTagStrict(html, start, scan)) return 'malformed';

    const name = readName(html, scan);
    if (!RICHTEXT_ALLOWED_TAGS.has(name)) return 'tag-not-allowed';

    if (scan.isClose) {
      if (isVoidTag(name) || open.pop() !== name) return 'malformed';
      if (isListTag(name)) openLists--;
    } else if (!isVoidTag(name)) {
      if (scan.isSelfClosing) return 'malformed';
      if (open.length === MAX_OPEN_ELEMENTS) return 'too-deeply-nested';
      if (isListTag(name) && ++openLists > MAX_OPEN_LISTS) return 'list-too-deep';
      open.push(name);
    }
  }
  return open.length > 0 ? 'malformed' : null;
}

/** How many characters a reader sees; a run of blanks between them counts once. */
export function countRichtextLength(html: string) {
  let count = 0;
  let hasPendingSpace = false;

  for (let position = 0; position < html.length; position++) {
    const code = html.charCodeAt(position);
    if (code === LESS_THAN) {
      position = html.indexOf('>', position);
      if (position === -1) break;
    } else if (code === AMPERSAND && isCharacterReference(html, position)) {
      position = html.indexOf(';', position);
    } else if (isTagSpace(code)) {
      hasPendingSpace = count > 0;
    } else {
      count += hasPendingSpace ? 2 : 1;
      hasPendingSpace = false;
    }
  }
  return count;
}
