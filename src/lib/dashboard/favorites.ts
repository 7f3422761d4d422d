/*
 * Gathers the user's bookmarks and the entries they point to, and returns them twice: as full
 * entries per kind and as one flat list of small uniform records. useBookmarks gives the ids, five
 * queries give the entries, pickBookmarked keeps those whose id is bookmarked, and toFavorites, or
 * the inline mapping for questions, reduces them to id, title and date. The questions alone wait
 * for the bookmarks, since their ids are part of the request.
 */
import { keepPreviousData, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import type { Bookmark, BookmarkResourceType } from '@veltrana/shared/library/kinds';
import type { EntryMeta } from '@veltrana/shared/library/records';

import { isAwaited, isMissing } from '@/lib/api/loadable';
import { forumQueries } from '@/lib/forum/queries';
import { libraryQueries, useBookmarks } from '@/lib/library/queries';

type FavoriteType = Exclude<BookmarkResourceType, 'forumQuestion'> | 'question';
export type DashboardFavorite = {
  createdAt: string;
  favoriteType: FavoriteType;
  resourceId: string;
  title: string;
};

/**
 * Translates back to the bookmark's own type. Only the question differs, and the Record makes the
 * compiler demand an entry for a newly added kind.
 */
export const FAVORITE_BOOKMARK_TYPES: Record<FavoriteType, BookmarkResourceType> = {
  article: 'article',
  case: 'case',
  methodSchool: 'methodSchool',
  question: 'forumQuestion',
  recentRulingCase: 'recentRulingCase',
};

/**
 * Here it limits the request for questions; the other kinds are not cut in this hook.
 */
export const DASHBOARD_LIST_LIMIT = 6;

export function favoriteQuestions(questionIds: string[]) {
  return forumQueries.questions({
    limit: DASHBOARD_LIST_LIMIT,
    sort: 'newest',
    view: { type: 'ids', questionIds },
  });
}

/** What the user has kept for later, kind by kind. What has left the library since is left out. */
export function useDashboardFavorites() {
  const {
    articlesBookmarks,
    casesBookmarks,
    error,
    hasArrived,
    isLoading: isUseBookmarksLoading,
    methodSchoolBookmarks,
    questionsBookmarks,
    recentRulingCasesBookmarks,
  } = useBookmarks();
  const questionIds = questionsBookmarks.map(({ resourceId }) => resourceId);
  // The hooks run in this fixed order on each render. The satisfies clause makes a forgotten kind
  // a type error, and isLoading and isError below cover whatever is listed here.
  const lists = {
    article: useQuery(libraryQueries.articles()),
    case: useQuery(libraryQueries.cases()),
    methodSchool: useQuery(libraryQueries.methodSchool()),
    question: useInfiniteQuery({
      ...favoriteQuestions(questionIds),
      enabled: hasArrived && questionIds.length > 0,
      placeholderData: keepPreviousData, // what is no longer kept is left out below
    }),
    recentRulingCase: useQuery(libraryQueries.recentRulings()),
  } satisfies Record<FavoriteType, unknown>;

  const bookmarkedCases = pickBookmarked(lists.case.data, casesBookmarks);
  const bookmarkedArticles = pickBookmarked(lists.article.data, articlesBookmarks);
  // One page is enough, because the request asks for no more than six questions. While new ids
  // load, the page may still be that of the previous ids, and the filter drops what is no longer
  // bookmarked.
  const bookmarkedQuestions = pickBookmarked(lists.question.data?.pages[0]?.questions, questionsBookmarks);
  const bookmarkedRecentRulingCases = pickBookmarked(lists.recentRulingCase.data, recentRulingCasesBookmarks);
  const bookmarkedMethodSchoolCases = pickBookmarked(lists.methodSchool.data, methodSchoolBookmarks);

  // The order of these keys is the order of the kinds in favoritesList, which is not sorted by
  // date here.
  const favorites: Record<FavoriteType, DashboardFavorite[]> = {
    case: toFavorites('case', bookmarkedCases),
    article: toFavorites('article', bookmarkedArticles),
    question: bookmarkedQuestions.map(({ createdAt, id, title }) => ({
      createdAt: createdAt.toISOString(),
      favoriteType: 'question',
      resourceId: id,
      title,
    })),
    // The CMS doesn't date all of them. Those without a date count as new.
    recentRulingCase: toFavorites(
      'recentRulingCase',
      bookmarkedRecentRulingCases,
      lists.recentRulingCase.dataUpdatedAt,
    ),
    methodSchool: toFavorites('methodSchool', bookmarkedMethodSchoolCases, lists.methodSchool.dataUpdatedAt),
  };
  const sources = Object.values(lists);
  const isLoading = isUseBookmarksLoading || sources.some(isAwaited);
  return {
    favoritesList: Object.values(favorites).flat(),
    bookmarkedArticles,
    bookmarkedCases,
    bookmarkedMethodSchoolCases,
    bookmarkedQuestions,
    bookmarkedRecentRulingCases,
    areArticlesLoading: isAwaited(lists.article),
    areQuestionsLoading: isAwaited(lists.question),
    isMethodSchoolLoading: isAwaited(lists.methodSchool),
    isRecentRulingCasesLoading: isAwaited(lists.recentRulingCase),
    isUseBookmarksLoading,
    isUseCasesLoading: isAwaited(lists.case),
    isLoading,
    /** Whether an empty list may only lack what could not be loaded. */
    isError: (!hasArrived && error !== null) || sources.some(isMissing),
  };
}

function pickBookmarked<Entry extends { id?: string | null }>(
  entries: readonly Entry[] = [],
  bookmarks: readonly Bookmark[],
) {
  // The type admits null and undefined so that entries without an id can be looked up; the set
  // itself holds bookmark ids, so such entries never match.
  const ids = new Set<string | null | undefined>(bookmarks.map(({ resourceId }) => resourceId));
  // The result follows the order of the entries, not that of the bookmarks.
  return ids.size > 0 ? entries.filter(({ id }) => ids.has(id)) : [];
}

type CmsEntry = { id?: string | null; title?: string | null; _meta?: EntryMeta | null };

function toFavorites(favoriteType: FavoriteType, entries: readonly CmsEntry[], timeOfUndated?: number) {
  return entries.flatMap(({ _meta, id, title }): DashboardFavorite[] => {
    // An undated entry takes the time its list was last loaded, if the caller gave one. Cases and
    // articles come without it, so an undated one is missing from favoritesList yet still present
    // in bookmarkedCases or bookmarkedArticles.
    const createdAt = _meta?.createdAt ?? (timeOfUndated && new Date(timeOfUndated).toISOString());
    return id && title && createdAt ? [{ createdAt, favoriteType, resourceId: id, title }] : [];
  });
}
