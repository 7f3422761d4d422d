/** The texts of a page in reading order; null stands where a block or a line ends. */
export type TextPieces = readonly (string | null)[];

type TextPosition = { piece: number; offset: number };

/** `end` lies behind the last character. */
export type TextMatch = { start: TextPosition; end: TextPosition };

/**
 * Where a reader sees the query. Letter case, line breaks and the number of spaces make no difference, and neither does
 * what nobody sees or has no key for: places where a long word may break, and the kind of a dash or a quotation mark.
 */
export function findTextMatches(pieces: TextPieces, query: string, limit: number): TextMatch[] {
  const wanted = normalizeFindQuery(query);
  if (!wanted) return [];

  const { text, locate } = flatten(pieces);
  const matches: TextMatch[] = [];
  let from = text.indexOf(wanted);
  while (from >= 0 && matches.length < limit) {
    const last = locate(from + wanted.length - 1);
    matches.push({ start: locate(from), end: { ...last, offset: last.offset + 1 } });
    from = text.indexOf(wanted, from + wanted.length);
  }
  return matches;
}

/** Empty for a query that finds nothing. */
export function normalizeFindQuery(query: string) {
  return flatten([query]).text.trimEnd();
}

/** One lower-case text with single spaces, which knows where each of its characters comes from. */
function flatten(pieces: TextPieces) {
  const size = pieces.reduce((sum, piece) => sum + (piece?.length ?? 1), 0);
  const units = new Uint16Array(size);
  const pieceOf = new Uint32Array(size);
  const offsetOf = new Uint32Array(size);
  let length = 0;
  let isAfterSpace = true;

  const take = (unit: number, piece: number, offset: number) => {
    if (unit === NOTHING || (unit === SPACE && isAfterSpace)) return;
    // In file names of a Mac and in text from PDFs the dots of an umlaut are a character of their own.
    const letter = isMark(unit) ? String.fromCharCode(units[length - 1] ?? SPACE, unit).normalize() : '';
    if (letter.length === 1) {
      units[length - 1] = letter.charCodeAt(0);
      return;
    }
    units[length] = unit;
    pieceOf[length] = piece;
    offsetOf[length] = offset;
    length += 1;
    isAfterSpace = unit === SPACE;
  };

  pieces.forEach((text, piece) => {
    if (text === null) return take(SPACE, piece, 0);
    for (let offset = 0; offset < text.length; offset++)
      take(foldUnit(text.charCodeAt(offset)), piece, offset);
  });

  return {
    text: utf16.decode(units.subarray(0, length)),
    locate: (position: number): TextPosition => ({ piece: pieceOf[position]!, offset: offsetOf[position]! }),
  };
}

const NOTHING = 0;
const SPACE = 0x20;
const isMark = (unit: number) => unit >= 0x300 && unit < 0x370;
const utf16 = new TextDecoder('utf-16le', { ignoreBOM: true }); // a mark at the start is a character like any other

/** A long page has hundreds of thousands of characters, but few different ones. */
const foldedUnits = new Uint16Array(0x1_0000);

function foldUnit(unit: number) {
  return (foldedUnits[unit] ||= foldFindCharacter(String.fromCharCode(unit)).charCodeAt(0));
}

/** Keeps its length, so that every character found is one of the page's. */
function foldFindCharacter(character: string) {
  if (/\p{Default_Ignorable_Code_Point}/u.test(character)) return '\0';
  if (/\s/.test(character)) return ' ';
  if (/\p{Dash_Punctuation}/u.test(character)) return '-';
  if (/[„“”«»]/.test(character)) return '"';
  if (/[‚‘’‹›]/.test(character)) return "'";
  const lowerCase = character.toLocaleLowerCase('de');
  return lowerCase.length === character.length ? lowerCase : character;
}
