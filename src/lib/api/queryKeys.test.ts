import { QueryClient } from '@tanstack/react-query';
import { expect, test } from 'vitest';

import { api } from '.';

const questions = api.forum.getQuestions;
const sets = api.flashcards.sets.getAll;
const dueCards = api.flashcards.sets.getDueCards;

const bgb = { view: { type: 'legalField', legalFieldId: 'bgb' } } as const;

const cached = {
  'questions, plain': questions.queryKey(),
  'questions of BGB, plain': questions.queryKey({ ...bgb, limit: 20 }),
  'questions of BGB, paged': questions.infiniteQueryKey({ ...bgb, limit: 20 }),
  'question count': api.forum.getQuestionsCount.queryKey({ questionIds: ['a'] }),
  'flashcard sets': sets.queryKey(),
  'due cards of a set': dueCards.queryKey({ type: 'by-set', setId: 'a', includeDescendants: true }),
  'flashcard statistics': api.flashcards.getStatistics.queryKey(),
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
    api.flashcards.sets.pathKey(),
    ['flashcard sets', 'due cards of a set'],
  ],
  [
    'an outer router: the inner ones too',
    api.flashcards.pathKey(),
    ['flashcard sets', 'due cards of a set', 'flashcard statistics'],
  ],
  ['no input: every plain call', questions.queryKey(), ['questions, plain', 'questions of BGB, plain']],
  ['no input, paged: every paged call', questions.infiniteQueryKey(), ['questions of BGB, paged']],
  ['an input: the calls that hold it', questions.queryKey(bgb), ['questions of BGB, plain']],
  ['another input: none', questions.queryKey({ view: { type: 'legalField', legalFieldId: 'stgb' } }), []],
  ['an input that asks for more than a call has', questions.queryKey({ ...bgb, filters: {} }), []],
  ['part of an input', dueCards.queryKey({ type: 'by-set', setId: 'a' }), ['due cards of a set']],
  ['the kind of a search', ['searchResults', 'case'], ['search results']],
  ['the kind of another search', ['searchResults', 'article'], []],
])('%s', (_rule, queryKey, matches) => {
  const client = new QueryClient();
  for (const [name, key] of Object.entries(cached)) client.setQueryData(key, name);

  expect(client.getQueriesData({ queryKey }).map(([, name]) => name)).toEqual(matches);
});
