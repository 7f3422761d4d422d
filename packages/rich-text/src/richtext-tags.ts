/** What one tag consists of; a reader fills the same record again for every tag. */
export type RichtextTagScan = {
  /**
   * First character of the name, past "<" or "</". Together with the exclusive `nameEnd` it bounds
   * what `readName` cuts out.
   */
  nameStart: number;
  nameEnd: number;
  /** The attributes run from `nameEnd` to here. Read leniently, a tag has none. */
  attributesEnd: number;
  /** Just after the ">". */
  end: number;
  isClose: boolean;
  isSelfClosing: boolean;
  /** How many characters a failed read has looked at. */
  examined: number;
};

/**
 * One record serves a whole pass. Its values describe a tag only after a read that returned true;
 * a failed read leaves a mix of old and new fields, and `examined` is set by failures alone.
 */
export function createTagScan(): RichtextTagScan {
  return {
    nameStart: 0,
    nameEnd: 0,
    attributesEnd: 0,
    end: 0,
    isClose: false,
    isSelfClosing: false,
    examined: 0,
  };
}

/** Every tag that rich text may hold, with its number. */
export const RICHTEXT_ALLOWED_TAGS: ReadonlyMap<string, number> = new Map(
  'a b blockquote br code del em h1 h2 h3 h4 h5 h6 hr i li mark ol p pre s span strike strong u ul'
    .split(' ')
    .map((name, index) => [name, index]),
);

export const isVoidTag = (name: string) => name === 'br' || name === 'hr';
export const isListTag = (name: string) => name === 'ol' || name === 'ul';

/**
 * Compared with `html.length`, so it counts UTF-16 units, markup included.
 */
export const MAX_HTML_LENGTH = 400_000;
/**
 * Opening and closing tags count separately: 2500 times "<p></p>" is exactly 5000 and still
 * passes.
 */
export const MAX_TAGS = 5000;
export const MAX_OPEN_ELEMENTS = 30;
/**
 * Lists count towards `MAX_OPEN_ELEMENTS` as well, so this is a second, tighter limit.
 */
export const MAX_OPEN_LISTS = 10;

/**
 * Lower case lets "<P>" pair with "</p>" and match the keys of `RICHTEXT_ALLOWED_TAGS`.
 */
export function readName(html: string, { nameStart, nameEnd }: RichtextTagScan) {
  return html.slice(nameStart, nameEnd).toLowerCase();
}

// However long a hostile text is, no step looks further than these.
const MAX_TAG_LENGTH = 4096;
const MAX_TAG_NAME_LENGTH = 32;
const MAX_SPACES = 32;
const MAX_VALUE_LENGTH = 256;
const MAX_REFERENCE_NAME_LENGTH = 32;
/**
 * Holds for decimal and hexadecimal digits alike.
 */
const MAX_REFERENCE_DIGITS = 8;

/** Reads the tag whose "<" is at `start`, if it is written as an editor writes tags. */
export function readTagStrict(html: string, start: number, scan: RichtextTagScan) {
  return readTag(html, start, scan, scanAttributes);
}

/** Reads any tag that ends within reach, without its attributes. */
export function readTagLenient(html: string, start: number, scan: RichtextTagScan) {
  return readTag(html, start, scan, scanToTagEnd);
}

/**
 * Goes on from `scan.end`, just after the name. It returns true only when it has moved `scan.end`
 * past the ">".
 */
type Scanner = (html: string, limit: number, scan: RichtextTagScan) => boolean;

/** While a tag is being read, `scan.end` is the position that has been reached. */
function readTag(html: string, start: number, scan: RichtextTagScan, scanRest: Scanner) {
  // Counted from the "<", so a tag may have 4096 characters with both its brackets.
  const limit = Math.min(start + MAX_TAG_LENGTH, html.length);
  if (scanTagName(html, start, scan) && scanRest(html, limit, scan)) return true;

  // The character at `scan.end` was looked at too, hence the 1. For "< b" the read stops at the
  // blank right after the "<", which makes 2. At the end of the text the sum can reach one past
  // the last character.
  scan.examined = scan.end - start + 1;
  return false;
}

