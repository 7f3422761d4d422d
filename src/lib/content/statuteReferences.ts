import { isPlainObject } from '@/lib/api/keepUnchanged';

/**
 * Keeps every reference to a statute on one line, and every amount, as law books do, in all texts of a record of the
 * CMS: editors type plain blanks.
 */
export const keepReferencesTogether = <Value>(record: Value) => mapTexts(record, joinReferences);

/** For what is sent on of such a record: how its lines end matters to the page alone. */
export const withPlainBlanks = <Value>(record: Value) =>
  mapTexts(record, (text) => text.replaceAll('\u00a0', ' '));

function mapTexts<Value>(value: Value, change: (text: string) => string): Value;
function mapTexts(value: unknown, change: (text: string) => string): unknown {
  if (typeof value === 'string') return change(value);
  if (Array.isArray(value)) return value.map((entry: unknown) => mapTexts(entry, change));
  if (!isPlainObject(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, field]) => [key, mapTexts(field as unknown, change)]),
  );
}

/** For what students write, too, wherever it is only read. */
export function joinReferencesInHtml(html: string) {
  return html.replace(/(?<=^|>)[^<]+/g, joinReferences);
}

export function joinReferences(text: string) {
  return text.replace(REFERENCE, (reference) =>
    reference.replaceAll(reference.length <= SHORT ? ' ' : BLANK_WITHIN_PROVISION, '\u00a0'),
  );
}

/** Longer rows of provisions may end a line between two of them, or a phone could not hold them in a heading. */
const SHORT = 24;
// After a comma, a small number still belongs to the provision before: "§§ 280 Abs. 1, 3, 281 BGB".
const BLANK_WITHIN_PROVISION = /(?<!,|m\.) (?!und |oder |bis |[ain]\.)|(?<=,) (?=(?:\d\d?|[IVX]+)\b)/g;

// "§ 433" or "Abs. 1", then all that goes on with it: "S. 2", "I", "ff.", "BGB a. F.", ", 434", "i. V. m. § 1" …
const PART = String.raw`(?:Abs|UAbs|S|Nr|Alt|Var|Hs|Halbs|lit|Buchst|Rn)\. ?\w+|(?:Absatz|Satz|Nummer|Halbsatz|Fall) \d+`;
const STATUTE = String.raw`[A-ZÄÖÜ]\p{L}*[A-Z]\p{L}*(?: [an]\. ?F\.)?`;
const NEXT = String.raw`\d\. (?:Alt|Var|Hs)\.|(?:§§? ?|Art\. ?)?\d+[a-z]?\b|${PART}|[IVX]+\b|ff?\.|${STATUTE}`;
const REFERENCE = new RegExp(
  String.raw`(?:(?:§§?|Art\.|Artikel) ?\d+[a-z]?\b|\b(?:${PART}))(?:,?(?: und| oder| bis| i\. ?V\. ?m\.)? (?:${NEXT}))*|\d €`,
  'gu',
);
