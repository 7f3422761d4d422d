/*
 * Checks the rules for a run through a test, from summing up the plays to the step where a run
 * begins, and then which games are left out beforehand. Three small card games serve as the
 * course, and played turns strings such as wrw into progress records. The last table feeds single
 * games to the validator and looks at the list that comes back and at the reports.
 */
import type { GameEntry } from '@veltrana/shared/cases/games';
import type { GameProgressRecord } from '@veltrana/shared/cases/progress';
import { expect, test, vi } from 'vitest';

import { reportError } from '@/lib/logger';

import {
  buildStepSequence,
  resolveStartStep,
  shouldRepairUnitCompletion,
  summarizeUnitTestGames,
} from './unitTest';
import { validateLearningPathGames } from './validateLearningPathGames';

vi.mock('@/lib/logger', { spy: true });

const games = ['a', 'b', 'c'].map((id) => ({ __typename: 'CardSelectionGame' as const, id }));

/** Each letter is a play: right or wrong. */
function played(plays: Record<string, string>) {
  // An empty string gives a record without results, and that counts as unplayed, since every holds
  // for an empty list.
  return Object.entries(plays).map(([gameId, letters]) => ({
    gameId,
    results: letters
      .split('')
      .map(
        (letter) =>
          ({ progressState: 'completed', wasSolvedCorrectly: letter === 'r' }) as GameProgressRecord,
      ),
  }));
}

// In the second row the walk stops before c, so two games are done and index 2 is next. In the
// third nothing is unplayed: the walk covers all three games, and the index is held at 2, the last
// one.
test.each([
  ['a fresh test begins with its first game', { a: '', b: '', c: '' }, 0, 0, []],
  ['one goes on where one left', { a: 'r', b: 'w', c: '' }, 2, 1, ['b']],
  ['once right stays right', { a: 'wrw', b: 'r', c: 'w' }, 2, 2, ['c']],
])('%s', (_rule, plays, current, correct, wrong) => {
  expect(summarizeUnitTestGames(games, played(plays))).toMatchObject({
    currentGameIndex: current,
    correctCompletedGamesCount: correct,
    incorrectCompletedGameIds: wrong,
  });
});

test('a lost completion is noticed once every game is played', () => {
  const all = played({ a: 'r', b: 'w', c: 'w' });
  expect(shouldRepairUnitCompletion(games, all, 'in-progress')).toBe(true);
  expect(shouldRepairUnitCompletion(games, all, 'completed')).toBe(false);
  expect(shouldRepairUnitCompletion(games, played({ a: 'r', b: 'r', c: '' }), 'in-progress')).toBe(false);
  expect(shouldRepairUnitCompletion([], [], 'not-started')).toBe(false);
});

test('a run over wrong answers keeps the places of the games', () => {
  const steps = buildStepSequence(games, 'wrong-only', ['a', 'c']);
  expect(steps.map(({ filteredIndex, originalIndex }) => [filteredIndex, originalIndex])).toEqual([
    [0, 0],
    [1, 2],
  ]);
  // The steps stand at places 0 and 2. With 1 as the limit, 2 is out of reach and 0 is left; with
  // 2 as the limit the wanted game itself is allowed.
  expect(resolveStartStep(1, 2, steps)).toBe(0);
  expect(resolveStartStep(2, 2, steps)).toBe(2);
});

const option = { id: 'option', label: 'Ja', correctAnswer: true };
const ordering = { __typename: 'DragNDropGame', question: 'Was zuerst?' } as const;

test.each<[string, GameEntry, string | null]>([
  ['whole', { ...ordering, id: 'whole', game: { options: [option], orderRequired: true } }, null],
  [
    'without an order',
    { ...ordering, id: 'any-order', game: { options: [option], orderRequired: false } },
    'game',
  ],
  [
    'with an option half done',
    {
      ...ordering,
      id: 'half',
      game: { options: [{ id: 'option', label: 'Ja' } as typeof option], orderRequired: true },
    },
    'game.options.0.correctAnswer',
  ],
  [
    'with nothing to sort',
    {
      __typename: 'DragNDropGameV2',
      id: 'empty',
      question: 'Wohin?',
      categories: [{ id: 'one', options: [] }],
    },
    'categories',
  ],
  ['of a kind that this build does not know', { __typename: 'Memory', id: 'new' } as never, null],
])('a game %s', (_state, game, invalidPath) => {
  // With the spy alone the real reportError would run; the return value set here replaces it.
  vi.mocked(reportError).mockClear().mockReturnValue(undefined);
  const validate = () => validateLearningPathGames([game], 'Lektion');
  expect(validate()).toEqual(invalidPath ? [] : [game]);
  // Same title, type and id again: there is still one report, since the validator remembers what
  // it has reported.
  validate();
  expect(vi.mocked(reportError).mock.calls.map(([, fields]) => fields)).toEqual(
    invalidPath ? [expect.objectContaining({ contentId: game.id, invalidPaths: [invalidPath] })] : [],
  );
});
