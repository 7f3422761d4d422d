/*
 * Checks isSameAnswer rule by rule: each row has a solution, answers that must pass and answers
 * that must fail.
 */
import { expect, test } from 'vitest';

import { isSameAnswer } from './answerMatching';

// "Rist" is one edit from "Frist" and passes, "Fr" is three away and fails. "§ 123 V BGB" is also
// just one edit from its solution, but fails because the numerals v and i differ.
test.each([
  ['case and blanks don’t matter', 'Kaufvertrag', ['kaufvertrag ', ' KAUFVERTRAG\u00A0'], []],
  ['two typing errors are one word still', 'Frist', ['Fris', 'Ffrist', 'Rist'], ['Fr', 'Miete', '']],
  ['short words are exact', 'BGB', ['bgb'], ['BGH', 'GB']],
  ['numbers are exact', '433', ['433'], ['434', '43']],
  ['a number alone is no duration', '12 Monate', ['12 Monaten', '12  Monate'], ['12', '13 Monate']],
  [
    'a statute is no other statute',
    '§ 433 BGB',
    ['§433 BGB', '§ 433\u00A0BGB', '§  433 bgb'],
    ['§ 823 BGB', '§ 434 BGB', '§ 433a BGB'],
  ],
  [
    'nor is a paragraph of it another paragraph',
    '§ 123 I BGB',
    ['§ 123 I, BGB', '§ 123 i BGB'],
    ['§ 123 II BGB', '§ 123 BGB', '§ 123 V BGB'],
  ],
  [
    'words that only look like Roman numerals keep their tolerance',
    'im Zweifel',
    ['in Zweifel', 'imm Zweifel'],
    [],
  ],
])('%s', (_rule, solution, right, wrong) => {
  // Filtering keeps just the misjudged answers, so a failing row shows which ones they were.
  expect(right.filter((answer) => !isSameAnswer(answer, solution))).toEqual([]);
  expect(wrong.filter((answer) => isSameAnswer(answer, solution))).toEqual([]);
});
