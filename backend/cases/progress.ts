import type { CaseProgressEntry, RulingProgressEntry } from '@veltrana/shared/cases/progress';

import type { Database } from '../database';

export const caseProgressTables = [
  `create table caseProgress (
    userId text not null references user (id) on delete cascade,
    caseId text not null,
    progressState text not null,
    changedAt text not null,
    primary key (userId, caseId)
  )`,
];

export const rulingProgressTables = [
  `create table rulingProgress (
    userId text not null references user (id) on delete cascade,
    recentRulingCaseId text not null,
    progressState text not null,
    changedAt text not null,
    primary key (userId, recentRulingCaseId)
  )`,
];

/** Only what was begun: a case without an entry is not started. */
export function readCasesProgress(db: Database, userId: string) {
  return db
    .prepare<[string], CaseProgressEntry>('select caseId, progressState from caseProgress where userId = ?')
    .all(userId);
}

export function setCaseProgress(
  db: Database,
  userId: string,
  entry: CaseProgressEntry,
  changedAt = new Date(),
) {
  db.prepare(
    `insert or replace into caseProgress (userId, caseId, progressState, changedAt)
     values (@userId, @caseId, @progressState, @changedAt)`,
  ).run({ ...entry, userId, changedAt: changedAt.toISOString() });
}

export function readRulingsProgress(db: Database, userId: string) {
  return db
    .prepare<[string], RulingProgressEntry>(
      'select recentRulingCaseId, progressState from rulingProgress where userId = ?',
    )
    .all(userId);
}

export function setRulingProgress(
  db: Database,
  userId: string,
  entry: RulingProgressEntry,
  changedAt = new Date(),
) {
  db.prepare(
    `insert or replace into rulingProgress (userId, recentRulingCaseId, progressState, changedAt)
     values (@userId, @recentRulingCaseId, @progressState, @changedAt)`,
  ).run({ ...entry, userId, changedAt: changedAt.toISOString() });
}
