/*
 * Checks the sample library from two sides: the records and texts as the modules build them, and
 * the answers that the page gets from a running backend. The texts are gathered while the file
 * loads, because test.each needs its rows before any test runs. The backend starts only for the
 * last group, whose tests share it and only read from it.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { LENA } from '../story';
import { type Browser, openBrowser, signIn, startTestBackend, type TestBackend } from '../testing';
import { countDefinitions, definitionsOf, readDefinition } from './definitions';
import { learningPaths, readUnitTest } from './learningPaths';
import { articles, cases, readArticle, readCase } from './library';
import { readRuling, rulings } from './rulings';
import { legalAreas, mainCategories, topics } from './subjects';

const IMAGE_SERVICE = 'http://localhost/caisy';
const definitions = mainCategories.flatMap(({ id }) => definitionsOf({ scope: 'mainCategory', id }));
/**
 * The list has these tests without their games, so it serves for the ids alone; readUnitTest reads
 * each one in full below.
 */
const unitTests = learningPaths.flatMap(({ allUnits }) =>
  allUnits.flatMap(({ caseLearningTests }) => caseLearningTests),
);
/**
 * Each row is one text with the title of its content. A case gives three rows, for facts, tasks
 * and resolution, and one more for each note inside them.
 */
const texts = [
  ...articles.map(({ id }) => readArticle(id, IMAGE_SERVICE)!),
  ...cases.map(({ id }) => readCase(id, IMAGE_SERVICE)!),
  ...rulings.map(({ id }) => readRuling(id, IMAGE_SERVICE)!),
  ...definitions.map(({ slug }) => readDefinition(slug)!),
  ...unitTests.map(({ id }) => readUnitTest(id, IMAGE_SERVICE)!),
].flatMap((content) => fieldsOf(content).map((field) => [content.title ?? '', field] as const));

/** The texts of a content and of the notes inside them. */
function fieldsOf(content: object) {
  // The kinds of content have different fields. The cast allows asking for all four by name, and
  // the filter drops those that a content lacks.
  const { facts, fullTextTasks, resolution, text } = content as Record<string, ContentRichText | undefined>;
  const fields = [facts, fullTextTasks, resolution, text].filter((field) => field !== undefined);
  // Notes are followed one level deep; images and games among the connections add no text here.
  const notes = fields
    .flatMap(({ connections }) => connections ?? [])
    .flatMap((entry) => (entry?.__typename === 'Callout' && entry.text ? [entry.text] : []));
  return [...fields, ...notes];
}

/**
 * A node comes before its children and these in their order, so links are found in the order in
 * which they stand in the text.
 */
const nodesOf = (node: CaisyRichTextNode): CaisyRichTextNode[] => [
  node,
  ...(node.content ?? []).flatMap(nodesOf),
];

test.each(texts)('%s is a text that the page can show', (_title, { json, connections }) => {
  const nodes = nodesOf(json!);
  const links = nodes.filter(({ type }) => type === 'documentLink');

  // Comparing whole lists also checks order and repetition: a text that shows the same image twice
  // needs two connections.
  expect(links.map(({ attrs }) => attrs?.documentId)).toEqual((connections ?? []).map((entry) => entry?.id));
  // What was meant as markup must not be read by students.
  expect(nodes.filter(({ text = '' }) => /[*~`|\\]|:::|!\[|^#/.test(text))).toEqual([]);
});

test('blocks keep their ids to themselves, whatever texts a page shows together', () => {
  const ids = texts.flatMap(([, { json }]) => nodesOf(json!).flatMap(({ attrs }) => attrs?.id ?? []));
  // A set drops repeated ids, so it is smaller than the list as soon as two blocks in any of the
  // texts share one.
  expect(ids).toHaveLength(new Set(ids).size);
});

test('every content has its place in the library', () => {
  const homeless = [...articles, ...cases].filter(({ topic }) => topic.length === 0);
  expect(homeless).toEqual([]);
});

describe('definitions', () => {
  test('are counted as they are listed', () => {
    const counts = countDefinitions();
    // Places without definitions are left out, as the counts have no entry for them: lengths of 3
    // and 0 leave only the 3.
    const lengths = (ids: readonly string[], list: (id: string) => unknown[]) =>
      Object.fromEntries(ids.map((id) => [id, list(id).length]).filter(([, length]) => length !== 0));
    const idsOf = (places: readonly { id: string }[]) => places.map(({ id }) => id);

    expect(counts.mainCategories).toEqual(
      lengths(idsOf(mainCategories), (id) => definitionsOf({ scope: 'mainCategory', id })),
    );
    expect(counts.legalAreas).toEqual(
      lengths(idsOf(legalAreas), (id) => definitionsOf({ scope: 'legalArea', id })),
    );
    for (const { id: legalAreaId } of legalAreas) {
      // A topic is counted within a legal area, so both ids are needed. An area without
      // definitions still needs an entry in the counts, an empty one.
      const listed = lengths(idsOf(topics), (id) => definitionsOf({ scope: 'topic', id, legalAreaId }));
      expect(counts.topics[legalAreaId]).toEqual(listed);
    }
  });

  test('know the contents in which they occur, inflected or not, and their place', () => {
    const custody = readDefinition('gewahrsam')!;
    // Other contents may use the word too; these two must be among them.
    expect(custody.usedIn.map(({ title }) => title)).toEqual(
      expect.arrayContaining(['Der Griff in die Kasse', 'Raub']),
    );
    expect(custody.breadcrumb?.legalArea).toEqual({ name: 'Strafrecht BT', slug: 'strafrecht-bt' });
    // A definition without a place has null here, not an empty breadcrumb.
    expect(readDefinition('subsumtion')?.breadcrumb).toBeNull();
  });
});

describe('the page', () => {
  let backend: TestBackend;
  let lena: Browser;
  beforeAll(async () => {
    backend = await startTestBackend({ withSamples: true });
    lena = await signIn(backend, LENA);
  });
  afterAll(() => backend.stop());

  test('finds a definition by an older slug, and hears when there is none', async () => {
    const { getDefinitionBySlug } = lena.api.caisy.app;
    expect((await getDefinitionBySlug.query({ slug: 'negatives-interesse' })).slug).toBe('vertrauensschaden');
    await expect(getDefinitionBySlug.query({ slug: 'gibt-es-nicht' })).rejects.toMatchObject({
      data: { clientError: { identifier: 'not-found' } },
    });
  });

  test('gets null for a ruling that is gone', async () => {
    const { getRecentRulingCaseById } = lena.api.caisy.app;
    // Unlike the definition above, a missing ruling is an answer and not an error.
    expect(await getRecentRulingCaseById.query({ id: 'gone' })).toBeNull();
  });

  test('shows the intro case to visitors', async () => {
    const visitor = openBrowser(backend);
    expect((await visitor.api.caisy.app.getIntroCase.query()).id).toBe(INTRO_CASE_ID);
    // The same visitor is refused the list of cases, so the intro case is an exception and not a
    // sign of open access.
    await expect(visitor.api.caisy.app.getAllCases.query()).rejects.toThrow('unauthorized');
  });
});
