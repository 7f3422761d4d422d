import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

/** Keeps every reference to a statute on one line, as law books set them: editors type plain blanks. */
export function keepReferencesTogether(node: CaisyRichTextNode): CaisyRichTextNode {
  return {
    ...node,
    ...(node.text && { text: joinReferences(node.text) }),
    ...(node.content && { content: node.content.map(keepReferencesTogether) }),
  };
}

export function joinReferences(text: string) {
  return text.replace(REFERENCE, (reference) =>
    reference.replaceAll(reference.length <= SHORT ? ' ' : BLANK_WITHIN_PROVISION, '\u00a0'),
  );
}

/** Longer rows of provisions may end a line between two of them, or a phone could not hold them. */
const SHORT = 24;
const BLANK_WITHIN_PROVISION = /(?<!,| m\.) (?!und |oder |bis |i\.)/g;

// "§ 433", "Abs. 1 S. 2", "I 2", "ff.": a provision with its parts …
const PART = String.raw`(?:Abs|UAbs|S|Nr|Alt|Var|Hs|Halbs|lit|Buchst|Rn)\. ?\w+|(?:Absatz|Satz|Nummer|Halbsatz) \d+|[IVX]+(?: \d+)?\b|ff?\.`;
const PROVISION = String.raw`\d+[a-z]?\b(?: (?:${PART}))*`;
// … several of them in a row, then the statute: "§§ 437 Nr. 2, 323 Abs. 1 und 346 BGB".
const STATUTE = String.raw`(?: [A-ZÄÖÜ]\p{L}*[A-Z]\p{L}*(?: [IVX]+\b)?)?`;
const REFERENCE = new RegExp(
  String.raw`(?:§§?|Art\.|Artt\.|Artikel) ?${PROVISION}(?:(?:,| und| oder| bis|,? i\. ?V\. ?m\.)(?: §§?| Art\.)? ${PROVISION})*${STATUTE}`,
  'gu',
);
