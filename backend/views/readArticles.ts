/*
 * Keeps which articles a user has read, one row per user and article. Unread has no row of its
 * own: taking a mark back deletes it.
 */
import { type Database, insert, readValues } from '../database';

export const readArticleTables = [
  `create table articleRead (
    userId text not null references user (id) on delete cascade,
    articleId text not null,
    readAt text not null,
    primary key (userId, articleId)
  )`,
];

export function readArticleIds(db: Database, userId: string) {
  return readValues<string>(db, 'select articleId from articleRead where userId = ? order by readAt', userId);
}

export function isArticleRead(db: Database, userId: string, articleId: string) {
  return (
    db.prepare('select 1 from articleRead where userId = ? and articleId = ?').get(userId, articleId) !==
    undefined
  );
}

/**
 * Marking again keeps the first time and so the article's place in the list; after unmarking, a
 * new mark puts it at the end. Sample data passes its own time.
 */
export function markArticle(
  db: Database,
  userId: string,
  { articleId, hasRead }: { articleId: string; hasRead: boolean },
  readAt = new Date(),
) {
  if (hasRead) {
    insert(db, 'or ignore into articleRead', { userId, articleId, readAt: readAt.toISOString() });
  } else {
    db.prepare('delete from articleRead where userId = ? and articleId = ?').run(userId, articleId);
  }
}
