/*
 * Keeps answers and replies in one table, told apart by answerId: null for a direct answer,
 * otherwise the id of the answer above. The functions here read and write rows without asking who
 * calls, so callers check access and authorship first. Times are stored as ISO strings in UTC and
 * become Date objects when a list is read.
 */
import { randomUUID } from 'node:crypto';

import type { ForumAnswerParent, ForumAnswerSort } from '@veltrana/shared/forum/inputs';
import type { ForumAnswer } from '@veltrana/shared/forum/records';
import type { WrittenAnswer } from '@veltrana/shared/forum/writtenAnswer';

import { type Database, insert, readValue, readValues, update } from '../database';
import type { Context } from '../trpc';
import { authorOf } from '../users/author';
import type { Viewer } from './viewer';

/** An answer to a question, or a reply to such an answer. */
export type AnswerRow = WrittenAnswer & {
  id: string;
  userId: string;
  /**
   * A reply carries the question's id as well, so its question is found without going through the
   * answer above.
   */
  questionId: string;
  /** What it replies to. */
  answerId: string | null;
  isCorrect: 0 | 1;
  /**
   * Written by toISOString, so sorting the text sorts by time.
   */
  createdAt: string;
  updatedAt: string;
};

export const answerTables = [
  `create table forumAnswer (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    questionId text not null references forumQuestion (id) on delete cascade,
    answerId text references forumAnswer (id) on delete cascade,
    text text not null,
    isCorrect integer not null default 0,
    createdAt text not null,
    updatedAt text not null
  )`,
  'create index forumAnswerByQuestion on forumAnswer (questionId)',
  'create index forumAnswerByAnswer on forumAnswer (answerId)',
  `create table forumAnswerUpvote (
    answerId text not null references forumAnswer (id) on delete cascade,
    userId text not null references user (id) on delete cascade,
    primary key (answerId, userId)
  )`,
];

/**
 * Replies count as well.
 */
export function countAnswers(db: Database, userId: string) {
  return readValue<number>(db, 'select count(*) from forumAnswer where userId = ?', userId)!;
}

type ListedRow = AnswerRow & { upvotesCount: number; isUpvoted: 0 | 1; replyCount: number };

/**
 * A bound parameter cannot name a column to sort by, so the sort picks one of these fixed
 * fragments. Equal upvotes fall back to the newest first.
 */
const ORDERS: Record<ForumAnswerSort, string> = {
  newest: 'createdAt desc',
  upvotes: 'upvotesCount desc, createdAt desc',
};

export function listAnswers(
  ctx: Context,
  { userId }: Viewer,
  parent: ForumAnswerParent,
  sortBy: ForumAnswerSort,
): ForumAnswer[] {
  // Replies have a questionId too. Without the null check they would stand beside the direct
  // answers of their question.
  const isBelow =
    parent.parentType === 'question' ? 'questionId = @parentId and answerId is null' : 'answerId = @parentId';
  // The alias reply keeps the inner table apart from the outer row. Without it, forumAnswer.id in
  // that subquery would mean the inner row and no reply would be counted.
  return ctx.db
    .prepare<[object], ListedRow>(
      `select *,
         (select count(*) from forumAnswerUpvote where answerId = forumAnswer.id) as upvotesCount,
         exists (
           select 1 from forumAnswerUpvote where answerId = forumAnswer.id and userId = @userId
         ) as isUpvoted,
         (select count(*) from forumAnswer as reply where reply.answerId = forumAnswer.id) as replyCount
       from forumAnswer where ${isBelow} order by ${ORDERS[sortBy]}`,
    )
    .all({ userId, parentId: parent.parentType === 'question' ? parent.questionId : parent.answerId })
    .map((row) => ({
      id: row.id,
      text: row.text,
      ...authorOf(ctx, row.userId),
      createdAt: new Date(row.createdAt),
      updatedAt: new Date(row.updatedAt),
      upvotesCount: row.upvotesCount,
      isUpvoted: row.isUpvoted === 1,
      isCorrectAnswer: row.isCorrect === 1,
      replyCount: row.replyCount,
    }));
}

export function findAnswer(db: Database, id: string) {
  return db.prepare<[string], AnswerRow>('select * from forumAnswer where id = ?').get(id);
}

export type NewAnswer = WrittenAnswer & Pick<AnswerRow, 'userId' | 'questionId' | 'answerId'>;

export function addAnswer(db: Database, answer: NewAnswer & { id?: string; createdAt?: Date }) {
  const id = answer.id ?? randomUUID();
  const createdAt = (answer.createdAt ?? new Date()).toISOString();
  // The computed values come after the spread, so they replace an id left undefined and a
  // createdAt that is still a Date.
  insert(db, 'into forumAnswer', { ...answer, id, createdAt, updatedAt: createdAt });
  return id;
}

export function updateAnswer(db: Database, id: string, written: WrittenAnswer) {
  update(db, 'forumAnswer', id, { ...written, updatedAt: new Date().toISOString() });
}

/** Its replies go with it. Answers the ids of all that is gone. */
export function deleteAnswer(db: Database, id: string) {
  // The ids must be read before the delete, since the cascade takes the replies along. Looking one
  // level down is enough because postAnswer refuses replies to replies: an answer with two replies
  // gives three ids.
  const gone = readValues<string>(db, 'select id from forumAnswer where id = @id or answerId = @id', { id });
  db.prepare('delete from forumAnswer where id = ?').run(id);
  return gone;
}

export function markAsCorrect(db: Database, id: string) {
  update(db, 'forumAnswer', id, { isCorrect: 1 });
}
