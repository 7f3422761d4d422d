import { randomUUID } from 'node:crypto';

import { type Database, insert } from '../database';

export const reviewSessionTables = [
  `create table reviewSession (
      id text primary key,
      userId text not null references user (id) on delete cascade,
      reviewMode text not null,
      setId text,
      startedAt text not null,
      endedAt text
    )`,
];

export function openSession(
  db: Database,
  userId: string,
  { reviewMode, setId }: { reviewMode: string; setId: string | null },
  startedAt = new Date(),
) {
  const id = randomUUID();
  insert(db, 'into reviewSession', { id, userId, reviewMode, setId, startedAt: startedAt.toISOString() });
  return { sessionId: id };
}

/** A session that ended already, in another tab for instance, stays as it is. */
export function endSession(db: Database, userId: string, sessionId: string) {
  db.prepare('update reviewSession set endedAt = ? where id = ? and userId = ? and endedAt is null').run(
    new Date().toISOString(),
    sessionId,
    userId,
  );
}

export function hasSession(db: Database, userId: string, sessionId: string) {
  return Boolean(
    db.prepare('select 1 from reviewSession where id = ? and userId = ?').get(sessionId, userId),
  );
}
