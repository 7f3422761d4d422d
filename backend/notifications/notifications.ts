import { randomUUID } from 'node:crypto';

import type { Database } from '../database';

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
];

export function addNotification(db: Database, notification: Notification) {
  db.prepare(
    `insert into notification (id, userId, typeIdentifier, senderName, createdAt, readAt)
     values (@id, @userId, @typeIdentifier, @senderName, @createdAt, @readAt)`,
  ).run({ ...notification, id: randomUUID() });
}

/** Of all kinds, or of those given. */
export function countUnread(db: Database, userId: string, types: readonly NotificationType[] = []) {
  const ofTypes = types.length > 0 ? `and typeIdentifier in (${types.map(() => '?').join()})` : '';
  const found = db
    .prepare<string[], { count: number }>(
      `select count(*) as count from notification where userId = ? and readAt is null ${ofTypes}`,
    )
    .get(userId, ...types);
  return found?.count ?? 0;
}
