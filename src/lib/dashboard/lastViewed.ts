/*
 * Joins the user's view records with the library's entries, kind by kind, and merges the results
 * into one list sorted by date. For a kind, useLastViewed loads the views, takes the content query
 * from its caller and hands both to joinViews, which finds title and legal area by id.
 * useLastViewedContent runs all four kinds and holds the list back until each has arrived.
 */
import { useQuery } from '@tanstack/react-query';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import type { LegalAreaReference } from '@veltrana/shared/library/records';
import { useMemo } from 'react';

import { allOf, type Loadable } from '@/lib/api/loadable';
import { libraryQueries, type ViewedItemType } from '@/lib/library/queries';

export type LastViewedItem = {
  id: string;
  kind: ContentKind;
  title: string;
  /** The legal area. */
  meta: string | null;
  viewedDate: Date;
};

/** What the user looked at in the library, the latest first. It is one list or none: half of it would be a wrong one. */
export function useLastViewedContent() {
  const kinds = Object.values({
    case: useLastViewedCases(),
    article: useLastViewedArticles(),
    methodSchool: useLastViewedMethodSchoolItems(),
    recentRuling: useLastViewedRulings(),
  } satisfies Record<ContentKind, ReturnType<typeof useLastViewed>>);
  // If three kinds have arrived and one has not, the list is empty, and isLoading or isError has
  // to tell why.
  const items = kinds.every(({ hasArrived }) => hasArrived) ? kinds.flatMap((kind) => kind.items) : [];

  return {
    items: items.toSorted((a, b) => b.viewedDate.getTime() - a.viewedDate.getTime()),
    isLoading: kinds.some(({ isLoading }) => isLoading),
    /** Something is missing, and remains so while the next attempt runs. */
    isError: kinds.some(({ isError }) => isError),
    isRetrying: kinds.some(({ isRetrying }) => isRetrying),
    error: kinds.find(({ error }) => error)?.error ?? null,
  };
}

export function useLastViewedCases() {
  return useLastViewed('case', 'case', useQuery(libraryQueries.cases()));
}

export function useLastViewedArticles() {
  return useLastViewed('article', 'article', useQuery(libraryQueries.articles()));
}

export function useLastViewedMethodSchoolItems() {
  return useLastViewed('methodSchool', 'methodSchool', useQuery(libraryQueries.methodSchool()));
}

export function useLastViewedRulings() {
  return useLastViewed('recentRulingCase', 'recentRuling', useQuery(libraryQueries.recentRulings()));
}

type Content = { id?: string | null; title?: string | null; legalArea?: LegalAreaReference | null };

/**
 * The two names are separate because views and contents call rulings differently: recentRulingCase
 * is the type asked for, recentRuling the kind shown.
 */
function useLastViewed(itemType: ViewedItemType, kind: ContentKind, contents: Loadable<readonly Content[]>) {
  const views = useQuery(libraryQueries.lastViewed(itemType));
  // The empty defaults stand inside the callback: as dependencies they would be new arrays on each
  // render and defeat the memo.
  const items = useMemo(
    () => joinViews(kind, views.data ?? [], contents.data ?? []),
    [kind, views.data, contents.data],
  );
  const { data, error, isError, isFetching, isPending } = allOf(views, contents);
  // Before both queries have data, items is empty too, so hasArrived is what tells an empty
  // history from an unloaded one.
  return {
    items,
    error,
    isError,
    isRetrying: isError && isFetching,
    isLoading: isPending && !isError,
    hasArrived: data !== undefined,
  };
}

/** What has left the library since is left out. */
export function joinViews(
  kind: ContentKind,
  views: readonly { itemId: string; viewedDate: Date }[],
  contents: readonly Content[],
) {
  const contentsById = new Map(contents.map((content) => [content.id, content]));
  return views.flatMap(({ itemId, viewedDate }): LastViewedItem[] => {
    const content = contentsById.get(itemId);
    // Covers both an id that the library no longer has and an entry without a title.
    if (!content?.title) return [];
    const { legalArea, title } = content;
    return [{ id: itemId, kind, title, meta: legalArea?.legalAreaName ?? null, viewedDate }];
  });
}