function scanTagName(html: string, start: number, scan: RichtextTagScan) {
  // Past the end of the text `charCodeAt` gives NaN, which equals no code and passes no range
  // check, so names need no limit of their own here.
  scan.isClose = html.charCodeAt(start + 1) === SLASH;
  scan.nameStart = start + (scan.isClose ? 2 : 1);
  scan.end = scan.nameStart;
  if (!isLetter(html.charCodeAt(scan.end))) return false;

  while (isTagNameCharacter(html.charCodeAt(scan.end))) {
    // Tested before moving on: a name of 32 characters passes, the 33rd name character fails it.
    if (scan.end === scan.nameStart + MAX_TAG_NAME_LENGTH) return false;
    scan.end++;
  }
  scan.nameEnd = scan.end;
  // Starts out as an empty range. The lenient scan leaves it so, while the strict one moves it
  // after the last attribute.
  scan.attributesEnd = scan.end;
  return true;
}

/**
 * Each round skips blanks and then either ends the tag at ">" or reads one attribute.
 */
function scanAttributes(html: string, limit: number, scan: RichtextTagScan): boolean {
  for (;;) {
    // Remembered before the blanks are skipped, so that `<p title="b" >` yields ` title="b"`
    // without the trailing blank.
    const attributesEnd = scan.end;
    if (!skipSpaces(html, limit, scan) || scan.end >= limit) return false;

    const hasSpace = scan.end > attributesEnd;
    // A slash in a closing tag is not stepped over, so "</p/>" finds no ">" here and is refused
    // below.
    scan.isSelfClosing = !scan.isClose && html.charCodeAt(scan.end) === SLASH;
    if (scan.isSelfClosing) scan.end++;

    if (scan.end < limit && html.charCodeAt(scan.end) === GREATER_THAN) {
      scan.attributesEnd = scan.isClose ? scan.nameEnd : attributesEnd;
      scan.end++;
      return true;
    }
    // After the "/" only ">" may follow, closing tags take no attributes, and an attribute needs a
    // blank before it: `class="a"id="b"` fails.
    if (scan.isClose || scan.isSelfClosing || !hasSpace || !scanAttribute(html, limit, scan)) return false;
  }
}

/**
 * Accepts a bare name such as `hidden`, or a name with a quoted value. Blanks may stand on both
 * sides of the "=".
 */
function scanAttribute(html: string, limit: number, scan: RichtextTagScan) {
  const nameStart = scan.end;
  if (!isAttributeNameStart(html.charCodeAt(scan.end))) return false;
  while (scan.end < limit && isAttributeNameCharacter(html.charCodeAt(scan.end))) scan.end++;

  const nameEnd = scan.end;
  if (!skipSpaces(html, limit, scan)) return false;
  if (scan.end >= limit || html.charCodeAt(scan.end) !== EQUALS) {
    // Gives the skipped blanks back, because `scanAttributes` needs them to separate the next
    // attribute and to place `attributesEnd` before them.
    scan.end = nameEnd;
    return true;
  }

  scan.end++;
  if (!skipSpaces(html, limit, scan)) return false;
  // An address may be longer than other values; for `href` only the limit of the whole tag takes
  // effect.
  const isHref = nameEnd - nameStart === 4 && html.slice(nameStart, nameEnd).toLowerCase() === 'href';
  return scanQuotedValue(html, limit, scan, isHref ? MAX_TAG_LENGTH : MAX_VALUE_LENGTH);
}

/**
 * The quote that opens the value must close it; the other kind, "<" and ">" are ordinary
 * characters inside.
 */
function scanQuotedValue(html: string, limit: number, scan: RichtextTagScan, maxLength: number) {
  const quote = html.charCodeAt(scan.end);
  if (scan.end >= limit || !isQuote(quote)) return false;

  const valueStart = ++scan.end;
  let spaces = 0;
  for (; scan.end < limit; scan.end++) {
    const code = html.charCodeAt(scan.end);
    if (code === quote) {
      scan.end++;
      return true;
    }
    spaces = isValueSpace(code) ? spaces + 1 : 0;
    // The closing quote is checked first, so a value of exactly 256 characters passes and the
    // 257th fails. Blanks count only in a row: the 33rd fails, and any other character starts the
    // count anew.
    if (scan.end - valueStart === maxLength || isLineTerminator(code) || spaces > MAX_SPACES) return false;
  }
  return false;
}

/**
 * A ">" inside quotes does not end the tag. A "<" outside them stops the read, and a quote left
 * open runs to `limit` and fails.
 */
