import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { expect, test } from 'vitest';

import { articles, cases, readArticle, readCase } from './library';

const IMAGE_SERVICE = 'http://localhost/caisy';
const texts = [
  ...articles.map(({ id }) => readArticle(id, IMAGE_SERVICE)!),
  ...cases.map(({ id }) => readCase(id, IMAGE_SERVICE)!),
].flatMap((content) => fieldsOf(content).map((field) => [content.title, field] as const));

/** The texts of a content and of the notes inside them. */
function fieldsOf(content: NonNullable<ReturnType<typeof readArticle> | ReturnType<typeof readCase>>) {
  const fields = [
    content.fullTextTasks,
    ...(content.__typename === 'Case' ? [content.facts, content.resolution] : []),
  ];
  const notes = fields
    .flatMap(({ connections }) => connections)
    .flatMap((entry) => (entry.__typename === 'Callout' ? [entry.text] : []));
  return [...fields, ...notes];
}

const nodesOf = (node: CaisyRichTextNode): CaisyRichTextNode[] => [
  node,
  ...(node.content ?? []).flatMap(nodesOf),
];

test.each(texts)('%s is a text that the page can show', (_title, { json, connections }) => {
  const nodes = nodesOf(json);
  const headings = nodes.filter(({ type }) => type === 'heading');
  const links = nodes.filter(({ type }) => type === 'documentLink');

  // The outline numbers headings of the top level only, and from each only the first piece of text.
  expect(json.content).toEqual(expect.arrayContaining(headings));
  expect(headings.filter(({ content }) => content?.length !== 1)).toEqual([]);
  expect(links.map(({ attrs }) => attrs?.documentId)).toEqual(connections.map(({ id }) => id));
  // What was meant as markup must not be read by students.
  expect(nodes.filter(({ text = '' }) => /[*~`|\\]|:::|!\[|^#/.test(text))).toEqual([]);
});

test('blocks keep their ids to themselves, whatever texts a page shows together', () => {
  const ids = texts.flatMap(([, { json }]) => nodesOf(json).flatMap(({ attrs }) => attrs?.id ?? []));
  expect(ids).toHaveLength(new Set(ids).size);
});

test('every content has its place in the library', () => {
  const homeless = [...articles, ...cases].filter(({ topic }) => topic.length === 0);
  expect(homeless).toEqual([]);
});
