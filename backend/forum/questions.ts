/*
 * Stores forum questions and reads them for one viewer. Full reads select from QUESTIONS, which
 * adds votes, answers and status to the stored columns, and keep only what IS_VISIBLE admits;
 * sqlViewer supplies the parameters that both name. Lists of ids lie in the table as JSON text:
 * toColumns writes them and toQuestion parses them. Visibility and the right to write are separate
 * questions, the first answered in SQL and the second by canWrite.
 */
import { randomUUID } from 'node:crypto';

import type { AskedQuestion } from '@veltrana/shared/forum/askQuestion';
import { type QuestionFields, questionFieldsOf } from '@veltrana/shared/forum/questionFields';
import type { ForumQuestion, ForumQuestionStatus } from '@veltrana/shared/forum/records';

import { type Database, insert, readValue, update } from '../database';
import type { Context } from '../trpc';
import { authorOf } from '../users/author';
import type { Viewer } from './viewer';

/**
 * The statements build on each other, so their order counts. To make legalFieldId nullable, the
 * old column is renamed, a new one takes its name and the values, and only then is the old one
 * dropped. updatedAt starts as '' because SQLite wants a default for an added `not null` column,
 * and is then filled from createdAt.
 */
export const questionTables = [
  `create table forumQuestion (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    title text not null,
    legalFieldId text not null,
    createdAt text not null
  )`,
  // A question for a university has no legal field.
  'alter table forumQuestion rename column legalFieldId to formerLegalFieldId',
  'alter table forumQuestion add column legalFieldId text',
  'update forumQuestion set legalFieldId = formerLegalFieldId',
  'alter table forumQuestion drop column formerLegalFieldId',
  `alter table forumQuestion add column text text not null default ''`,
  `alter table forumQuestion add column audience text not null default 'legal_field'`,
  'alter table forumQuestion add column university text',
  `alter table forumQuestion add column subfieldsIds text not null default '[]'`, // JSON
  `alter table forumQuestion add column topicsIds text not null default '[]'`, // JSON
  `alter table forumQuestion add column updatedAt text not null default ''`,
  'update forumQuestion set updatedAt = createdAt',
  `create table forumQuestionUpvote (
    questionId text not null references forumQuestion (id) on delete cascade,
    userId text not null references user (id) on delete cascade,
    primary key (questionId, userId)
  )`,
];

export type NewQuestion = QuestionFields & {
  id: string;
  userId: string;
  university: string | null;
  createdAt: Date;
  updatedAt?: Date;
};

/** Every question with what its answers and votes make of it. Queries give `@userId`, who reads. */
export const QUESTIONS = `(
  select
    forumQuestion.*,
    (select count(*) from forumQuestionUpvote where questionId = forumQuestion.id) as upvotesCount,
    exists (
      select 1 from forumQuestionUpvote where questionId = forumQuestion.id and userId = @userId
    ) as isUpvoted,
    count(forumAnswer.id) as answersCount,
    max(forumAnswer.createdAt) as lastAnswerAt,
    case
      when max(forumAnswer.isCorrect) then 'correct'
      when count(forumAnswer.id) then 'answered'
      else 'open'
    end as status
  from forumQuestion
  left join forumAnswer on questionId = forumQuestion.id and answerId is null
  group by forumQuestion.id
)`;

/** Queries give `@university` and `@isStaff` of who reads. */
export const IS_VISIBLE = `(audience <> 'university' or university = @university or @isStaff)`;

/**
 * A row as SQLite returns it: lists are still JSON text, moments are ISO text and isUpvoted is a
 * number.
 */
export type QuestionRow = ReturnType<typeof toColumns> & {
  id: string;
  userId: string;
  university: string | null;
  createdAt: string;
  updatedAt: string;
  upvotesCount: number;
  isUpvoted: 0 | 1;
  answersCount: number;
  lastAnswerAt: string | null;
  status: ForumQuestionStatus;
};

