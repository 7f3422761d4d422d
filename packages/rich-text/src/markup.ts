/**
 * Writes single tags and escaped text as strings. Attributes that are null or undefined are left
 * out, while an empty string is written. Text and attribute values share one table of escapes, but
 * quotes are replaced in attribute values only.
 */
export type HtmlAttributes = Record<string, string | number | null | undefined>;

/** HTML as browsers write it, so that their text and ours compare letter for letter. */
export function openingTag(tag: string, attributes: HtmlAttributes = {}) {
  let written = `<${tag}`;
  for (const [name, value] of Object.entries(attributes)) {
    if (value !== null && value !== undefined) written += ` ${name}="${escapeAttribute(`${value}`)}"`;
  }
  return `${written}>`;
}

export function closingTag(tag: string) {
  // Void elements have no end tag; "" lets callers append the result without asking.
  return VOID_TAGS.has(tag) ? '' : `</${tag}>`;
}

export function escapeText(text: string) {
  return text.replaceAll(/[&<>\u00A0]/g, escapeCharacter);
}

function escapeAttribute(value: string) {
  return value.replaceAll(/[&<>"\u00A0]/g, escapeCharacter);
}

function escapeCharacter(character: string) {
  return ESCAPES[character] ?? character;
}

const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  '\u00A0': '&nbsp;',
};

const VOID_TAGS: ReadonlySet<string> = new Set([
  'area',
  'base',
  'br',
  'col',
  'embed',
  'hr',
  'img',
  'input',
  'link',
  'meta',
  'source',
  'track',
  'wbr',
]);
