/*
 * Stores the solutions handed in for a case. Each submission adds a row instead of overwriting the
 * last, so a user can have several versions of one case until they are deleted together.
 */
import { randomUUID } from 'node:crypto';

import type { SubmittedCaseSolution } from '@veltrana/shared/cases/progress';

import { type Database, insert } from '../database';

export const solutionTables = [
  `create table caseSolution (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    caseId text not null,
    solution text not null,
    createdAt text not null
  )`,
  'create index solutionsOfCase on caseSolution (userId, caseId)',
];

/** Every version that somebody handed in, newest first. */
export function readSolutions(db: Database, userId: string, caseId: string) {
  // Dates are ISO text in UTC, so sorting them as text sorts them by time. If two versions share a
  // millisecond, the higher rowid puts the one inserted later first.
  return db
    .prepare<[string, string], SubmittedCaseSolution>(
      `select id, solution from caseSolution
       where userId = ? and caseId = ? order by createdAt desc, rowid desc`,
    )
    .all(userId, caseId);
}

type Solution = { id?: string; caseId: string; solution: string };

/** Kept letter for letter: by that the page knows whether there is anything to save. */
export function addSolution(
  db: Database,
  userId: string,
  { id = randomUUID(), caseId, solution }: Solution,
  createdAt = new Date(),
) {
  insert(db, 'into caseSolution', { id, userId, caseId, solution, createdAt: createdAt.toISOString() });
}

/**
 * Removes all versions at once. The resets in progress.ts call it inside their transaction, for
 * rulings too, where the id may match no row and nothing happens.
 */
export function deleteSolutions(db: Database, userId: string, caseId: string) {
  db.prepare('delete from caseSolution where userId = ? and caseId = ?').run(userId, caseId);
}
