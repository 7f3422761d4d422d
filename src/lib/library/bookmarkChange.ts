/*
 * Works out the bookmarks after one press and leaves the given list unchanged.
 */
import type { Bookmark } from '@veltrana/shared/library/kinds';

export type BookmarkChange = { bookmark: Bookmark; isKept: boolean };

export function changeBookmarks(bookmarks: Bookmark[], { bookmark, isKept }: BookmarkChange) {
  const others = bookmarks.filter(({ resourceId }) => resourceId !== bookmark.resourceId);
  if (!isKept) return others;
  // Already there: the same array comes back, without a double.
  return others.length < bookmarks.length ? bookmarks : [bookmark, ...bookmarks];
}
