import { linkOptions } from '@tanstack/react-router';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import type {
  ArticleDocument,
  CaseDocument,
  CollectionFileDocument,
  SearchDocument,
} from '@veltrana/shared/search/documents';
import type { Hit } from 'meilisearch';

import { getContentRoute } from '@/lib/library/libraryPaths';
import { linkToCollection } from '@/lib/personal-space/breadcrumbs';

import { cropToFirstHighlight, hasHighlight } from './highlights';

/** One row of the result list. Its texts are plain, with marks around the matched words. */
export type SearchResultItem = {
  id: string;
  itemType: SearchDocument['searchResultType'];
  /** Empty where there are only pictures. */
  title: string;
  /** Categories and tags, those that match first. */
  badges: string[];
  /** What stands around the first match. */
  highlightedContent?: string;
  cmsType?: ArticleDocument['cmsType'];
  slug?: string;
  parentId?: string;
  fileType?: CollectionFileDocument['fileType'];
};

export function toSearchResultItems({ hits }: { hits: readonly (Hit | null)[] }): SearchResultItem[] {
  return hits.flatMap((hit) => {
    const marked = withoutNulls(hit?._formatted) as Partial<SearchDocument>;
    const document = { ...withoutNulls(hit), ...marked } as SearchDocument;
    const item = document.id ? readDocument(document, marked) : null;
    if (!item) return [];
    const { badges = [], ...rest } = item;
    const named = badges.filter(Boolean);
    const [matched, others] = [named.filter(hasHighlight), named.filter((badge) => !hasHighlight(badge))];
    return { id: document.id, itemType: document.searchResultType, badges: [...matched, ...others], ...rest };
  });
}

/** What the CMS leaves empty may stand in an index as null. */
function withoutNulls(fields: object | null = {}) {
  const filled = Object.entries(fields ?? {}).filter(([, value]) => value !== null);
  return Object.fromEntries(
    filled.map(([name, value]: [string, unknown]) => [
      name,
      Array.isArray(value) ? value.filter((entry) => entry !== null) : value,
    ]),
  );
}

type ItemParts = Omit<SearchResultItem, 'badges' | 'id' | 'itemType'> & { badges?: string[] };

function readDocument(document: SearchDocument, marked: Partial<SearchDocument>): ItemParts | null {
  const excerpt = (text: string | undefined) => ({
    highlightedContent: text === undefined ? undefined : cropToFirstHighlight(text),
  });
  const markedContent = 'content' in marked ? marked.content : undefined;

  switch (document.searchResultType) {
    case 'article':
    case 'case': {
      const { title } = document;
      if (!title) return null;
      const cmsType =
        document.searchResultType === 'article' ? { cmsType: document.cmsType ?? 'article' } : {};
      return { title, badges: categoriesOf(document), ...excerpt(markedContent), ...cmsType };
    }
    case 'definition': {
      const { legalArea = [], slug, title } = document;
      if (!title || !slug) return null;
      const badges = legalArea.map(({ legalAreaName }) => legalAreaName);
      return { title, slug, badges, ...excerpt(markedContent) };
    }
    case 'forum-question': {
      const { legalFields = [], subfields = [], title, topics = [] } = document;
      const badges = [...legalFields, ...subfields, ...topics].map(({ name }) => name);
      return { title, badges, ...excerpt('text' in marked ? marked.text : undefined) };
    }
    case 'flashcard': {
      const { content, tags = [] } = document;
      return { title: content, badges: tags.map(({ tagName }) => tagName), ...excerpt(markedContent) };
    }
    case 'collection-folder':
      return { title: document.name };
    case 'collection-document': {
      const { name, parentId } = document;
      return { title: name, parentId, ...excerpt('textContent' in marked ? marked.textContent : undefined) };
    }
    case 'collection-file': {
      const { fileType, name, parentId } = document;
      return { title: name, parentId, fileType };
    }
    default:
      document satisfies never; // only a newer backend may have other indexes
      return null;
  }
}

function categoriesOf({ legalArea, mainCategory, tags = [], topic = [] }: ArticleDocument | CaseDocument) {
  return [
    mainCategory?.mainCategory ?? '',
    legalArea?.legalAreaName ?? '',
    ...topic.map(({ topicName }) => topicName),
    ...tags.map(({ tagName }) => tagName),
  ];
}

/** What the index of articles holds. */
export const ARTICLE_KINDS: Record<NonNullable<SearchResultItem['cmsType']>, ContentKind> = {
  article: 'article',
  'method-school': 'methodSchool',
  'recht-aktuell': 'recentRuling',
};

/** Where a result leads. A flashcard has no page. */
export function getSearchResultLink({ cmsType, id, itemType, parentId, slug = '' }: SearchResultItem) {
  switch (itemType) {
    case 'article':
      return getContentRoute(ARTICLE_KINDS[cmsType ?? 'article'], id);
    case 'case':
      return getContentRoute('case', id);
    case 'definition':
      return linkOptions({ to: '/library/definitionen/$slug', params: { slug } });
    case 'forum-question':
      return linkOptions({ to: '/forum/$questionId', params: { questionId: id } });
    case 'collection-folder':
      return linkToCollection(id);
    case 'collection-document':
      return linkOptions({ to: '/docs/$docId', params: { docId: id } });
    case 'collection-file':
      return linkToCollection(parentId);
    case 'flashcard':
      return null;
  }
}
