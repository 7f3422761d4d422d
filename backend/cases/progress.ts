import type {
  CaseProgressEntry,
  CaseProgressState,
  RulingProgressEntry,
} from '@veltrana/shared/cases/progress';

import { gamesOf } from '../caisy/games';
import type { Database } from '../database';
import { deleteEvaluations } from './evaluations';
import { deleteGameResults } from './gameResults';
import { deleteSolutions } from './solutions';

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

export function readCaseProgress(db: Database, userId: string, caseId: string): CaseProgressEntry {
  const progressState = db
    .prepare<[string, string], CaseProgressState>(
      'select progressState from caseProgress where userId = ? and caseId = ?',
    )
    .pluck()
    .get(userId, caseId);
  return { caseId, progressState: progressState ?? 'not-started' };
}

/** The case begins anew, without the games' results and the own solutions. */
export function resetCase(db: Database, userId: string, caseId: string) {
  db.transaction(() => {
    db.prepare('delete from caseProgress where userId = ? and caseId = ?').run(userId, caseId);
    deleteSolutions(db, userId, caseId);
    deleteGameResults(db, userId, gamesOf(caseId));
    deleteEvaluations(db, userId, gamesOf(caseId));
  })();
  return caseId;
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

export function readRulingProgress(
  db: Database,
  userId: string,
  recentRulingCaseId: string,
): RulingProgressEntry {
  const progressState = db
    .prepare<[string, string], CaseProgressState>(
      'select progressState from rulingProgress where userId = ? and recentRulingCaseId = ?',
    )
    .pluck()
    .get(userId, recentRulingCaseId);
  return { recentRulingCaseId, progressState: progressState ?? 'not-started' };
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

/** The ruling begins anew, without the games' results and what was said about them. */
export function resetRuling(db: Database, userId: string, recentRulingCaseId: string) {
  db.transaction(() => {
    db.prepare('delete from rulingProgress where userId = ? and recentRulingCaseId = ?').run(
      userId,
      recentRulingCaseId,
    );
    deleteGameResults(db, userId, gamesOf(recentRulingCaseId));
    deleteEvaluations(db, userId, gamesOf(recentRulingCaseId));
  })();
  return recentRulingCaseId;
}
