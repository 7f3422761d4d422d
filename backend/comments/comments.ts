/*
 * Stores comments, replies and upvotes, and lists them page by page for a given reader. Comments
 * and replies share one table, told apart by parentId. A listing selects rows together with their
 * votes, cuts them to a page and turns each into a record that hides what was deleted. Nothing
 * here asks whether a user may do something, so callers must check that first.
 */
import { randomUUID } from 'node:crypto';

import type { CommentedContent, CommentsQuery, CommentsResultPage } from '@veltrana/shared/comments/inputs';
import type { ContentComment } from '@veltrana/shared/comments/records';

import { type Database, insert, readValues, remove, update } from '../database';
import type { Context } from '../trpc';
import { authorOf } from '../users/author';
import { usernameOf } from '../users/profile';

/** A comment on a content, or a reply below it. */
export type CommentRow = CommentedContent & {
  id: string;
  /** Null: the account is gone. What was written stays. */
  userId: string | null;
  /** The comment that it stands below. */
  parentId: string | null;
  /** Whose reply it answers. */
  replyToUserId: string | null;
  /**
   * Empty once the author has deleted the comment.
   */
  text: string;
  /**
   * SQLite has no boolean type, so flags are kept as 0 and 1 and converted in toComment.
   */
  isDeleted: 0 | 1;
  isResolved: 0 | 1;
  /**
   * ISO text in UTC, which sorts by time when compared as text.
   */
  createdAt: string;
  updatedAt: string;
};

/**
 * The foreign keys do much of the cleaning up. Removing a comment takes its replies and votes
 * along; removing a user takes the user's votes but leaves the comments with a null author. The
 * primary key of commentUpvote allows one vote per user and comment.
 */
export const commentTables = [
  `create table comment (
    id text primary key,
    userId text references user (id) on delete set null,
    contentPieceId text not null,
    contentPieceType text not null,
    parentId text references comment (id) on delete cascade,
    replyToUserId text references user (id) on delete set null,
    text text not null,
    isDeleted integer not null default 0,
    isResolved integer not null default 0,
    createdAt text not null,
    updatedAt text not null
  )`,
  'create index commentByContent on comment (contentPieceId)',
  'create index commentByParent on comment (parentId)',
  `create table commentUpvote (
    commentId text not null references comment (id) on delete cascade,
    userId text not null references user (id) on delete cascade,
    primary key (commentId, userId)
  )`,
];

type ListedRow = CommentRow & { upvotesCount: number; isUpvoted: 0 | 1 };

const LISTED = `(
  select *,
    (select count(*) from commentUpvote where commentId = comment.id) as upvotesCount,
    exists (select 1 from commentUpvote where commentId = comment.id and userId = @reader) as isUpvoted
  from comment
)`;

/** One order for all: of two that came in the same moment, the ids decide. */
const PLACES: Record<CommentsQuery['sortBy'], { place: string; last: string; order: string }> = {
  newest: {
    place: '(createdAt, id)',
    last: '(@lastCreatedAt, @lastId)',
    order: 'createdAt desc, id desc',
  },
  upvotes: {
    place: '(upvotesCount, createdAt, id)',
    last: '(@lastUpvotesCount, @lastCreatedAt, @lastId)',
    order: 'upvotesCount desc, createdAt desc, id desc',
  },
};

export function listComments(ctx: Context, reader: string, query: CommentsQuery): CommentsResultPage {
  const { contentPieceId, contentPieceType, cursor, limit, sortBy, withReplies } = query;
  const { place, last, order } = PLACES[sortBy];
  // Asks for one row more than the page holds, to learn whether anything follows without a second
  // query.
  const rows = ctx.db
    .prepare<[object], ListedRow>(
      `select * from ${LISTED}
       where contentPieceId = @contentPieceId and contentPieceType = @contentPieceType and parentId is null
         and (@lastId is null or ${place} < ${last})
       order by ${order} limit @limit + 1`,
    )
    .all({
      reader,
      contentPieceId,
      contentPieceType,
      lastId: cursor?.id ?? null,
      lastCreatedAt: cursor?.createdAt.toISOString() ?? null,
      lastUpvotesCount: cursor?.upvotesCount ?? null,
      limit,
    });

  const shown = rows.slice(0, limit);
  // With a limit of 5, six rows mean that more follows, and the fifth becomes the cursor. Five or
  // fewer mean that this is the last page. The sixth row is never shown; it comes first on the
  // next page.
  const lastShown = rows.length > limit ? shown.at(-1) : undefined;
  return {
    comments: shown.map((row) => ({
      ...toComment(ctx, row),
      ...(withReplies && { replies: listReplies(ctx, reader, row.id) }),
    })),
    nextCursor: lastShown
      ? {
          createdAt: new Date(lastShown.createdAt),
          id: lastShown.id,
          upvotesCount: lastShown.upvotesCount,
        }
      : null,
  };
}

