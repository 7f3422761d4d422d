/*
 * Describes how the library's data is queried and offers hooks on top of it. `libraryQueries`
 * builds the options, keys included, so that hooks and cache writers elsewhere address the same
 * entries. `useBookmarks` lays presses still on their way over the list from the server. The
 * content hooks sort by title while selecting, which leaves the cached lists in the order the
 * server gave them. Hooks with an optional id or an empty request stay disabled until there is
 * something to ask for.
 */
import { hashKey, useMutationState, useQuery } from '@tanstack/react-query';
import type { inferInput } from '@trpc/tanstack-react-query';
import { RULING_KINDS } from '@veltrana/shared/library/contentPieces';
import type { DefinitionScope } from '@veltrana/shared/library/definitionScope';
import type { Bookmark, BookmarkResourceType, ContentKind } from '@veltrana/shared/library/kinds';
import type { ListedArticle, ListedCase, ListedRuling } from '@veltrana/shared/library/records';
import { lazily } from '@veltrana/utils/lazily';
import { useMemo } from 'react';

import { api, CHANGES_ELSEWHERE } from '@/lib/api';
import { isAwaited } from '@/lib/api/loadable';
import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { forumQueries } from '@/lib/forum/queries';

import { type BookmarkChange, changeBookmarks } from './bookmarkChange';

export type ViewedItemType = NonNullable<inferInput<typeof api.views.getViewsHistory>['itemTypes']>[number];

const VIEWS_HISTORY_INITIAL_PAGE_SIZE = 15;
const VIEWS_HISTORY_PAGE_SIZE = 10;

/**
 * Each entry is a function that returns fresh options, so callers can spread them and add their
 * own, or take just the `queryKey` to write into the cache.
 */
export const libraryQueries = {
  articles: () => api.caisy.app.getAllArticles.queryOptions(),
  cases: () => api.caisy.app.getAllCases.queryOptions(),
  recentRulings: () => api.caisy.app.getAllRecentRulingCasesRechtAktuell.queryOptions(),
  methodSchool: () => api.caisy.app.getAllRecentRulingCasesMethodSchool.queryOptions(),
  mainCategories: () => api.caisy.app.getAllMainCategories.queryOptions(),
  legalAreas: () => api.caisy.app.getAllLegalAreas.queryOptions(),
  topics: () => api.caisy.app.getAllTopics.queryOptions(),

  article: (id: string) => api.caisy.app.getArticleById.queryOptions({ id }),
  /** Null where there is none. */
  ruling: (id: string) => api.caisy.app.getRecentRulingCaseById.queryOptions({ id }),

  /** Answers older slugs, too. */
  definition: (slug: string) => api.caisy.app.getDefinitionBySlug.queryOptions({ slug }),
  definitions: (scope: DefinitionScope) => api.caisy.app.getDefinitionsOf.queryOptions(scope),
  definitionCounts: () => api.caisy.app.getDefinitionCounts.queryOptions(),

  casesProgress: () => api.casesProgress.getCasesProgress.queryOptions(undefined, CHANGES_ELSEWHERE),
  rulingsProgress: () =>
    api.recentRulingCaseProgress.getRecentRulingCasesProgress.queryOptions(undefined, CHANGES_ELSEWHERE),
  /** Ids of what is marked as read. */
  readArticles: () => api.views.getReadArticles.queryOptions(undefined, CHANGES_ELSEWHERE),
  articleHasRead: (articleId: string) =>
    api.views.getArticleHasRead.queryOptions(articleId, CHANGES_ELSEWHERE),
  /** Ids of what was ever opened. */
  seenArticles: () => api.views.getSeenArticles.queryOptions(undefined, CHANGES_ELSEWHERE),

  /** The latest look at each content of a type. */
  lastViewed: (itemType: ViewedItemType) => api.views.getLastViewedContentItems.queryOptions({ itemType }),

  /** What is kept for later: everything, or what is of one type. */
  bookmarks: (resourceType?: BookmarkResourceType) =>
    api.bookmarks.getAllBookmarks.queryOptions({ resourceType }, CHANGES_ELSEWHERE),

  /** Of all kinds, or of those given. */
  viewsHistory: (itemTypes?: readonly ViewedItemType[]) =>
    api.views.getViewsHistory.infiniteQueryOptions(
      {
        initialPageSize: VIEWS_HISTORY_INITIAL_PAGE_SIZE,
        loadMorePageSize: VIEWS_HISTORY_PAGE_SIZE,
        itemTypes: itemTypes && [...itemTypes],
      },
      { getNextPageParam: ({ nextCursor }) => nextCursor, refetchOnMount: 'always' },
    ),
};

