import type { FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';
import { expect, test } from 'vitest';

import {
  emptyFormValues,
  type FlashcardFormValues,
  prepareFlashcardForSave,
  toComparableFormSnapshot,
} from './cardForm';

const card = (content: object) => ({
  ...emptyFormValues('standard', {
    contentPieceId: null,
    contentPieceType: null,
    createdBy: { type: 'user' },
    creationLocation: { type: 'flashcards' },
  }),
  content: content as FlashcardFormValues['content'],
  setIds: [] as string[],
});
const problem = { type: 'problem', problem: 'P', opinions: [{ title: 'T', content: '<p>C</p>' }] };
const schema = { type: 'schema', title: 'S', steps: [{ title: '<p>1</p>' }] };

test.each([
  ['an empty paragraph and nothing', true, { ...problem, sourceNotes: '<p></p>' }, problem],
  ['a picture and nothing', false, { ...problem, sourceNotes: '<img src="a.png">' }, problem],
  [
    'a title in angle brackets and another',
    false,
    { ...problem, problem: '<P>' },
    { ...problem, problem: '<Q>' },
  ],
  [
    'one order of its members and another',
    true,
    Object.fromEntries(Object.entries(problem).toReversed()),
    problem,
  ],
  ['an empty case and none', false, { ...problem, case: { case: '' } }, problem],
  [
    'no list of steps and an empty one',
    true,
    { ...schema, steps: [{ ...schema.steps[0], subSteps: [] }] },
    schema,
  ],
  ['an empty note and none', false, { ...schema, steps: [{ ...schema.steps[0], notes: [''] }] }, schema],
])('%s are the same: %s', (_case, isSame, one, other) => {
  expect(toComparableFormSnapshot(card(one)) === toComparableFormSnapshot(card(other))).toBe(isSame);
});

test('sets count in any order', () => {
  const [one, other] = [
    ['a', 'b'],
    ['b', 'a'],
  ].map((setIds) => ({ ...card(schema), setIds }));
  expect(toComparableFormSnapshot(one!)).toBe(toComparableFormSnapshot(other!));
});

test('a schema is saved without what was opened and never written', () => {
  const step = (title: string, ...subSteps: FlashcardSchemaStep[]): FlashcardSchemaStep => ({
    title,
    notes: ['<p></p>', '<p>Achtung</p>'],
    subSteps,
  });
  const input = card({ ...schema, sourceNotes: '', steps: [step('A', { ...step('I'), notes: [' '] })] });
  expect(prepareFlashcardForSave(input as Parameters<typeof prepareFlashcardForSave>[0]).content).toEqual({
    ...schema,
    steps: [{ title: 'A', notes: ['<p>Achtung</p>'], subSteps: [{ title: 'I' }] }],
  });
});
