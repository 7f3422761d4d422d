import { QueryClient } from '@tanstack/react-query';
import { expect, test } from 'vitest';

import { api } from '.';
import { procedureAt } from './procedureAt';

const questions = procedureAt('forum.getQuestions');
const sets = procedureAt('flashcards.sets.getAll');
const dueCards = procedureAt('flashcards.sets.getDueCards');

const cached = {
  'questions, plain': questions.queryKey(),
  'questions of BGB, plain': questions.queryKey({ legalFieldId: 'bgb', sort: 'new' }),
  'questions of BGB, paged': questions.infiniteQueryKey({
    legalFieldId: 'bgb',
    cursor: '2',
    direction: 'forward',
  }),
  'question count': procedureAt('forum.getQuestionsCount').queryKey({ legalFieldId: 'bgb' }),
  'flashcard sets': sets.queryKey(),
  'due cards of a set': dueCards.queryKey({ setId: 'a', nested: { includeDescendants: true, tags: [] } }),
  'flashcard statistics': procedureAt('flashcards.getStatistics').queryKey(),
  'search results': ['searchResults', 'case', 'Anspruch'],
};
type Name = keyof typeof cached;

test.each<[string, readonly unknown[], Name[]]>([
  [
    "a procedure's path: every call, plain and paged",
    questions.pathKey(),
    ['questions, plain', 'questions of BGB, plain', 'questions of BGB, paged'],
  ],
  [
    "a router's path: every procedure under it",
    procedureAt('flashcards.sets').pathKey(),
    ['flashcard sets', 'due cards of a set'],
  ],
  [
    'an outer router: the inner ones too',
    procedureAt('flashcards').pathKey(),
    ['flashcard sets', 'due cards of a set', 'flashcard statistics'],
  ],
  ['no input: every plain call', questions.queryKey(), ['questions, plain', 'questions of BGB, plain']],
  ['no input, paged: every paged call', questions.infiniteQueryKey(), ['questions of BGB, paged']],
  [
    'an input: the calls that hold it',
    questions.queryKey({ legalFieldId: 'bgb' }),
    ['questions of BGB, plain'],
  ],
  ['another input: none', questions.queryKey({ legalFieldId: 'stgb' }), []],
  ['an input that asks for more than a call has', sets.queryKey({ id: 'a' }), []],
  ['a cursor plays no part', questions.infiniteQueryKey({ cursor: '9' }), ['questions of BGB, paged']],
  [
    'part of a nested input',
    dueCards.queryKey({ nested: { includeDescendants: true } }),
    ['due cards of a set'],
  ],
  ['the kind of a search', ['searchResults', 'case'], ['search results']],
  ['the kind of another search', ['searchResults', 'article'], []],
])('%s', (_rule, queryKey, matches) => {
  const client = new QueryClient();
  for (const [name, key] of Object.entries(cached)) client.setQueryData(key, name);

  expect(client.getQueriesData({ queryKey }).map(([, name]) => name)).toEqual(matches);
});

test('a path by name gives the same keys as the typed proxy', () => {
  const details = procedureAt('users.getUserDetails');
  expect(details.queryKey()).toEqual(api.users.getUserDetails.queryKey());
  expect(details.pathKey()).toEqual(api.users.getUserDetails.pathKey());
});