function scanToTagEnd(html: string, limit: number, scan: RichtextTagScan) {
  let quote = 0;
  for (; scan.end < limit; scan.end++) {
    const code = html.charCodeAt(scan.end);
    if (quote) {
      if (code === quote) quote = 0;
    } else if (isQuote(code)) {
      quote = code;
    } else if (code === LESS_THAN) {
      return false;
    } else if (code === GREATER_THAN) {
      // Looks only at the character just before the ">", so "<br / >" does not count as
      // self-closing here.
      scan.isSelfClosing = html.charCodeAt(scan.end - 1) === SLASH;
      scan.end++;
      return true;
    }
  }
  return false;
}

/**
 * False means more than 32 blanks in a row. No blank at all is fine, so a caller that needs one
 * compares `scan.end` before and after.
 */
function skipSpaces(html: string, limit: number, scan: RichtextTagScan) {
  const lastPosition = scan.end + MAX_SPACES;
  while (scan.end < limit && isTagSpace(html.charCodeAt(scan.end))) {
    if (scan.end === lastPosition) return false;
    scan.end++;
  }
  return true;
}

/** Whether the "&" at `position` begins a reference such as "&nbsp;" or "&#167;". */
export function isCharacterReference(html: string, position: number) {
  // Only the form is checked: names are not looked up, and the ";" is required.
  let start = position + 1;
  let isPart = isLetterOrDigit;
  let maxLength = MAX_REFERENCE_NAME_LENGTH;

  if (html.charCodeAt(start) === HASH) {
    start++;
    isPart = isDigit;
    maxLength = MAX_REFERENCE_DIGITS;
    if (toLowerCode(html.charCodeAt(start)) === LOWER_X) {
      start++;
      isPart = isHexDigit;
    }
  } else if (!isLetter(html.charCodeAt(start))) {
    return false;
  }

  let end = start;
  // Stops at the maximum, so in "&#123456789;" the ninth digit stands where the ";" should be, and
  // the answer is false.
  while (end - start < maxLength && isPart(html.charCodeAt(end))) end++;
  return end > start && html.charCodeAt(end) === SEMICOLON;
}

const SPACE = 0x20;
const QUOTE = 0x22;
const HASH = 0x23;
export const AMPERSAND = 0x26;
const APOSTROPHE = 0x27;
const SLASH = 0x2f;
const SEMICOLON = 0x3b;
export const LESS_THAN = 0x3c;
const EQUALS = 0x3d;
const GREATER_THAN = 0x3e;
const LOWER_X = 0x78;

/**
 * Setting this bit turns "A" to "Z" into "a" to "z". It changes other codes too, so the result is
 * good only for comparing with letters. NaN becomes 0x20, which is no letter.
 */
const toLowerCode = (code: number) => code | 0x20;
const isDigit = (code: number) => code >= 0x30 && code <= 0x39;
export const isLetter = (code: number) => toLowerCode(code) >= 0x61 && toLowerCode(code) <= 0x7a;
const isLetterOrDigit = (code: number) => isLetter(code) || isDigit(code);
const isHexDigit = (code: number) =>
  isDigit(code) || (toLowerCode(code) >= 0x61 && toLowerCode(code) <= 0x66);
const isQuote = (code: number) => code === QUOTE || code === APOSTROPHE;

const isAttributeNameStart = (code: number) =>
  isLetter(code) || code === 0x5f /* _ */ || code === 0x3a; /* : */
/**
 * Hyphen and colon belong to the name, so "norm-link" is read whole and then misses the list of
 * allowed tags.
 */
export const isTagNameCharacter = (code: number) =>
  isAttributeNameStart(code) || isDigit(code) || code === 0x2d; /* - */
const isAttributeNameCharacter = (code: number) => isTagNameCharacter(code) || code === 0x2e; /* . */

/**
 * The blanks of HTML markup: the vertical tab (0x0b) and the no-break space are not among them.
 */
export const isTagSpace = (code: number) => code === SPACE || (code >= 0x09 && code <= 0x0d && code !== 0x0b);
const isLineTerminator = (code: number) =>
  code === 0x0a || code === 0x0d || code === 0x2028 || code === 0x2029;
/**
 * Wider than `isTagSpace`: Unicode blanks also count towards the run allowed within a value.
 */
const isValueSpace = (code: number) =>
  code === SPACE ||
  (code >= 0x09 && code <= 0x0d) ||
  code === 0xa0 ||
  code === 0x1680 ||
  (code >= 0x2000 && code <= 0x200a) ||
  isLineTerminator(code) ||
  code === 0x202f ||
  code === 0x205f ||
  code === 0x3000 ||
  code === 0xfeff;
