import { expect, test } from 'vitest';

import { scorePasswordStrength } from './passwordStrength';

test.each([
  ['Ab1!xyz', 'too short'],
  ['abcdefgh', 0],
  ['äöüßäöüß', 0],
  ['abcdefg1', 1],
  ['abcdefghijklmnopqrs1', 1],
  ['Abcdefg1', 2],
  ['Abcdefg1%', 2],
  ['Abcdef1!', 3],
  ['Abcdefghij1!', 4],
])('%s: %s', (password, expected) => {
  const { isTooShort, score } = scorePasswordStrength(password);
  expect(isTooShort ? 'too short' : score).toBe(expected);
});
