import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

import { lineText } from './lineText';

/** A heading of a document with those that stand under it. */
export type HeadingTreeNode = {
  id: string;
  level: number;
  text: string;
  children: HeadingTreeNode[];
};

/** The outline of a document, from its top-level headings. */
export function buildHeadingTree(headings: readonly CaisyRichTextNode[] = []): HeadingTreeNode[] {
  const roots: HeadingTreeNode[] = [];
  const open: HeadingTreeNode[] = [];

  for (const heading of headings) {
    const entry: HeadingTreeNode = {
      id: heading.attrs?.id ?? '',
      level: heading.attrs?.level || 1,
      text: lineText(heading),
      children: [],
    };
    while ((open.at(-1)?.level ?? 0) >= entry.level) open.pop();
    (open.at(-1)?.children ?? roots).push(entry);
    open.push(entry);
  }
  return roots;
}

/** The number of an outline entry among its siblings. */
export function headingNumberLabel(siblings: readonly HeadingTreeNode[], index: number) {
  const level = siblings[index]?.level ?? 1;
  const sameLevelBefore = siblings.slice(0, index).filter((sibling) => sibling.level === level);
  return formatHeadingNumber(level, sameLevelBefore.length);
}

/** An editor may have left a line empty that looks like one. */
export function hasHeadingText(heading: CaisyRichTextNode) {
  return lineText(heading).trim() !== '';
}

/** How many headings of the same level come before this one under the same higher heading. */
export function headingOrdinal(heading: CaisyRichTextNode, headings: readonly CaisyRichTextNode[]) {
  const level = heading.attrs?.level;
  if (!level) throw new Error('Level is undefined');
  const sought = JSON.stringify(heading);

  let ordinal = -1;
  for (const candidate of headings) {
    const candidateLevel = candidate.attrs?.level ?? Infinity;
    if (candidateLevel < level) ordinal = -1;
    if (candidateLevel !== level) continue;
    ordinal++;
    if (JSON.stringify(candidate) === sought) return ordinal;
  }
  throw new Error('Heading not found');
}

/** The numbers of a German legal outline: A. I. 1. a) aa) aaa). */
export function formatHeadingNumber(level: number, index: number) {
  switch (level) {
    case 1:
      return `${letters(index).toUpperCase()}.`;
    case 2:
      return `${toRomanNumeral(index + 1)}.`;
    case 3:
      return `${index + 1}.`;
    case 4:
    case 5:
    case 6:
      return `${letters(index).repeat(level - 3)})`;
    default:
      return `${index + 1})`;
  }
}

export function toRomanNumeral(number: number) {
  if (number < 1 || number > 3999) throw new Error('Input out of range (1-3999)');
  let rest = number;
  let numeral = '';
  for (const [value, letter] of ROMAN_NUMERALS) {
    numeral += letter.repeat(Math.floor(rest / value));
    rest %= value;
  }
  return numeral;
}

const ROMAN_NUMERALS = [
  [1000, 'M'],
  [900, 'CM'],
  [500, 'D'],
  [400, 'CD'],
  [100, 'C'],
  [90, 'XC'],
  [50, 'L'],
  [40, 'XL'],
  [10, 'X'],
  [9, 'IX'],
  [5, 'V'],
  [4, 'IV'],
  [1, 'I'],
] as const;

/** After z comes aa, as in a table's columns. */
function letters(index: number): string {
  const last = String.fromCharCode(97 + (index % 26));
  return index < 26 ? last : letters(Math.floor(index / 26) - 1) + last;
}
