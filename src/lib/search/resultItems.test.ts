/*
 * Checks how raw search hits become rows and where a row leads. The hits are written as the search
 * service would send them, with marked texts under _formatted, including ones with gaps or of an
 * unknown kind.
 */
import { expect, test } from 'vitest';

import { getSearchResultLink, toSearchResultItems } from './resultItems';

const marked = (text: string) => text.replaceAll('[', '\uE000').replaceAll(']', '\uE001');

test('a row shows the marked texts, with matching categories first', () => {
  const article = {
    id: 'a1',
    searchResultType: 'article',
    title: 'Raub',
    content: 'Ganzer Text',
    mainCategory: { id: 'm', mainCategory: 'Strafrecht' },
    tags: [{ id: 't', tagName: 'Raub' }],
  };
  const _formatted = { ...article, title: marked('[Raub]'), tags: [{ id: 't', tagName: marked('[Raub]') }] };
  // The same article twice, without and with marked texts. The first keeps its badges in their
  // order and gets no highlighted content; in the second the matching tag moves before the main
  // category.
  const [plain, formatted] = toSearchResultItems({ hits: [article, { ...article, _formatted }] });

  expect(plain).toMatchObject({ title: 'Raub', badges: ['Strafrecht', 'Raub'], cmsType: 'article' });
  expect(plain!.highlightedContent).toBeUndefined();
  expect(formatted).toMatchObject({
    title: marked('[Raub]'),
    badges: [marked('[Raub]'), 'Strafrecht'],
    highlightedContent: 'Ganzer Text',
  });
});

test('what the CMS left empty keeps no hit out', () => {
  const empty = { content: null, legalArea: null, mainCategory: null, tags: null };
  // A list can hold null or a topic without a name; neither becomes a badge.
  const hit = { id: 'c1', searchResultType: 'case', title: 'Raub', ...empty, topic: [null, { id: 't' }] };
  const [item] = toSearchResultItems({ hits: [{ ...hit, _formatted: hit }] });
  expect(item).toMatchObject({ title: 'Raub', badges: [] });
});

// The dropped hits lack an id, a title or a slug, are null, or have an unknown type. The folder
// stays, as its name does for a title.
test('hits that no row can show are left out', () => {
  const hits = [
    null,
    { searchResultType: 'case', title: 'Ohne Id' },
    { id: '1', searchResultType: 'case' },
    { id: '2', searchResultType: 'definition', title: 'Ohne Adresse' },
    { id: '3', searchResultType: 'statute', title: 'Neue Art' },
    { id: '4', searchResultType: 'collection-folder', name: 'Examen' },
  ];
  expect(toSearchResultItems({ hits }).map(({ id }) => id)).toEqual(['4']);
});

// The cmsType can send an article to another page than its itemType would. Definitions are
// addressed by slug instead of id, and files open the collection they lie in, or the root without
// a parent.
test.each([
  [{ itemType: 'article' }, '/library/dictionary/$articleId', { articleId: 'x' }],
  [
    { itemType: 'article', cmsType: 'method-school' },
    '/library/urteile/$recentRulingCaseId',
    { recentRulingCaseId: 'x' },
  ],
  [{ itemType: 'definition', slug: 'raub' }, '/library/definitionen/$slug', { slug: 'raub' }],
  [
    { itemType: 'collection-file', parentId: 'p' },
    '/personal-space',
    { view: { type: 'collection', collectionId: 'p' } },
  ],
  [{ itemType: 'collection-file' }, '/personal-space', { view: { type: 'root' } }],
] as const)('%o leads to %s', (item, to, values) => {
  const link = getSearchResultLink({ id: 'x', title: '', badges: [], ...item });
  expect(link).toMatchObject({ to });
  // The personal space takes its target from the search parameters, the other pages from the path.
  expect(link).toMatchObject(to === '/personal-space' ? { search: values } : { params: values });
});
