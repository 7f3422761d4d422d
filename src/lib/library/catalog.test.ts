/*
 * Checks the catalogue that is built from sample records, and the paths and trails that are
 * derived from it. catalogOf takes the records a test is about and supplies the main categories,
 * legal areas and topics around them. Results are mostly compared as lists of ids, because their
 * order is part of what is checked: places first in their own order, then what has no place, by
 * title.
 */
import { describe, expect, test } from 'vitest';

import { type LibraryItem, summarizeItemKinds } from './catalog';
import { getAreaPath, getFieldTrail, getItemBackPath, getItemPath, getItemTrails } from './libraryPaths';
import {
  article,
  catalogOf,
  lawCase,
  overview,
  ownership,
  possession,
  ruling,
} from './sampleCatalog.testing';

const idsOf = (items: readonly LibraryItem[]) => items.map(({ id }) => id);

describe('areas', () => {
  test('the three main categories are there before their first content, and legal areas with all their topics', () => {
    const { areas, items, methodAreas, rulingYears } = catalogOf({});
    // Among the samples only Zivilrecht has a record; the other two are there all the same, with
    // null for the id.
    expect(areas.map(({ slug, mainCategoryId }) => [slug, mainCategoryId])).toEqual([
      ['zivilrecht', 'main-zr'],
      ['oeffentlichesrecht', null],
      ['strafrecht', null],
    ]);
    expect(areas[0]!.subAreas).toMatchObject([
      {
        name: 'Sachenrecht',
        topics: [
          { name: 'Besitz', emptyMessage: null },
          { name: 'Eigentum', emptyMessage: 'Kommt im Mai.' },
        ],
      },
    ]);
    expect([items, rulingYears, methodAreas]).toEqual([[], [], []]);
  });

  test('a content counts once in its area, however many topics it has; articles come before cases', () => {
    const { areas, items } = catalogOf({
      cases: [lawCase('case', { topic: [possession, null, ownership] })],
      articles: [
        article('last', { sorting: null }),
        article('second', { sorting: 2 }),
        article('first', { sorting: 1 }),
      ],
    });
    const [subArea] = areas[0]!.subAreas;
    expect(subArea!.topics.map((topic) => idsOf(topic.items))).toEqual([
      ['first', 'second', 'last', 'case'],
      ['case'],
    ]);
    // The case stands under two topics, yet the area counts it once, since the count is taken
    // after doubles are removed.
    expect(areas[0]).toMatchObject({ articleCount: 3, caseCount: 1 });
    expect(idsOf(items)).toEqual(['first', 'second', 'last', 'case']);
  });

  test('the first article of the topic "Übersicht" introduces its legal area, and stays in its other topics', () => {
    const { areas } = catalogOf({
      articles: [
        article('introduction', { topic: [overview, ownership] }),
        article('too late', { topic: [overview] }),
      ],
    });
    const [subArea] = areas[0]!.subAreas;
    expect(subArea!.overviewArticle?.id).toBe('introduction');
    expect(subArea!.topics.map((topic) => [topic.name, idsOf(topic.items)])).toEqual([
      ['Besitz', []],
      ['Eigentum', ['introduction']],
    ]);
    // The second overview article has no place in the legal area; it appears in the list of the
    // whole library alone.
    expect(idsOf(subArea!.items)).toEqual(['introduction']);
  });

  test('legal areas of the same name have addresses of their own', () => {
    const twin = { id: '12345678-twin', legalAreaName: 'Sachenrecht', sorting: 3 };
    const { areas } = catalogOf({ cases: [lawCase('one'), lawCase('other', { legalArea: twin })] });
    // The first keeps the plain slug; the second gets the start of its id added.
    expect(areas[0]!.subAreas.map(({ slug }) => slug)).toEqual(['sachenrecht', 'sachenrecht-12345678']);
  });

  test('what has no topic or no known main category is in the list alone', () => {
    const { areas, items } = catalogOf({
      articles: [article('b', { topic: [] }), article('', { title: 'ohne Id' })],
      cases: [
        lawCase('ä', { mainCategoryField: [{ id: 'x', mainCategory: 'Römisches Recht', slug: 'rom' }] }),
      ],
    });
    expect(areas[0]!.items).toEqual([]);
    // The article with an empty id is dropped. The rest goes by title in German order, which puts
    // ä before b.
    expect(idsOf(items)).toEqual(['ä', 'b']);
  });
});