/** As they were said. */
function listReplies(ctx: Context, reader: string, parentId: string): ContentComment[] {
  // All replies, oldest first and without paging. Only direct children of the comment are read, so
  // a row stored below a reply would not appear; whom a reply answers is told by replyToUserId
  // instead.
  return ctx.db
    .prepare<[object], ListedRow>(`select * from ${LISTED} where parentId = @parentId order by createdAt, id`)
    .all({ reader, parentId })
    .map((row) => ({
      ...toComment(ctx, row),
      replyToUser: row.replyToUserId === null ? null : { username: usernameOf(ctx.db, row.replyToUserId) },
    }));
}

/**
 * A deleted comment loses text and author in the record, whatever the row still holds. If only the
 * account is gone, the text stays and the author is null.
 */
function toComment(ctx: Context, row: ListedRow): ContentComment {
  const isDeleted = row.isDeleted === 1;
  const nobody = { author: null, authorProfilePictureUrl: null };
  return {
    id: row.id,
    text: isDeleted ? '' : row.text,
    createdAt: new Date(row.createdAt),
    updatedAt: new Date(row.updatedAt),
    isDeleted,
    isResolved: row.isResolved === 1,
    upvotesCount: row.upvotesCount,
    isUpvoted: row.isUpvoted === 1,
    ...(isDeleted || row.userId === null ? nobody : authorOf(ctx, row.userId)),
  };
}

/**
 * Finds deleted comments too; the caller decides whether they count.
 */
export function findComment(db: Database, id: string) {
  return db.prepare<[string], CommentRow>('select * from comment where id = ?').get(id);
}

type NewComment = CommentedContent &
  Pick<CommentRow, 'userId' | 'text'> &
  Partial<Pick<CommentRow, 'id' | 'parentId' | 'replyToUserId' | 'isDeleted' | 'isResolved'>> & {
    createdAt?: Date;
    updatedAt?: Date;
  };

export function addComment(db: Database, comment: NewComment) {
  // Defaults are worked out from left to right, so updatedAt can fall back on createdAt: a new
  // comment carries the same moment twice.
  const { createdAt = new Date(), updatedAt = createdAt, id = randomUUID() } = comment;
  // The spread comes first, so that the id and the dates as text replace what the caller passed
  // in.
  insert(db, 'into comment', {
    ...comment,
    id,
    createdAt: createdAt.toISOString(),
    updatedAt: updatedAt.toISOString(),
  });
  return id;
}

export function updateComment(db: Database, id: string, text: string) {
  // Only a new text moves updatedAt; deleting and resolving leave it as it was.
  update(db, 'comment', id, { text, updatedAt: new Date().toISOString() });
}

/** By its author: the text is gone, its place and the replies stay. */
export function deleteComment(db: Database, id: string) {
  update(db, 'comment', id, { isDeleted: 1, text: '' });
}

/** By a moderator: nothing stays, nor do the replies. Answers the ids of all that is gone. */
export function hardDeleteComment(db: Database, id: string) {
  // The ids must be read before the deletion, because the cascade removes the replies without
  // reporting them.
  const gone = readValues<string>(db, 'select id from comment where id = @id or parentId = @id', { id });
  db.prepare('delete from comment where id = ?').run(id);
  return gone;
}

export function markAsResolved(db: Database, id: string, isResolved: boolean) {
  update(db, 'comment', id, { isResolved: Number(isResolved) });
}

export function addUpvote(db: Database, commentId: string, userId: string) {
  // A repeated vote runs into the primary key and is dropped silently, so voting twice counts
  // once.
  insert(db, 'or ignore into commentUpvote', { commentId, userId });
}

export function removeUpvote(db: Database, commentId: string, userId: string) {
  remove(db, 'commentUpvote', { commentId, userId });
}
