/*
 * Adds and withdraws upvotes on questions and answers and keeps the author's notifications in
 * step. Both ways first refuse votes on one's own post, then change the table that belongs to the
 * kind, then send or take back the news. saveUpvote does the storing alone.
 */
import type { Backend } from '../area';
import { refusal } from '../clientErrors';
import { type Database, insert, remove } from '../database';
import { type News, notify, takeBackNotification } from '../notifications/notifications';
import type { Viewer } from './viewer';

export type PostKind = 'question' | 'answer';
type Post = { id: string; userId: string; questionId?: string };
type VoterContext = Pick<Backend, 'db' | 'events'> & { viewer: Viewer };

const TABLES: Record<PostKind, string> = { question: 'forumQuestionUpvote', answer: 'forumAnswerUpvote' };

/** A second click changes nothing. */
export function upvote(ctx: VoterContext, kind: PostKind, post: Post) {
  const userId = voterFor(post, ctx);
  if (saveUpvote(ctx.db, kind, post.id, userId)) notify(ctx, toNews(kind, post, userId));
}

/** Answers whether it is a new one. */
export function saveUpvote(db: Database, kind: PostKind, postId: string, userId: string) {
  // The kind also names the column, questionId or answerId. For questions, the primary key of post
  // and user is what makes a repeated vote a duplicate to ignore.
  return insert(db, `or ignore into ${TABLES[kind]}`, { [`${kind}Id`]: postId, userId });
}

export function withdrawUpvote(ctx: VoterContext, kind: PostKind, post: Post) {
  const userId = voterFor(post, ctx);
  remove(ctx.db, TABLES[kind], { [`${kind}Id`]: post.id, userId });
  takeBackNotification(ctx, toNews(kind, post, userId));
}

/** People vote on what others wrote. */
function voterFor(post: Post, { viewer: { userId } }: VoterContext) {
  if (post.userId === userId) throw refusal('forbidden');
  return userId;
}

function toNews(kind: PostKind, post: Post, by: string): News {
  // News of an answer leads to its question: { id: 'a1', questionId: 'q1' } gives resourceId 'q1'
  // and forumAnswerId 'a1'. Without a questionId, the post's own id is used.
  const { id, userId, questionId: resourceId = id } = post;
  return kind === 'question'
    ? { typeIdentifier: 'forumQuestionUpvoted', by, userId, resourceId }
    : { typeIdentifier: 'forumAnswerUpvoted', by, userId, resourceId, forumAnswerId: id };
}
