/*
 * Checks that the way a game's markup begins decides its kind, and that the sample contents hold
 * the expected mix of games. The table pairs a small body with the part of the entry that matters,
 * while the second test starts from the ids of real contents and follows them to their games.
 */
import { type GameEntry, gamesIn } from '@veltrana/shared/cases/games';
import { expect, test } from 'vitest';

import { readField } from './fields';
import { readGame } from './gameMarkup';
import { gamesOf } from './games';
import { cases, readCase } from './library';
import { rulingsOf } from './rulings';

function read(body: string): GameEntry {
  return readGame({ id: 'spiel', question: 'Was stimmt?', body }, readField);
}
/**
 * Leaves the id open, which readGame derives from the id of the game and the label.
 */
const labelled = (label: string, correctAnswer: boolean) => expect.objectContaining({ label, correctAnswer });

test.each([
  [
    '- [x] richtig\n- [ ] falsch',
    {
      __typename: 'CardSelectionGame',
      game: { options: [labelled('richtig', true), labelled('falsch', false)] },
    },
  ],
  [
    '1. zuerst\n2. danach',
    {
      __typename: 'DragNDropGame',
      game: { options: [labelled('zuerst', true), labelled('danach', true)], orderRequired: true },
    },
  ],
  [
    '# Sachen\n- Fahrrad\n# –\n- Forderung',
    {
      __typename: 'DragNDropGameV2',
      categories: [{ title: 'Sachen', options: [{ text: 'Fahrrad' }] }],
      wrongOptions: [{ text: 'Forderung' }],
    },
  ],
  [
    '# Aufgabe\nPrüfe.\n# Sachverhalt\nT nimmt O das Rad weg.\n# Musterlösung\nT könnte …',
    { __typename: 'GutachtenstilGame', title: 'Was stimmt?', task: 'Prüfe.', facts: {}, solution: {} },
  ],
  ['Es gilt {{§ 90 BGB}}.\n> Sachen sind körperlich.', { __typename: 'FillInGapsGame', helpNote: {} }],
])('a game is read by what it holds: %j', (body, game) => {
  expect(read(body)).toMatchObject(game);
});

test('cases hold games of every kind, and rulings two each', () => {
  const kindsIn = (id: string) =>
    new Set(gamesIn(readCase(id)?.fullTextTasks).map((game) => game.__typename));
  // A set keeps each kind once, so 4 stands for four different kinds, however many games the case
  // has.
  expect(cases.slice(0, 4).map(({ id }) => kindsIn(id).size)).toEqual([4, 4, 4, 4]);
  const recent = rulingsOf('recentRuling');
  // Compares with a list of equally many twos, so a failure shows which ruling deviates.
  expect(recent.map(({ id }) => gamesOf(id).length)).toEqual(recent.map(() => 2));
});
