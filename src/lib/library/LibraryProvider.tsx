import type { ContentKind } from '@veltrana/shared/library/kinds';
import { createContext, type ReactNode, use, useMemo } from 'react';

import { countBookmarkedQuestions } from './bookmarkCounts';
import { LIBRARY_KINDS } from './kinds';
import { useToggleBookmark } from './mutations';
import { type BookmarksView, useBookmarks, useForumQuestionsCount } from './queries';
import { type LibraryState, useLibraryCatalog } from './useLibraryCatalog';

type BookmarkTarget = { id: string; kind: ContentKind };

/** What every bookmark button below `/library` goes by. */
export type LibraryBookmarks = {
  /** Of contents; questions of the forum are in `questionIds`. */
  ids: ReadonlySet<string>;
  questionIds: readonly string[];
  isLoading: boolean;
  /** Whether buttons may be pressed: without the list nobody knows what a press would do. */
  canToggle: boolean;
  /** Why there is no list. */
  error: BookmarksView['error'];
  retry: () => void;
  has: (target: BookmarkTarget) => boolean;
  toggle: (target: BookmarkTarget) => void;
};

type LibraryContextValue = { state: LibraryState; bookmarks: LibraryBookmarks };

const LibraryContext = createContext<LibraryContextValue | null>(null);

/** Gives everything below `/library` the same catalogue and the same bookmarks. */
export function LibraryProvider({ children }: { children: ReactNode }) {
  const state = useLibraryCatalog();
  const bookmarks = useLibraryBookmarks();
  const value = useMemo(() => ({ state, bookmarks }), [state, bookmarks]);
  return <LibraryContext value={value}>{children}</LibraryContext>;
}

export function useLibrary() {
  const library = use(LibraryContext);
  if (!library) throw new Error('useLibrary must be used inside LibraryProvider');
  return library;
}

export function useLibraryBookmarks(): LibraryBookmarks {
  const { bookmarks, error, hasArrived, refetch } = useBookmarks();
  const toggle = useToggleBookmark();

  return useMemo(() => {
    const idsOf = (isQuestion: boolean) =>
      bookmarks
        .filter(({ resourceType }) => (resourceType === 'forumQuestion') === isQuestion)
        .map(({ resourceId }) => resourceId);
    const ids = new Set(idsOf(false));
    const has = ({ id }: BookmarkTarget) => ids.has(id);

    return {
      ids,
      questionIds: idsOf(true),
      isLoading: !hasArrived && !error,
      canToggle: hasArrived,
      error: hasArrived ? null : error,
      retry: () => void refetch(),
      has,
      toggle: (target) => {
        const resourceType = LIBRARY_KINDS[target.kind].bookmarkType;
        if (hasArrived) toggle({ resourceId: target.id, resourceType }, has(target));
      },
    };
  }, [bookmarks, error, hasArrived, refetch, toggle]);
}

/** How much is bookmarked, questions included. Contents that the library no longer has don't count. */
export function useBookmarkCount() {
  const { state, bookmarks } = useLibrary();
  const { ids, isLoading, questionIds } = bookmarks;
  const { data: questions } = useForumQuestionsCount({ enabled: !isLoading, questionIds });

  const known =
    state.status === 'success' ? [...ids].filter((id) => state.catalog.itemsById.has(id)) : [...ids];
  return known.length + countBookmarkedQuestions(questions?.count, questionIds);
}
