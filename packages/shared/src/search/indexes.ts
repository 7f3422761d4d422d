import { z } from 'zod';

import type { SearchDocument } from './documents';

/** What the search service keeps, one index for each kind of document. */
export const SEARCH_INDEXES = {
  articles: 'articles',
  cases: 'cases',
  collectionDocuments: 'collection-documents',
  collectionFiles: 'collection-files',
  collectionFolders: 'collection-folders',
  definitions: 'definitions',
  flashcards: 'flashcards',
  forumQuestions: 'forum-questions',
  tags: 'tags',
} as const;

export type SearchIndex = (typeof SEARCH_INDEXES)[keyof typeof SEARCH_INDEXES];

export const INDEX_OF_RESULT_TYPE: Record<SearchDocument['searchResultType'], SearchIndex> = {
  article: 'articles',
  case: 'cases',
  'collection-document': 'collection-documents',
  'collection-file': 'collection-files',
  'collection-folder': 'collection-folders',
  definition: 'definitions',
  flashcard: 'flashcards',
  'forum-question': 'forum-questions',
};

const COLLECTION_INDEXES = ['collection-documents', 'collection-files', 'collection-folders'] as const;

/** The tabs of the search page, with the indexes that each looks through. */
export const SEARCH_TAB_INDEXES = {
  all: ['articles', 'cases', 'definitions', 'flashcards', 'forum-questions', ...COLLECTION_INDEXES],
  articles: ['articles'],
  cases: ['cases'],
  definitions: ['definitions'],
  flashcards: ['flashcards'],
  'forum-questions': ['forum-questions'],
  ugc: COLLECTION_INDEXES,
} as const satisfies Record<string, readonly SearchIndex[]>;

export type SearchTab = keyof typeof SEARCH_TAB_INDEXES;

export const searchTabSchema = z.enum(Object.keys(SEARCH_TAB_INDEXES) as [SearchTab, ...SearchTab[]]);