/** All contents of each kind. */
export const contentQueries = {
  article: libraryQueries.articles,
  case: libraryQueries.cases,
  methodSchool: libraryQueries.methodSchool,
  recentRuling: libraryQueries.recentRulings,
} satisfies Record<ContentKind, () => unknown>;

/** All that the CMS keeps as rulings, a list for each kind. */
export const rulingQueries = () => RULING_KINDS.map((kind) => contentQueries[kind]());

/**
 * Hooks spread these after the query's own options, so what a caller gives here wins.
 */
type QueryOptions = { enabled?: boolean; refetchOnMount?: boolean | 'always'; staleTime?: number };

/**
 * One shared array, so that the memo in `useBookmarks` doesn't see a new value on each render
 * while there is no data.
 */
const NO_BOOKMARKS: Bookmark[] = [];

export function useBookmarks(resourceType?: BookmarkResourceType, options?: QueryOptions) {
  const query = useQuery({ ...libraryQueries.bookmarks(resourceType), ...options });
  const { data, error, refetch } = query;
  const changes = useBookmarkChanges(resourceType);
  // The pending changes are applied to the server's list one after another, so a later press on
  // the same bookmark builds on the result of the earlier one. Before the list has arrived they
  // are applied to an empty one, which is why `hasArrived` looks at `data` and not at the length.
  const bookmarks = useMemo(() => changes.reduce(changeBookmarks, data ?? NO_BOOKMARKS), [changes, data]);
  // Filters the merged list, so presses on their way show up in the lists by type, too.
  const ofType = (type: BookmarkResourceType) => bookmarks.filter((entry) => entry.resourceType === type);

  return {
    bookmarks,
    articlesBookmarks: ofType('article'),
    casesBookmarks: ofType('case'),
    methodSchoolBookmarks: ofType('methodSchool'),
    questionsBookmarks: ofType('forumQuestion'),
    recentRulingCasesBookmarks: ofType('recentRulingCase'),
    error,
    isLoading: isAwaited(query),
    /** Whether the list above is more than the want of one. */
    hasArrived: data !== undefined,
    refetch,
  };
}

/** On their way. They show at once, and are gone by themselves if they are refused. */
function useBookmarkChanges(resourceType?: BookmarkResourceType) {
  // The path key is a prefix of the keys of all bookmark mutations, so one filter catches
  // additions and removals. Mutations that wait for their turn in a scope are pending as well and
  // therefore included.
  const changes = useMutationState({
    filters: { mutationKey: api.bookmarks.pathKey(), status: 'pending' },
    // Keys are arrays, and two equal ones needn't be the same object, so their hashes are
    // compared. Whatever isn't an addition counts as a removal, so another mutation below
    // `api.bookmarks` would be taken for one.
    select: ({ options: { mutationKey }, state }): BookmarkChange => ({
      bookmark: state.variables as Bookmark,
      isKept: hashKey(mutationKey ?? []) === hashKey(api.bookmarks.addBookmark.mutationKey()),
    }),
  });
  // A list of one type must not receive changes of another. Without a type every change passes.
  // The memo keeps the array's identity, on which the memo in `useBookmarks` depends.
  return useMemo(
    () => changes.filter(({ bookmark }) => !resourceType || bookmark.resourceType === resourceType),
    [changes, resourceType],
  );
}

