import type { Database } from '../database';

export type ForumQuestion = {
  id: string;
  userId: string;
  title: string;
  legalFieldId: string; // a main category of the library
  createdAt: string;
};

export const questionTables = [
  `create table forumQuestion (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    title text not null,
    legalFieldId text not null,
    createdAt text not null
  )`,
];

export function findQuestion(db: Database, id: string) {
  return db.prepare<[string], ForumQuestion>('select * from forumQuestion where id = ?').get(id);
}

export function addQuestion(db: Database, question: ForumQuestion) {
  db.prepare(
    'insert into forumQuestion (id, userId, title, legalFieldId, createdAt) values (@id, @userId, @title, @legalFieldId, @createdAt)',
  ).run(question);
}

/** How many of these are still there. */
export function countQuestions(db: Database, ids: readonly string[]) {
  return db
    .prepare<[string], number>(
      'select count(*) from forumQuestion where id in (select value from json_each(?))',
    )
    .pluck()
    .get(JSON.stringify(ids))!;
}
