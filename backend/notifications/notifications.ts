import { randomUUID } from 'node:crypto';

import type { CONTENT_PIECE_TYPES } from '@veltrana/shared/library/contentPieces';

import type { Backend } from '../area';
import { type Database, insert, remove } from '../database';
import { usernameOf } from '../users/profile';

export type NotificationType =
  | 'answerToForumQuestionPosted'
  | 'replyToForumAnswerPosted'
  | 'forumAnswerAccepted'
  | 'forumQuestionPosted'
  | 'forumQuestionUpvoted'
  | 'forumAnswerUpvoted'
  | 'comment-reply';

/** What somebody did in response to a user's question, answer or comment. */
type Notification = {
  userId: string;
  typeIdentifier: NotificationType;
  /** As the other person was called at that time. */
  senderName: string;
  /** The question in the forum, or the content that the comment stands below. */
  resourceId: string;
  forumAnswerId?: string;
  /** The comment or reply that it tells of. */
  commentId?: string;
  /** Of the content, when the notification is about a comment. */
  contentPieceType?: (typeof CONTENT_PIECE_TYPES)[number];
  createdAt: string;
  readAt: string | null;
};

export const notificationTables = [
  `create table notification (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    typeIdentifier text not null,
    senderName text not null,
    createdAt text not null,
    readAt text
  )`,
  'alter table notification add column resourceId text',
  'alter table notification add column forumAnswerId text',
  'alter table notification add column contentPieceType text',
  'alter table notification add column commentId text',
];

type Platform = Pick<Backend, 'db' | 'events'>;

export type News = Omit<Notification, 'createdAt' | 'readAt' | 'senderName'> & {
  /** Who did it. Their own doing is no news to anybody. */
  by: string;
};

/** For the procedure that did it, as `takeBackNotification` is for the one that undoes it. Open pages hear at once. */
export function notify({ db, events }: Platform, { by, ...news }: News) {
  if (by === news.userId) return;
  const createdAt = new Date().toISOString();
  addNotification(db, { ...news, senderName: usernameOf(db, by), createdAt, readAt: null });
  events.publish(news.userId, 'new-notification');
}

export function addNotification(db: Database, notification: Notification) {
  insert(db, 'into notification', { ...notification, id: randomUUID() });
}

/** For what is undone before anybody read of it. */
export function takeBackNotification({ db, events }: Platform, { by, ...news }: News) {
  const unread = { ...news, senderName: usernameOf(db, by), readAt: null };
  if (remove(db, 'notification', unread)) events.publish(news.userId, 'new-notification');
}

/** When questions, answers or comments are gone, nobody needs to hear of them any more. Open pages follow at once. */
export function removeNotificationsAbout({ db, events }: Platform, ids: readonly string[]) {
  const userIds = db
    .prepare<[string], string>(
      `delete from notification
       where exists (select 1 from json_each(?) where value in (resourceId, forumAnswerId, commentId))
       returning userId`,
    )
    .pluck()
    .all(JSON.stringify(ids));
  for (const userId of new Set(userIds)) events.publish(userId, 'new-notification');
}

type Listed = Pick<Notification, 'typeIdentifier' | 'senderName' | 'createdAt' | 'readAt'> & {
  id: string;
  resourceId: string | null;
  forumAnswerId: string | null;
  contentPieceType: Notification['contentPieceType'] | null;
};

/** Newest first, from after the given one on. */
export function listNotifications(
  db: Database,
  userId: string,
  { after, limit }: { after?: { createdAt: string; id: string } | null; limit: number },
) {
  return db
    .prepare<object, Listed>(
      `select * from notification
       where userId = @userId and (@id is null or (createdAt, id) < (@createdAt, @id))
       order by createdAt desc, id desc limit @limit`,
    )
    .all({ userId, limit, id: after?.id ?? null, createdAt: after?.createdAt ?? null });
}

/** Answers whether there is such a notification. Who reads it twice has read it the first time. */
export function setRead(db: Database, userId: string, id: string, isRead: boolean) {
  const { changes } = db
    .prepare(
      'update notification set readAt = iif(@now is null, null, coalesce(readAt, @now)) where id = @id and userId = @userId',
    )
    .run({ id, userId, now: isRead ? new Date().toISOString() : null });
  return changes === 1;
}

export function markAllAsRead(db: Database, userId: string) {
  db.prepare('update notification set readAt = ? where userId = ? and readAt is null').run(
    new Date().toISOString(),
    userId,
  );
}

/** Of all kinds, or of those given. */
export function countUnread(db: Database, userId: string, types: readonly NotificationType[] = []) {
  const ofTypes = types.length > 0 ? `and typeIdentifier in (${types.map(() => '?').join()})` : '';
  return db
    .prepare<string[], number>(
      `select count(*) from notification where userId = ? and readAt is null ${ofTypes}`,
    )
    .pluck()
    .get(userId, ...types)!;
}
