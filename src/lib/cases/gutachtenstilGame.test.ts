/*
 * Checks how an annotated text is cut into pieces, and which view a game opens with after a
 * reload, judged by its evaluations and whether it is solved.
 */
import type { GutachtenstilEvaluationSummary } from '@veltrana/shared/cases/gutachtenstil';
import { expect, test } from 'vitest';

import { initialGutachtenstilGameState, splitAnnotatedText } from './gutachtenstilGame';

const segment = (id: string, start: number, end: number) =>
  ({ id, start, end, category: 'definition', interactive: true }) as const;

// In the third row the passages arrive unsorted: y (1 to 3) is cut first, leaving "a" before it,
// then "d" fills the gap up to x at 4, and "f" is the rest.
test.each([
  ['without passages', 'abc', [], ['abc']],
  ['an empty text', '', [], ['']],
  [
    'plain text around passages',
    'abcdef',
    [segment('x', 4, 5), segment('y', 1, 3)],
    ['a', 'y:bc', 'd', 'x:e', 'f'],
  ],
  ['of two that overlap the first', 'abcdef', [segment('x', 2, 6), segment('y', 0, 3)], ['y:abc', 'def']],
  ['of two from one place the shorter', 'abcd', [segment('x', 0, 4), segment('y', 0, 2)], ['y:ab', 'cd']],
  ['none that is empty or too long', 'abc', [segment('x', 1, 1), segment('y', 2, 4)], ['abc']],
])('an annotated text shows %s', (_what, text, segments, pieces) => {
  // Writing a passage as id:text lets one comparison cover order, cut and owner.
  const shown = splitAnnotatedText(text, segments).map((piece) =>
    piece.segment ? `${piece.segment.id}:${piece.text}` : piece.text,
  );
  expect(shown).toEqual(pieces);
});

test.each([
  ['processing', false, 'pending'],
  ['completed', true, 'feedback'],
  ['completed', false, 'answer'], // not assessable, or begun anew since
  ['failed', false, 'pending'], // with the answer, for another try
] as const)('after a reload, with an evaluation %s and the game solved: %s', (status, isSolved, view) => {
  const latest = { id: 'e2', status } as GutachtenstilEvaluationSummary;
  const earlier = { id: 'e1', status: 'completed' } as GutachtenstilEvaluationSummary;
  // The newest evaluation comes first and decides alone: the completed e1 must not bring up
  // feedback while e2 is processing or has failed.
  expect(initialGutachtenstilGameState('fall', [latest, earlier], isSolved)).toMatchObject({
    view,
    activeEvaluationId: view === 'answer' ? null : 'e2',
  });
});