describe('progress', () => {
  test.each([
    ['read', 'completed'],
    ['seen', 'in-progress'],
    ['new', 'open'],
  ])('an article that is %s is %s', (id, status) => {
    expect(catalogOf({ articles: [article(id)] }).itemsById.get(id)?.status).toBe(status);
  });

  test('the first entry of a case counts, and a ruling has its own', () => {
    const { itemsById } = catalogOf({
      cases: [lawCase('twice')],
      rulings: [ruling('solved'), ruling('new')],
    });
    // The map goes by kind, so cases stand before rulings.
    expect([...itemsById.values()].map(({ status }) => status)).toEqual(['in-progress', 'completed', 'open']);
  });

  test('a case without id is a broken record that nobody should overlook', () => {
    // Articles and rulings without id are skipped instead.
    expect(() => catalogOf({ cases: [lawCase('', { id: null })] })).toThrow('Case ID is required');
  });
});

describe('rulings and method school', () => {
  test('rulings stand by year, the newest first; without a date they come last in the list', () => {
    const { items, rulingYears } = catalogOf({
      rulings: [
        ruling('undated'),
        ruling('same day', { date: '2025-03-01' }),
        ruling('same day, listed later', { date: '2025-03-01' }),
        ruling('newest', { date: '2026-05-02' }),
        ruling('unreadable', { date: 'bald' }),
      ],
    });
    // Rulings of the same day keep the order of the source, because the sort is stable.
    expect(rulingYears.map(({ year, items: ofYear }) => [year, idsOf(ofYear)])).toEqual([
      [2026, ['newest']],
      [2025, ['same day', 'same day, listed later']],
    ]);
    // The first three are the dated ones. bald gives no valid date, so that ruling is treated like
    // the one without.
    expect(idsOf(items).slice(3)).toEqual(['undated', 'unreadable']);
  });

  test('areas of the method school are named by their first item that knows the name', () => {
    const exam = { id: 'exam', name: 'Klausur', sorting: 1 };
    const style = { id: 'style', name: ' Gutachtenstil ' };
    const { methodAreas } = catalogOf({
      methodSchool: [
        ruling('b', { methodSchoolArea: [style] }),
        ruling('a', { methodSchoolArea: [{ id: 'exam' }], sorting: 2 }),
        ruling('c', { methodSchoolArea: [exam], sorting: 1 }),
        ruling('homeless', { methodSchoolArea: [{ id: 'unnamed' }] }),
        ruling('a2', { methodSchoolArea: [style, exam] }),
      ],
    });
    // The area exam has its name and number from c, and a, which knows just the id, still belongs
    // to it. a2 counts for its first area alone, and the area that nobody names is missing. c and
    // a go by number, a2 and b by title.
    expect(methodAreas.map(({ name, items }) => [name, idsOf(items)])).toEqual([
      ['Klausur', ['c', 'a']],
      ['Gutachtenstil', ['a2', 'b']],
    ]);
  });

  test('an id in both lists stands once in the whole', () => {
    const { items, itemsById } = catalogOf({
      rulings: [ruling('both', { date: '2026-01-15' })],
      methodSchool: [ruling('both')],
    });
    // Years come before method areas when the places are walked, so the list keeps the recent
    // ruling; in the map the later entry has replaced the earlier.
    expect(items.map(({ kind }) => kind)).toEqual(['recentRuling']);
    expect(itemsById.get('both')?.kind).toBe('methodSchool');
  });
});

