/*
 * Tests the form's rules as plain functions, without rendering anything. `messageFor` applies a
 * few changes to a question that is otherwise valid, so a message can be traced to the change. The
 * last two tests cover the wording for excess topics and the audience a new question starts with.
 */
import { sampleQuestion } from '@veltrana/shared/forum/sampleQuestion.testing';
import { expect, test } from 'vitest';

import {
  askQuestionDefaults,
  askQuestionFormSchema,
  type AskQuestionValues,
  excessTopicsMessage,
} from './askQuestionForm';

/**
 * Pads the number to twelve digits to keep the shape of a UUID: `idOf(9)` ends in 000000000009.
 */
const idOf = (number: number) => `b1f6dd11-4d39-4b2c-9b2c-${String(number).padStart(12, '0')}`;
const topicsIds = [1, 2, 3, 4].map(idOf);
/**
 * Valid as it stands, which the first case of the table relies on. The title has exactly ten
 * characters between its blanks.
 */
const values: AskQuestionValues = {
  ...sampleQuestion,
  audience: 'legal_field',
  legalFieldId: idOf(9),
  subfieldId: null,
  topicsIds: [],
  title: '  Zehn Worte  ',
};

/**
 * Gives each issue as "path: message", or undefined if the values pass. `known` plays the library:
 * ids outside it are filtered out before validation.
 */
function messageFor(changes: Partial<AskQuestionValues>, known = topicsIds) {
  const keepKnownTopics = (ids: readonly string[]) => ids.filter((id) => known.includes(id));
  const { error } = askQuestionFormSchema(keepKnownTopics).safeParse({ ...values, ...changes });
  return error?.issues.map(({ message, path }) => `${path.join()}: ${message}`).join();
}

// "Neun wort" has nine characters, but thirteen with its blanks, so that case fails only if the
// title is trimmed before it is measured.
test.each<[rule: string, changes: Partial<AskQuestionValues>, message: string | undefined]>([
  ['blanks around a title do not count', {}, undefined],
  ['nine letters are no title', { title: '  Neun wort  ' }, 'title: Muss mindestens 10 Zeichen enthalten'],
  [
    'markup is no text',
    { text: '<p><strong>Kurz</strong></p>' },
    'text: Muss mindestens 10 Zeichen enthalten',
  ],
  ['a legal field is needed', { legalFieldId: null }, 'legalFieldId: Bitte wähle ein Rechtsgebiet aus'],
  ['but not among the students of a university', { audience: 'university', legalFieldId: null }, undefined],
  ['four topics are too many', { topicsIds }, 'topicsIds: Du kannst höchstens 3 Themen auswählen'],
])('%s', (_rule, changes, message) => {
  expect(messageFor(changes)).toBe(message);
});

// The first of four ids is unknown here, which leaves three, just within the limit.
test('topics that are gone are dropped without a word', () => {
  expect(messageFor({ topicsIds }, topicsIds.slice(1))).toBeUndefined();
});

test('says how many topics have to go', () => {
  expect([3, 4, 5].map(excessTopicsMessage)).toEqual([
    undefined,
    'Du kannst höchstens 3 Themen auswählen. Entferne eins, bevor du speicherst.',
    'Du kannst höchstens 3 Themen auswählen. Entferne 2, bevor du speicherst.',
  ]);
});

// The same preset is used twice, so only the university can make the difference.
test('who has no university asks everybody', () => {
  const request = { mode: 'create', preset: { audience: 'university' } } as const;
  const audienceWith = (university: string | null) =>
    askQuestionDefaults(request, university, () => []).audience;
  expect([audienceWith('Universität Münster'), audienceWith(null)]).toEqual(['university', 'legal_field']);
});
