/*
 * Loads the library lists and one's own flashcard sets, and offers them as picker items with a
 * status for each kind. Query data passes through memoized mappings, so unchanged data gives the
 * same arrays and map again. contentById covers the library alone, including cases and articles
 * that items leaves out, so a set has to be looked up in items. Retrying asks again for failed
 * queries and leaves the others.
 */
import { useQueries, useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';

import { isMissing, type Loadable } from '@/lib/api/loadable';
import { flashcardQueries, useGetFlashcardsSetsByIdsForOverview } from '@/lib/flashcards/queries';
import { libraryQueries } from '@/lib/library/queries';

import {
  caseAndArticleItems,
  type ContentPickerItem,
  type ContentPickerKind,
  flashcardSetItems,
  type LibraryPickerKind,
  methodSchoolItems,
  recentRulingItems,
} from './pickerItems';

export type PickerStatus = { hasError: boolean; isPending: boolean };

/** All that can be picked, from the library and from one's own flashcards. */
export function useContentPickerItems() {
  const library = useLibraryPickerItems();
  const sets = useFlashcardSetPickerItems();
  const items = useMemo(() => [...library.items, ...sets.items], [library.items, sets.items]);
  // sets carries items and retry too, but PickerStatus exposes just the two flags.
  const status: Record<ContentPickerKind, PickerStatus> = { ...library.status, set: sets };

  return {
    items,
    contentById: library.contentById,
    status,
    retry: () => Promise.all([library.retry(), sets.retry()]),
  };
}

/** The library as contents for tasks, built anew only when one of its lists changes. */
export function useLibraryPickerItems() {
  const queries = useQueries({
    queries: [
      libraryQueries.cases(),
      libraryQueries.articles(),
      libraryQueries.recentRulings(),
      libraryQueries.methodSchool(),
    ],
  });
  const [cases, articles, rulings, methodSchool] = queries;

  // Cases and articles have a memo of their own, so a change in the rulings doesn't sort them
  // again.
  const legalContents = useMemo(
    () => caseAndArticleItems(cases.data ?? [], articles.data ?? []),
    [cases.data, articles.data],
  );
  const { contentById, items } = useMemo(() => {
    // satisfies makes the compiler demand a list here for a kind newly added to LibraryPickerKind.
    const others = {
      recentRuling: recentRulingItems(rulings.data ?? []),
      methodSchool: methodSchoolItems(methodSchool.data ?? []),
    } satisfies Record<Exclude<LibraryPickerKind, 'article' | 'case'>, ContentPickerItem[]>;
    const all = [...legalContents, ...Object.values(others).flat()];
    return {
      // Learning paths also hold cases and articles that belong to no legal area.
      contentById: new Map(all.map((item) => [item.id, item])),
      items: all.filter(({ kind, legalAreaId }) => legalAreaId || (kind !== 'case' && kind !== 'article')),
    };
  }, [legalContents, rulings.data, methodSchool.data]);

  const status: Record<LibraryPickerKind, PickerStatus> = {
    case: statusOf(cases),
    article: statusOf(articles),
    recentRuling: statusOf(rulings),
    methodSchool: statusOf(methodSchool),
  };
  return {
    items,
    contentById,
    status,
    hasError: queries.some(isMissing),
    isPending: queries.some(({ isPending }) => isPending),
    retry: () => refetchFailed(queries),
  };
}

export function useFlashcardSetPickerItems() {
  const allSets = useQuery(flashcardQueries.allSets());
  const ids = useMemo(() => livingSetIds(allSets.data), [allSets.data]);
  const query = useGetFlashcardsSetsByIdsForOverview({ ids });
  const { data } = query;
  const items = useMemo((): ContentPickerItem[] => {
    const living = new Set(livingSetIds(allSets.data)); // while a changed list loads, the answer for the last one stays
    return flashcardSetItems((data ?? []).filter(({ id }) => living.has(id)));
  }, [data, allSets.data]);

  // With no living sets, the second query isn't waited for, so somebody without flashcards isn't
  // left pending.
  return {
    items,
    hasError: isMissing(allSets) || isMissing(query),
    isPending: allSets.isPending || (query.isPending && ids.length > 0),
    retry: () => refetchFailed([allSets, query]),
  };
}

function livingSetIds(sets: readonly { id: string; deletedAt: unknown }[] = []) {
  // Keeps sets whose deletedAt is exactly null. Sorting gives the same ids for the same sets,
  // whatever order they arrive in, so a new order alone doesn't change what the second query is
  // asked for.
  return sets.flatMap(({ deletedAt, id }) => (deletedAt === null ? id : [])).sort();
}

function statusOf(query: Loadable<unknown>): PickerStatus {
  return { hasError: isMissing(query), isPending: query.isPending };
}

/**
 * Filters by isError, so loaded lists aren't fetched again; if none has failed, it resolves
 * without a request.
 */
export async function refetchFailed(queries: readonly Pick<Loadable<unknown>, 'isError' | 'refetch'>[]) {
  await Promise.all(queries.filter(({ isError }) => isError).map(({ refetch }) => refetch()));
}
