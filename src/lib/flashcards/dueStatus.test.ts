import { expect, test } from 'vitest';

import { getFlashcardDueLabel, getFlashcardDueStatus } from './dueStatus';

const at = (day: number, ...time: number[]) => new Date(2027, 0, day, ...time);

test.each([
  ['never reviewed', null, at(8, 12), 'Neu'],
  ['still due in the night that belongs to yesterday', at(8, 3, 59, 30), at(8, 3, 59), 'Fällig'],
  ['due before the learning day ends', at(9, 3), at(8, 4, 1), 'Fällig'],
  ['due when it ends', at(9, 4), at(8, 4, 1), 'Fällig'],
  ['due right after', at(9, 4, 0, 0, 1), at(8, 4, 1), 'Morgen'],
  ['due a whole day after', at(10, 4), at(8, 4, 1), 'Morgen'],
  ['due later than that', at(10, 4, 0, 0, 1), at(8, 4, 1), 'In 2 Tagen'],
  ['long overdue', at(1, 12).toISOString(), at(8, 12), 'Fällig'],
])('a card %s', (_which, due, now, label) => {
  expect(getFlashcardDueLabel(getFlashcardDueStatus(due, now))).toBe(label);
});
