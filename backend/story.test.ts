import { expect, test } from 'vitest';

import { contentId } from './caisy/contentId';
import { articles, cases } from './caisy/library';
import { rulings } from './caisy/rulings';
import { legalAreas } from './caisy/subjects';
import * as story from './story';

const ids = new Set([...articles, ...cases, ...rulings].map(({ id }) => id));

const { inhalte, lernpfad } = story.EXAM_PACKAGES;
const planned = (kind: 'articles' | 'cases') => [inhalte, ...lernpfad.lessons].flatMap((part) => part[kind]);
const linked = (kind: 'article' | 'case') =>
  story.MATERIAL.flatMap((item) => (item.type === kind ? item.content : []));

test.each([
  [
    'article',
    [...story.READ_ARTICLES, story.DISCUSSED_ARTICLE.key, ...planned('articles'), ...linked('article')],
  ],
  ['case', [...Object.keys(story.CASE_PROGRESS), ...planned('cases'), ...linked('case')]],
  ['ruling', [story.BEGUN_RULING]],
] as const)('every %s that the story tells of is in the library', (type, keys) => {
  expect(keys.filter((key) => !ids.has(contentId(type, key)))).toEqual([]);
});

test('what lies in something comes after it', () => {
  for (const things of [story.FLASHCARD_SETS, story.MATERIAL]) {
    const known = new Set<string | undefined>([undefined]);
    for (const thing of things) {
      expect(known).toContain('in' in thing ? thing.in : undefined);
      known.add(thing.key);
    }
  }
});

test('the forum has the areas that the story asks about', () => {
  const names = legalAreas.map(({ legalAreaName }) => legalAreaName);
  expect(names).toEqual(expect.arrayContaining([story.QUESTION.legalArea, story.ANSWER.question.legalArea]));
});
