import { expect, test } from 'vitest';

import type { Area, Backend } from '../area';
import { openDatabase, updateTables } from '../database';
import { renewStudent } from './renewStudent';

// As in the forum: others write under the student's questions, and those who are told of it are another area.
const questions: Area = {
  tables: [
    'create table question (id text primary key, userId text not null references user (id))',
    `create table answer (
      id text primary key,
      userId text not null references user (id),
      questionId text not null references question (id) on delete cascade
    )`,
  ],
  fillStudent(userId, { db }) {
    db.prepare('insert into question (id, userId) values (?, ?)').run('question', userId);
    db.prepare('insert into answer (id, userId, questionId) values (?, ?, ?)').run(
      'answer',
      'jonas',
      'question',
    );
    return 2;
  },
};
const notifications: Area = {
  tables: ['create table notification (userId text not null, answerId text not null references answer (id))'],
  fillStudent(userId, { db }) {
    db.prepare('insert into notification (userId, answerId) values (?, ?)').run(userId, 'answer');
    return 1;
  },
};

test.each([
  ['after', { questions, notifications }],
  ['before', { notifications, questions }],
])('an area that comes %s another can name its rows, each time', (_place, areas) => {
  const db = openDatabase(':memory:');
  db.exec("create table user (id text primary key); insert into user (id) values ('lena'), ('jonas')");
  for (const [name, { tables = [] }] of Object.entries<Area>(areas)) updateTables(db, name, tables);

  for (let run = 0; run < 2; run++) {
    const counts = renewStudent({ areas, db } as unknown as Backend, 'lena');
    expect(counts).toEqual({ questions: { count: 2 }, notifications: { count: 1 } });
  }
  expect(db.prepare('select count(*) from answer').pluck().get()).toBe(1);
});
