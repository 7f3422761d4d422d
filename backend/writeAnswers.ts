import { type Database, insert, readValue } from './database';

const KEPT_MS = 24 * 60 * 60 * 1000;

export const writeAnswerTables = [
  `create table writeAnswer (
    userId text not null references user (id) on delete cascade,
    requestId text not null,
    answer text not null,
    answeredAt integer not null,
    primary key (userId, requestId)
  ) without rowid`,
];

type Write = { userId: string; requestId: string };

/** What a write was answered. A page that never heard it sends the write again, which must not be done twice. */
export function findWriteAnswer(db: Database, { requestId, userId }: Write) {
  return readValue<string>(
    db,
    'select answer from writeAnswer where userId = ? and requestId = ?',
    userId,
    requestId,
  );
}

export function keepWriteAnswer(db: Database, { requestId, userId }: Write, answer: string) {
  const answeredAt = Date.now();
  db.prepare('delete from writeAnswer where answeredAt < ?').run(answeredAt - KEPT_MS);
  insert(db, 'or replace into writeAnswer', { userId, requestId, answer, answeredAt });
}
