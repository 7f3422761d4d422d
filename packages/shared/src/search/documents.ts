type MainCategory = { id: string; mainCategory: string };
type LegalArea = { id: string; legalAreaName: string };
type Topic = { id: string; topicName: string };
type Tag = { id: string; tagName: string };
type Named = { id: string; name: string };

type ContentDocument = {
  id: string;
  title: string;
  content?: string;
  mainCategory?: MainCategory;
  legalArea?: LegalArea;
  topic?: readonly Topic[];
  tags?: readonly Tag[];
};

export type ArticleDocument = ContentDocument & {
  searchResultType: 'article';
  /** Rulings and the method school are searched as articles. */
  cmsType?: 'article' | 'recht-aktuell' | 'method-school';
};

export type CaseDocument = ContentDocument & { searchResultType: 'case' };

export type DefinitionDocument = {
  searchResultType: 'definition';
  id: string;
  title: string;
  slug: string;
  content?: string;
  legalArea?: readonly LegalArea[];
  mainCategory?: MainCategory;
};

export type ForumQuestionDocument = {
  searchResultType: 'forum-question';
  id: string;
  title: string;
  /** All that its author wrote below the title. */
  text: string;
  /** The asker. */
  userId: string;
  /** Absent on a question about a legal field. */
  audience?: 'university';
  university?: string;
  legalFields?: readonly Named[];
  subfields?: readonly Named[];
  topics?: readonly Named[];
};

export type FlashcardDocument = {
  searchResultType: 'flashcard';
  id: string;
  content: string;
  tags?: readonly Tag[];
};

export type CollectionFolderDocument = { searchResultType: 'collection-folder'; id: string; name: string };

export type CollectionDocumentDocument = {
  searchResultType: 'collection-document';
  id: string;
  name: string;
  textContent?: string;
  parentId?: string;
};

export type CollectionFileDocument = {
  searchResultType: 'collection-file';
  id: string;
  name: string;
  /** Absent at the top level. */
  parentId?: string;
  fileType: 'image' | 'pdf' | 'unknown';
};

/** What the search finds: one document of one of its indexes. */
export type SearchDocument =
  | ArticleDocument
  | CaseDocument
  | CollectionDocumentDocument
  | CollectionFileDocument
  | CollectionFolderDocument
  | DefinitionDocument
  | FlashcardDocument
  | ForumQuestionDocument;
