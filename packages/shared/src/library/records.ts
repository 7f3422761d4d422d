import type { CaisyRichTextField } from '@veltrana/caisy-rich-text-renderer';

import type { GameEntry } from '../cases/games';
import type { ContentKind } from './kinds';

/*
 * What editors write, as everybody reads it. The CMS sends null for what an editor left out; whoever reads a field says
 * what its absence means.
 */

export type Article = Content & {
  __typename: 'Article';
  knowledgeLevel?: 'basic' | 'intermediate' | 'advanced' | null;
};

export type Case = Content & {
  __typename: 'Case';
  durationToCompleteInMinutes?: number | null;
  /** A test of a learning path, which is no case of the library. */
  isLearningPathTest?: boolean | null;
  facts?: ContentRichText | null;
  /** The model solution; `fullTextTasks` is the guided one. */
  resolution?: ContentRichText | null;
};

type Content = {
  id?: string | null;
  title?: string | null;
  _meta?: EntryMeta | null;
  /** The place among the contents of a topic. */
  sorting?: number | null;
  legalArea?: LegalAreaReference | null;
  /** The first one counts. */
  mainCategoryField?: readonly (MainCategory | null)[] | null;
  topic?: readonly (TopicReference | null)[] | null;
  tags?: readonly (Tag | null)[] | null;
  fullTextTasks?: ContentRichText | null;
};

/** A ruling of current law or an item of the method school; `rulingKind` tells them apart. */
export type RecentRulingCase = {
  __typename: 'RecentRulingCase';
  id?: string | null;
  title?: string | null;
  _meta?: EntryMeta | null;
  sorting?: number | null;
  type?: string | null;
  /** When the court decided. */
  date?: string | null;
  image?: CaisyAsset | null;
  /** The introduction. */
  facts?: ContentRichText | null;
  fullTextTasks?: ContentRichText | null;
  estimatedReadingTime?: number | null;
  /** The first one counts. */
  methodSchoolArea?: readonly (MethodSchoolArea | null)[] | null;
};

/** What lists tell of a content. Its texts come with the content itself, but for a ruling's introduction. */
export type ListedArticle = Omit<Article, 'fullTextTasks'>;
export type ListedCase = Omit<Case, 'facts' | 'fullTextTasks' | 'resolution'>;
export type ListedRuling = Omit<RecentRulingCase, 'fullTextTasks'>;

export type EntryMeta = { createdAt?: string | null; updatedAt?: string | null };
export type LegalAreaReference = Pick<LegalArea, 'id' | 'legalAreaName' | 'sorting'>;
export type TopicReference = Pick<Topic, 'id' | 'topicName' | 'sorting'>;
export type Tag = { id?: string | null; tagName?: string | null };
export type MethodSchoolArea = { id?: string | null; name?: string | null; sorting?: number | null };

export type MainCategory = { id: string; mainCategory?: string | null; slug?: string | null };

export type LegalArea = {
  id?: string | null;
  legalAreaName?: string | null;
  sorting?: number | null;
  mainCategory?: { mainCategory?: string | null } | null;
};

export type Topic = {
  id?: string | null;
  topicName?: string | null;
  sorting?: number | null;
  /** Stands where the contents would, while there are none. */
  emptyMessage?: string | null;
  legalAreas?: readonly ({ id?: string | null } | null)[] | null;
};

export type ContentRichText = CaisyRichTextField<ContentConnection>;

/** What a text shows between its blocks: a `documentLink` names it by its id. */
export type ContentConnection = AssetEntry | CalloutEntry | GameEntry;

export type AssetEntry = CaisyAsset & { __typename: 'Asset'; id: string };

export type CalloutEntry = {
  __typename: 'Callout';
  id: string;
  calloutType?: string | null;
  text?: ContentRichText | null;
};

/** An image of the CMS. Its service delivers any width of it. */
export type CaisyAsset = {
  id?: string | null;
  src?: string | null;
  width?: number | null;
  height?: number | null;
  blurHash?: string | null;
  title?: string | null;
  description?: string | null;
};

export type Definition = {
  title: string;
  slug: string;
  subtitle?: string | null;
  text: ContentRichText;
  usedIn: readonly DefinitionUsage[];
  /** Null: the term has no place in the library's tree. */
  breadcrumb: DefinitionBreadcrumb | null;
};

export type DefinitionUsage = {
  id: string;
  kind: ContentKind;
  title: string;
  legalAreaId?: string | null;
};

type DefinitionBreadcrumb = { mainCategory: NamedSlug; legalArea: NamedSlug };
type NamedSlug = { name: string; slug: string };

export type DefinitionSummary = { id: string; slug: string; title: string; subtitle?: string | null };

/** By the ids of the main categories, of the legal areas, and of the topics within each legal area. */
export type DefinitionCounts = {
  mainCategories: Readonly<Record<string, number>>;
  legalAreas: Readonly<Record<string, number>>;
  topics: Readonly<Record<string, Readonly<Record<string, number>>>>;
};
