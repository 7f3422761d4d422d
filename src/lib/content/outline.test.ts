/*
 * Checks the finished outline labels, from flat headings through nesting and filtering to
 * numbering.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { expect, test } from 'vitest';

import { buildOutlineItems } from './outline';

const heading = (level: number, text: string): CaisyRichTextNode => ({
  type: 'heading',
  attrs: { id: text, level },
  content: text ? [{ type: 'text', text }] : [],
});

test('entries stand under the higher heading before them; one without text takes no letter', () => {
  // The empty heading is dropped only after nesting and takes "verloren" with it, so "Anspruch"
  // becomes the first root and gets "A.". "Frist" skips a level yet is numbered by its own, hence
  // "1.".
  const headings = [
    heading(1, ''),
    heading(2, 'verloren'),
    heading(1, 'Anspruch'),
    heading(2, 'entstanden'),
    heading(2, 'untergegangen'),
    heading(1, 'Ergebnis'),
    heading(3, 'Frist'),
  ];
  const labels = buildOutlineItems(headings).map(({ label, children }) => [
    label,
    ...children.map((child) => child.label),
  ]);
  expect(labels).toEqual([
    ['A. Anspruch', 'I. entstanden', 'II. untergegangen'],
    ['B. Ergebnis', '1. Frist'],
  ]);
});
