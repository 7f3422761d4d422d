/*
 * Stores which contents a user keeps, one row per user, kind and id. That primary key lets adding
 * be repeated without a duplicate, and removing deletes by the same three values. Only
 * removeBookmarksOf reaches across users.
 */
import type { Bookmark, BookmarkResourceType } from '@veltrana/shared/library/kinds';

import { type Database, insert } from '../database';

export const bookmarkTables = [
  `create table bookmark (
    userId text not null references user (id) on delete cascade,
    resourceType text not null,
    resourceId text not null,
    createdAt text not null,
    primary key (userId, resourceType, resourceId)
  )`,
];

/** The latest come first. */
export function readBookmarks(db: Database, userId: string, resourceType?: BookmarkResourceType) {
  // Without a kind, coalesce compares the column with itself, which lets each row through.
  // Bookmarks from the same millisecond are ordered by rowid, so the later insert still comes
  // first.
  return db
    .prepare<[object], Bookmark>(
      `select resourceId, resourceType from bookmark
       where userId = @userId and resourceType = coalesce(@resourceType, resourceType)
       order by createdAt desc, rowid desc`,
    )
    .all({ userId, resourceType: resourceType ?? null });
}

/** What is kept already stays where it is: a double click asks twice. */
export function addBookmark(db: Database, userId: string, bookmark: Bookmark, createdAt = new Date()) {
  // The ignored insert keeps the first createdAt, and with it the place in the list.
  insert(db, 'or ignore into bookmark', { ...bookmark, userId, createdAt: createdAt.toISOString() });
}

export function removeBookmark(db: Database, userId: string, bookmark: Bookmark) {
  // Deleting a bookmark that does not exist changes nothing and raises no error.
  db.prepare(
    'delete from bookmark where userId = @userId and resourceType = @resourceType and resourceId = @resourceId',
  ).run({ ...bookmark, userId });
}

/** When something is gone, nobody keeps it any longer. */
export function removeBookmarksOf(db: Database, { resourceId, resourceType }: Bookmark) {
  db.prepare('delete from bookmark where resourceType = ? and resourceId = ?').run(resourceType, resourceId);
}
