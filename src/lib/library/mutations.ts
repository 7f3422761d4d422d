/*
 * Sends bookmarks, views and read marks to the server and brings the query cache in line
 * afterwards. A bookmark button goes through `useToggleBookmark`, whose success handler edits the
 * cached lists in place, while the press in between is shown by `useBookmarks`. Read marks write
 * the server's answer into the article's own query and name further queries to invalidate.
 */
import type { Bookmark } from '@veltrana/shared/library/kinds';
import { useCallback } from 'react';

import { trackContentEventWithKnownTier } from '@/lib/analytics/productAnalytics';
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

import { type BookmarkChange, changeBookmarks } from './bookmarkChange';
import { libraryQueries } from './queries';

const { bookmarks, views } = api;

export const useAddBookmark = createMutation(bookmarks.addBookmark, {
  toast: { mode: 'error-only', errorTitle: 'Lesezeichen konnte nicht hinzugefügt werden' },
  // The second argument is what the mutation was called with, here the bookmark itself. The
  // server's answer isn't used.
  onSuccess: (_, bookmark) => showChange({ bookmark, isKept: true }),
});

export const useRemoveBookmark = createMutation(bookmarks.removeBookmark, {
  toast: { mode: 'error-only', errorTitle: 'Lesezeichen konnte nicht entfernt werden' },
  onSuccess: (_, bookmark) => showChange({ bookmark, isKept: false }),
});

/** So that the last press counts, however fast they follow. */
const IN_TURN = { scope: { id: 'bookmarks' } };

/** For every bookmark button. What it shows comes from `useBookmarks`, which knows of presses on their way. */
export function useToggleBookmark() {
  // Adding and removing share one scope, so a removal pressed right after an addition waits until
  // that has finished.
  const { mutate: add } = useAddBookmark(IN_TURN);
  const { mutate: remove } = useRemoveBookmark(IN_TURN);
  return useCallback(
    (bookmark: Bookmark, isKept: boolean) => (isKept ? remove : add)(bookmark),
    [add, remove],
  );
}

/** Until the list is read again. */
function showChange(change: BookmarkChange) {
  // A bookmark can stand in two cached lists, the one of everything and the one of its type. A
  // list that was never loaded stays unset, because the updater then returns undefined.
  for (const type of [undefined, change.bookmark.resourceType]) {
    queryClient.setQueryData(
      libraryQueries.bookmarks(type).queryKey,
      (bookmarks) => bookmarks && changeBookmarks(bookmarks, change),
    );
  }
}

/** Remembers that the user looked at something. */
export const useAddContentItemView = createMutation(views.addContentItemView, {
  toast: { mode: 'silent' },
  invalidateQueries: [
    views.getSeenArticles.queryKey(),
    views.getLastViewedContentItems.queryKey(),
    views.getContentItemViewsCount.queryKey(),
  ],
});

const READ_MARKS = [
  views.getArticleHasRead.queryKey(),
  views.getReadArticles.queryKey(),
  api.learningPath.getAllLearningPathsProgressForOverview.queryKey(),
];

export const useSetArticleHasReadMutation = createMutation(views.setArticleHasRead, {
  toast: { mode: 'silent' },
  invalidateQueries: READ_MARKS,
  // The article's id is a field of the variables here. The toggle below is called with the bare
  // id, so it can pass `takeReadMark` directly.
  onSuccess: (hasRead, { articleId }) => takeReadMark(hasRead, articleId),
});

/** @public */
export const useToggleArticleHasRead = createMutation(views.toggleArticleHasRead, {
  toast: { mode: 'silent' },
  invalidateQueries: READ_MARKS,
  onSuccess: takeReadMark,
});

function takeReadMark(hasRead: boolean, articleId: string) {
  queryClient.setQueryData(libraryQueries.articleHasRead(articleId).queryKey, hasRead);
  // Only marking as read is tracked, not taking the mark back.
  if (hasRead) trackContentEventWithKnownTier('learning_action_completed', 'article', articleId);
}
