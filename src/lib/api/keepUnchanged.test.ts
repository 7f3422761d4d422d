import { expect, test } from 'vitest';

import { keepUnchanged } from './keepUnchanged';

const answer = () => ({
  questions: [
    { id: 'a', askedAt: new Date(1000), answers: [] as string[] },
    { id: 'b', askedAt: new Date(2000), answers: ['Ja'] },
  ],
});

test('an answer that says the same again is the earlier one, dates included', () => {
  const before = answer();
  expect(keepUnchanged(before, answer())).toBe(before);
});

test.each<[string, (questions: ReturnType<typeof answer>['questions']) => unknown]>([
  ['a later date', ([, b]) => (b!.askedAt = new Date(3000))],
  ['a longer list', ([, b]) => b!.answers.push('Nein')],
  ['a shorter list', ([, b]) => b!.answers.pop()],
  ['a new field', ([, b]) => Object.assign(b!, { isSolved: undefined })],
])('%s changes its own record alone', (_change, edit) => {
  const before = answer();
  const after = answer();
  edit(after.questions);

  const kept = keepUnchanged(before, after) as typeof before;
  expect(kept).toStrictEqual(after);
  expect(kept.questions[0]).toBe(before.questions[0]);
  expect(kept.questions[1]).not.toBe(before.questions[1]);
});

test('what is no plain record is taken as it comes', () => {
  const after = new Map([['a', 1]]);
  expect(keepUnchanged(new Map([['a', 1]]), after)).toBe(after);
});
