/*
 * Turns HTML of any shape into something simpler by scanning the string, without building a tree.
 * `normalizeRichtextHtml` copies allowed tags, keeps a stack of open elements to balance them, and
 * gives null once a limit is passed. `richtextToEscapedText` needs no stack and has no such
 * limits: it drops the tags and escapes the rest.
 */
import {
  AMPERSAND,
  createTagScan,
  isCharacterReference,
  isLetter,
  isListTag,
  isTagNameCharacter,
  isVoidTag,
  MAX_HTML_LENGTH,
  MAX_OPEN_ELEMENTS,
  MAX_OPEN_LISTS,
  MAX_TAGS,
  readName,
  readTagLenient,
  readTagStrict,
  RICHTEXT_ALLOWED_TAGS,
} from './richtext-tags';

/** Well-formed HTML of the allowed tags with the text of `html`; null where that would take too much. */
export function normalizeRichtextHtml(html: string): string | null {
  if (html.length > MAX_HTML_LENGTH) return null;

  // Bounds the characters looked at in failed attempts to read a tag, which could otherwise grow
  // much faster than the text. For 100 characters it is 16,584.
  const budget = 2 * html.length + 16_384;
  const scan = createTagScan();
  const findDeclarationEnd = createDeclarationFinder(html);
  const open: string[] = [];
  let output = '';
  let tags = 0;
  let examined = 0;
  let position = 0;

  function write(tag: string) {
    output += tag;
    tags++;
  }

  // Closes from the inside out until `depth` elements are left: with `p` and `strong` open,
  // `close(0)` writes `</strong></p>`.
  function close(depth: number) {
    while (open.length > depth) write(`</${open.pop()}>`);
  }

  for (let start = html.indexOf('<'); start !== -1; start = html.indexOf('<', position)) {
    output += html.slice(position, start);

    if (html[start + 1] === '!' || html[start + 1] === '?') {
      const end = findDeclarationEnd(start);
      // A declaration without an end is text: its "<" is escaped and reading goes on right behind
      // it.
      if (end === -1) output += '&lt;';
      position = end === -1 ? start + 1 : end;
      continue;
    }

    const hasAttributes = readTagStrict(html, start, scan);
    if (!hasAttributes) {
      // Must be added before the lenient attempt, which uses the same scan object.
      examined += scan.examined;
      if (!readTagLenient(html, start, scan)) {
        examined += scan.examined;
        if (examined > budget) return null;
        output += '&lt;';
        position = start + 1;
        continue;
      }
    }
    position = scan.end;

    const name = readName(html, scan);
    if (!RICHTEXT_ALLOWED_TAGS.has(name)) {
      if (RICHTEXT_SKIPPED_TAGS.has(name) && !scan.isClose && !scan.isSelfClosing) {
        position = findElementEnd(html, name, position);
      } else if (RICHTEXT_BREAKING_TAGS.has(name)) {
        output += ' ';
      }
    } else if (scan.isClose) {
      // An end tag closes the nearest open element of its name with everything inside it; one that
      // matches nothing is dropped.
      const depth = open.lastIndexOf(name);
      if (depth !== -1) close(depth);
    } else {
      write(`<${name}${html.slice(scan.nameEnd, scan.attributesEnd)}>`);
      if (isVoidTag(name)) continue;
      open.push(name);
      // `<p/>` becomes `<p></p>`, so it can't take in the text that follows.
      if (scan.isSelfClosing) close(open.length - 1);
      else if (open.length > MAX_OPEN_ELEMENTS || open.filter(isListTag).length > MAX_OPEN_LISTS) return null;
    }
  }

  // The remaining text comes before the last end tags, so it stays inside the elements still open.
  output += html.slice(position);
  close(0);
  // The length is checked again because escapes and added end tags can make the output longer than
  // the input.
  return tags > MAX_TAGS || output.length > MAX_HTML_LENGTH ? null : output;
}

/** Dropped together with what they hold. */
const RICHTEXT_SKIPPED_TAGS: ReadonlySet<string> = new Set(['script', 'style']);

/** Dropped, but the words on both sides stay apart. */
const RICHTEXT_BREAKING_TAGS: ReadonlySet<string> = new Set(
  (
    'address article aside caption dd details dialog div dl dt fieldset figcaption figure footer form header ' +
    'main nav section summary table tbody td tfoot th thead tr'
  ).split(' '),
);

/** Finds the ends of comments and declarations, and looks only once for an end that isn't there. */
function createDeclarationFinder(html: string) {
  // Starts only move forward, so an ending missing once is missing for all later ones. Without
  // this, many unclosed comments would each search the rest of the text.
  const missing = new Set<string>();

  return (start: number) => {
    const ending = html.startsWith('<!--', start) ? '-->' : '>';
    const end = missing.has(ending) ? -1 : html.indexOf(ending, start + 2);
    if (end === -1) missing.add(ending);
    return end === -1 ? -1 : end + ending.length;
  };
}

function findElementEnd(html: string, name: string, from: number) {
  for (let start = html.indexOf('</', from); start !== -1; start = html.indexOf('</', start + 2)) {
    const nameEnd = start + 2 + name.length;
    // The name must end there too: `</scripts>` doesn't close a `script`.
    if (
      html.slice(start + 2, nameEnd).toLowerCase() === name &&
      !isTagNameCharacter(html.charCodeAt(nameEnd))
    ) {
      const end = html.indexOf('>', nameEnd);
      return end === -1 ? html.length : end + 1;
    }
  }
  return html.length;
}

/** The bare text of anything at all, as HTML without an element. */
export function richtextToEscapedText(html: string) {
  // A "<" behind the last ">" can't be a tag. This also guarantees that the search for a tag's end
  // finds one.
  const lastTagEnd = html.lastIndexOf('>');
  let output = '';
  // Tags in a row give one blank, and leading ones none: `<p>Kauf</p><p>Miete</p>` becomes "Kauf
  // Miete".
  let isAfterTag = true;

  for (let position = 0; position < html.length; position++) {
    if (html[position] === '<' && position < lastTagEnd && isTagStart(html, position + 1)) {
      position = html.indexOf('>', position);
      if (!isAfterTag) output += ' ';
      isAfterTag = true;
    } else {
      output += escapeCharacter(html, position);
      isAfterTag = false;
    }
  }
  return output.trim();
}

function isTagStart(html: string, position: number) {
  // A character must follow, as the caller ensures: the empty string past the end would count as
  // included.
  return isLetter(html.charCodeAt(position)) || '/!?'.includes(html.charAt(position));
}

function escapeCharacter(html: string, position: number) {
  const character = html.charAt(position);
  // A reference such as `&amp;` stays as it is, or it would be escaped twice.
  if (html.charCodeAt(position) === AMPERSAND && isCharacterReference(html, position)) return character;
  return ESCAPES[character] ?? character;
}

const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