export type BookmarksView = ReturnType<typeof useBookmarks>;

export function useSeenArticles(options?: QueryOptions) {
  return useQuery({ ...libraryQueries.seenArticles(), ...options });
}

/** Whether an article is marked as read. */
export function useArticleHasRead(articleId: string | undefined) {
  // Without an id the query is disabled, so the empty string only fills the key and is never sent.
  // `enabled` has to come after the spread to take effect.
  const query = useQuery({
    ...libraryQueries.articleHasRead(articleId ?? ''),
    enabled: articleId !== undefined,
  });
  // False also stands for an answer that hasn't come yet. Who needs the difference looks at `data`
  // or the state of the query.
  return { ...query, hasRead: query.data ?? false };
}

type QuestionsCountRequest = { enabled?: boolean; questionIds: readonly string[] };

export function useForumQuestionsCount({ enabled = true, questionIds }: QuestionsCountRequest) {
  // An empty list of ids asks for nothing, even if the caller enables the query.
  return useQuery({
    ...forumQueries.questionsCount(questionIds),
    enabled: enabled && questionIds.length > 0,
  });
}

/**
 * Shared empty lists give callers the same reference on each render, so effects and memos that
 * depend on them don't run again while data is missing.
 */
const NO_ARTICLES: ListedArticle[] = [];
const NO_CASES: ListedCase[] = [];
const NO_RULINGS: ListedRuling[] = [];

/** By title, as the next three. */
export function useArticles() {
  // `sortByTitle` is a constant function, so the query library can reuse the sorted result until
  // the data changes. An inline function would sort again on each render.
  const query = useQuery({ ...libraryQueries.articles(), select: sortByTitle });
  return { ...query, allArticles: query.data ?? NO_ARTICLES };
}

export function useCases() {
  const query = useQuery({ ...libraryQueries.cases(), select: sortByTitle });
  return { ...query, allCases: query.data ?? NO_CASES };
}

/** @public */
export function useRecentRulingCasesRechtAktuell() {
  const { data, error, isLoading } = useQuery({ ...libraryQueries.recentRulings(), select: sortByTitle });
  return { allRecentRulingCasesRechtAktuell: data ?? NO_RULINGS, error, isLoading };
}

/** @public */
export function useRecentRulingCasesMethodSchool() {
  const { data, error, isLoading } = useQuery({ ...libraryQueries.methodSchool(), select: sortByTitle });
  return { allRecentRulingCasesMethodSchool: data ?? NO_RULINGS, error, isLoading };
}

export function useMainCategories() {
  return useQuery(libraryQueries.mainCategories());
}

export function useDefinitionBySlug(slug: string | undefined) {
  return useQuery({
    ...libraryQueries.definition(slug ?? ''),
    enabled: slug !== undefined,
    // The count starts at 0, so failures 0 and 1 are retried and the third attempt is the last. A
    // definition that doesn't exist fails at once, since asking again wouldn't change the answer.
    retry: (earlierFailures, error) => earlierFailures < 2 && !hasClientErrorIdentifier(error, 'not-found'),
  });
}

export function useDefinitionsOf(scope: DefinitionScope) {
  return useQuery(libraryQueries.definitions(scope));
}

export function useDefinitionCounts() {
  return useQuery(libraryQueries.definitionCounts());
}

/**
 * Without a locale the collator follows the one of the runtime, so the order of titles can differ
 * between users.
 */
const ownCollation = lazily(() => new Intl.Collator());

/**
 * `toSorted` returns a new array. Sorting in place would change the list in the query cache, which
 * other readers share. An entry without a title is compared as an empty string and so stands
 * before the titled ones.
 */
function sortByTitle<Entry extends { title?: string | null }>(entries: readonly Entry[]) {
  return entries.toSorted((a, b) => ownCollation().compare(a.title ?? '', b.title ?? ''));
}