export function toQuestion(ctx: Context, viewer: Viewer, row: QuestionRow): ForumQuestion {
  // userId is taken out so that the result holds only what authorOf makes of it. The converted
  // fields come after the spread and replace the raw columns of the same name. lastAnswerAt needs
  // its null check, as `new Date(null)` would be 1970.
  const { userId, createdAt, updatedAt, lastAnswerAt, ...question } = row;
  return {
    ...question,
    ...authorOf(ctx, userId),
    subfieldsIds: JSON.parse(row.subfieldsIds) as string[],
    topicsIds: JSON.parse(row.topicsIds) as string[],
    isUpvoted: row.isUpvoted === 1,
    createdAt: new Date(createdAt),
    updatedAt: new Date(updatedAt),
    lastAnswerAt: lastAnswerAt === null ? null : new Date(lastAnswerAt),
    canWrite: canWrite(viewer, row),
  };
}

/** Staff who look into the forum of a university that is not theirs only read. */
export function canWrite(
  viewer: Viewer,
  { audience, university }: Pick<QuestionRow, 'audience' | 'university'>,
) {
  // isStaff plays no part: staff of university A can see a question of university B, but get false
  // here. Authorship is not looked at either.
  return audience !== 'university' || university === viewer.university;
}

/** Nothing, if it is not there for this reader. */
export function findQuestion(db: Database, viewer: Viewer, id: string) {
  return db
    .prepare<[object], QuestionRow>(`select * from ${QUESTIONS} where id = @id and ${IS_VISIBLE}`)
    .get({ ...sqlViewer(viewer), id });
}

/** How many of these are still there for this reader. */
export function countQuestions(db: Database, viewer: Viewer, ids: readonly string[]) {
  // The ids travel as one JSON array, so a single parameter serves a list of whatever length. An
  // id that occurs twice counts once, and an empty list gives 0.
  return readValue<number>(
    db,
    `select count(*) from forumQuestion where id in (select value from json_each(@ids)) and ${IS_VISIBLE}`,
    { ...sqlViewer(viewer), ids: JSON.stringify(ids) },
  )!;
}

export function sqlViewer({ isStaff, ...viewer }: Viewer) {
  return { ...viewer, isStaff: Number(isStaff) };
}

export function addQuestion(db: Database, question: NewQuestion) {
  const createdAt = freeMoment(db, question.createdAt);
  // Without an edit, updatedAt equals the stored createdAt, including the milliseconds that
  // freeMoment may have added.
  insert(db, 'into forumQuestion', {
    ...toColumns(question),
    id: question.id,
    userId: question.userId,
    university: question.university,
    createdAt,
    updatedAt: question.updatedAt?.toISOString() ?? createdAt,
  });
}

/** Lists go on after the moment of their last question, so no two share one. */
function freeMoment(db: Database, wanted: Date) {
  const isTaken = db.prepare('select 1 from forumQuestion where createdAt = ?');
  let moment = wanted;
  while (isTaken.get(moment.toISOString())) moment = new Date(moment.getTime() + 1);
  return moment.toISOString();
}

export function postQuestion(db: Database, { userId, university }: Viewer, asked: AskedQuestion) {
  // The university comes from the viewer and not from the input, so nobody can post into another
  // one's forum this way.
  addQuestion(db, {
    ...questionFieldsOf(asked),
    id: randomUUID(),
    userId,
    university: asked.audience === 'university' ? university : null,
    createdAt: new Date(),
  });
}

export function updateQuestion(db: Database, question: QuestionRow, asked: AskedQuestion) {
  const fields = questionFieldsOf(asked);
  const subfieldsIds = JSON.parse(question.subfieldsIds) as string[];
  // The form shows the first of several subfields only: who leaves it as it is does not drop the others.
  if (fields.subfieldsIds[0] === subfieldsIds[0]) fields.subfieldsIds = subfieldsIds;

  const updatedAt = new Date().toISOString();
  update(db, 'forumQuestion', question.id, { ...toColumns(fields), updatedAt });
}

/**
 * The question's upvotes go with it through `on delete cascade`, which SQLite honours only while
 * foreign keys are switched on for the connection.
 */
export function deleteQuestion(db: Database, id: string) {
  db.prepare('delete from forumQuestion where id = ?').run(id);
}

function toColumns({ subfieldsIds, topicsIds, ...fields }: QuestionFields) {
  return {
    ...fields,
    subfieldsIds: JSON.stringify(subfieldsIds),
    topicsIds: JSON.stringify(topicsIds),
  };
}
