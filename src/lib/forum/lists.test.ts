import type { ForumListView } from '@veltrana/shared/forum/inputs';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { expect, test } from 'vitest';

import {
  forumAreaListSearchSchema,
  type ForumListSearch,
  hasActiveForumFilters,
  resolveForumSort,
} from './listSearch';
import { forumSearchFilter, type ForumViewerFacts } from './searchFilter';
import {
  type ForumListColumn,
  forumSecondColumnValue,
  formatForumQuestionMeta,
  formatQuestionCounts,
  legalFieldDativeName,
} from './texts';

const id = 'b1f6dd11-4d39-4b2c-9b2c-6d4f0f4b8a01';

test.each<[string, object, ForumListSearch]>([
  ['blanks around a word', { q: '  Besitz ' }, { q: 'Besitz' }],
  ['a statute that reads as a number', { q: 823 }, { q: '823' }],
  ['more than anybody types', { q: 'a'.repeat(201) }, {}],
  [
    'values that don’t exist',
    { status: 'solved', sort: 'oldest', subfield: 'bgb', topic: id },
    { topic: id },
  ],
])('an address with %s opens', (_what, search, read) => {
  expect(forumAreaListSearchSchema.parse(search)).toEqual(read);
});

test.each<[ForumListSearch, string, boolean]>([
  [{}, 'newest', false],
  [{ sort: 'relevance' }, 'newest', false],
  [{ sort: 'upvotes' }, 'upvotes', false],
  [{ q: 'Besitz' }, 'relevance', true],
  [{ q: 'Besitz', sort: 'newest' }, 'newest', true],
  [{ status: 'open' }, 'newest', true],
])('%j lists by %s', (search, sort, isFiltered) => {
  expect(resolveForumSort(search)).toBe(sort);
  expect(hasActiveForumFilters(search)).toBe(isFiltered);
});

const IN_LEGAL_FIELDS = '(audience NOT EXISTS OR audience = "legal_field")';

test.each<[string, ForumListView, ForumListSearch, ForumViewerFacts, string[]]>([
  ['nobody’s university is known yet', { type: 'all' }, {}, {}, []],
  ['somebody has none', { type: 'all' }, {}, { ownUniversity: null }, [IN_LEGAL_FIELDS]],
  [
    'somebody has one',
    { type: 'all' },
    { audience: 'university' },
    { ownUniversity: 'Uni "A\\B"' },
    [
      `(${IN_LEGAL_FIELDS} OR (audience = "university" AND university = "Uni \\"A\\\\B\\""))`,
      'audience = "university"',
    ],
  ],
  [
    'a legal field is open',
    { type: 'legalField', legalFieldId: 'a' },
    { status: 'open', subfield: 'b', topic: 'c' },
    {},
    [IN_LEGAL_FIELDS, 'legalFields.id = "a"', 'subfields.id = "b"', 'topics.id = "c"'],
  ],
  ['the questions are one’s own', { type: 'mine' }, {}, { userId: 'a' }, ['userId = "a"']],
  ['they were kept', { type: 'ids', questionIds: ['a', 'b'] }, {}, {}, ['id IN ["a", "b"]']],
])('a search looks in the right place when %s', (_case, view, search, viewer, clauses) => {
  expect(forumSearchFilter(view, search, viewer)).toEqual(clauses);
});

const names = {
  legalFields: new Map([['civil', 'Zivilrecht']]),
  subfields: new Map([['at', 'BGB AT']]),
  topics: new Map([
    ['a', 'Anfechtung'],
    ['b', 'Vertretung'],
  ]),
};
const question = {
  audience: 'legal_field',
  author: { username: 'Lena' },
  createdAt: new Date(),
  answersCount: 1,
  upvotesCount: 0,
  lastAnswerAt: null,
  legalFieldId: 'civil',
  subfieldsIds: ['at'],
  topicsIds: ['gone', 'a', 'b'],
  university: null,
} as unknown as ForumQuestion;

test.each<[ForumListColumn, boolean, string]>([
  ['area', false, 'Lena · gerade eben · BGB AT · Anfechtung +1'],
  ['subfield', false, 'Lena · gerade eben · Anfechtung +1'],
  ['area', true, 'Lena · gerade eben · Zivilrecht · 1 Antwort · 0 Upvotes'],
  ['lastAnswer', true, 'Lena · gerade eben · 1 Antwort · 0 Upvotes'],
])('beside a column for the %s (compact: %s) a question tells "%s"', (column, isCompact, line) => {
  expect(formatForumQuestionMeta(question, { column, isCompact, names })).toBe(line);
});

test.each([
  ['Westfälische Wilhelms-Universität Münster', 'Uni Münster'],
  ['Universität Bologna', 'Universität Bologna'],
])('a question for %s belongs to %s', (university, area) => {
  const asked = { ...question, audience: 'university', university } as const;
  expect(forumSecondColumnValue(asked, 'area', names)).toBe(area);
});

test('counts and names read as German', () => {
  expect(formatQuestionCounts({ questionsCount: 1, openCount: 0 })).toBe('1 Frage · 0 offen');
  expect(formatQuestionCounts({ questionsCount: 0, openCount: 0 })).toBe('0 Fragen · 0 offen');
  expect(legalFieldDativeName('Öffentliches Recht')).toBe('Öffentlichen Recht');
  expect(legalFieldDativeName('Strafrecht')).toBe('Strafrecht');
});