test.each([
  [[], 'Bald verfügbar'],
  [['article', 'article', 'article', 'case'], '1 Fall · 3 Artikel'],
  [['recentRuling', 'methodSchool', 'recentRuling'], '2 Urteile · 1 Methodenschule'],
] as const)('%j read as "%s"', (kinds, summary) => {
  // The order of kinds is fixed and doesn't follow the list: the case is named first although it
  // comes last.
  expect(summarizeItemKinds(kinds.map((kind) => ({ kind }) as LibraryItem))).toBe(summary);
});

describe('ways through the library', () => {
  // Built once and shared by the tests of this group, which just read it.
  const catalog = catalogOf({
    cases: [lawCase('case', { title: 'Das Fahrrad', topic: [possession, ownership] })],
    articles: [article('introduction', { topic: [overview] })],
    rulings: [ruling('ruling', { date: '2026-05-02' })],
    methodSchool: [ruling('method', { methodSchoolArea: [{ id: 'exam', name: 'Klausur am Examenstag' }] })],
  });

  test('a case about two topics has two trails', () => {
    const way = [
      { id: 'zivilrecht', label: 'Zivilrecht' },
      { id: 'zivilrecht/sachenrecht', label: 'Sachenrecht' },
    ];
    // Ids grow step by step into the whole path, so the same case has a different id in each
    // trail.
    expect(getItemTrails(catalog, 'case')).toEqual([
      [
        ...way,
        { id: 'zivilrecht/sachenrecht/besitz', label: 'Besitz' },
        { id: 'zivilrecht/sachenrecht/besitz/case', label: 'Das Fahrrad' },
      ],
      [
        ...way,
        { id: 'zivilrecht/sachenrecht/eigentum', label: 'Eigentum' },
        { id: 'zivilrecht/sachenrecht/eigentum/case', label: 'Das Fahrrad' },
      ],
    ]);
  });

  test.each([
    ['case', '/library/zivilrecht/sachenrecht'],
    ['introduction', '/library/zivilrecht/sachenrecht'],
    ['ruling', '/library/recht-aktuell/2026'],
    ['method', '/library/methodenschule/klausur-am-examenstag'],
    ['gone', '/library'],
  ])('back from %s leads to %s', (id, path) => {
    // Back leads to the legal area and not to a topic, so a case with two topics has one way back.
    // An id that isn't in the catalogue leads to the start of the library.
    expect(getItemBackPath(catalog, id)).toBe(path);
  });

  test.each([
    ['area-property', 'topic-ownership', 'zivilrecht/sachenrecht/eigentum'],
    ['area-property', 'of another area', 'zivilrecht/sachenrecht'],
    ['unknown', undefined, null],
  ])('the place of %s with the topic %s is %s', (legalAreaId, topicId, path) => {
    // A topic that isn't in the area is ignored; an unknown area gives null.
    expect(getAreaPath(catalog, legalAreaId, topicId)).toBe(path);
  });

  test('both kinds of rulings share a page', () => {
    // In a replacement string $& stands for the matched text; the id has to come out as it is.
    expect(getItemPath({ kind: 'methodSchool', id: '$&' })).toBe('/library/urteile/$&');
  });

  test('before the library is there, the names of a record show the way', () => {
    const names = {
      mainCategory: 'Öffentliches Recht',
      legalAreaName: 'Öffentliches Baurecht',
      topicName: '',
    };
    // The empty topic name adds no step. The main category gets its slug without a hyphen, the
    // legal area one made from its name.
    expect(getFieldTrail(names)).toEqual([
      { id: 'oeffentlichesrecht', label: 'Öffentliches Recht' },
      { id: 'oeffentlichesrecht/oeffentliches-baurecht', label: 'Öffentliches Baurecht' },
    ]);
  });
});
