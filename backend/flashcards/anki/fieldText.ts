/** What a card here cannot show goes out of a field, and is remembered. */
export function removeUnsupported(field: string, removed: { audio: boolean; latex: boolean }) {
  const silent = removeBetween(field, '[sound:', ']');
  // Formulas go out of what the sounds have left, so each of the two comparisons below sees only
  // its own kind of change.
  const plain = FORMULAS.reduce((text, [start, end]) => removeBetween(text, start, end), silent);
  removed.audio ||= silent !== field;
  removed.latex ||= plain !== silent;
  return plain;
}

const FORMULAS = [
  ['[latex]', '[/latex]'],
  ['[$$]', '[/$$]'],
  ['[$]', '[/$]'],
  [String.raw`\(`, String.raw`\)`],
  [String.raw`\[`, String.raw`\]`],
] as const;

/**
 * An opening without an end after it stays as text, with all that follows it:
 * 'a[sound:x.mp3]b[sound:' becomes 'ab[sound:'.
 */
function removeBetween(text: string, start: string, end: string) {
  let output = '';
  let position = 0;
  for (;;) {
    const from = text.indexOf(start, position);
    const to = from === -1 ? -1 : text.indexOf(end, from + start.length);
    if (to === -1) return output + text.slice(position);
    output += text.slice(position, from);
    position = to + end.length;
  }
}

/** Turns "{{c1::Frist::Hinweis}}" into gaps; null where one lies in another. */
export function writeGaps(field: string): string | null {
  let isInGap = false;
  let isNested = false;
  // The capturing group keeps the braces as parts: 'Die {{c1::Frist::Hinweis}}' falls into 'Die ',
  // '{{c1::', 'Frist::Hinweis', '}}' and ''.
  const html = field
    .split(/(\{\{c\d{1,4}::|\}\})/)
    .map((part) => {
      const index = /^\{\{c(\d+)::$/.exec(part)?.[1];
      if (index) {
        isNested ||= isInGap;
        isInGap = true;
        return `<span data-cloze-id="${Number(index)}">`;
      }
      if (!isInGap) return part;
      if (part === '}}') {
        isInGap = false;
        return '</span>';
      }
      // Only the words before the first '::' are kept, so the hint 'Hinweis' is dropped.
      return part.split('::', 1)[0];
    })
    .join('');
  return isNested ? null : html;
}
