/*
 * Stores how far users are with the learning paths and reads it back as one record by path id. The
 * writing functions first look the ids up in `learningPaths` and throw a `not-found` refusal for
 * those that do not fit. Beginning and completing a test both go through `recordTest`, which marks
 * the path as begun as well, and completing the last test then sets the path to completed.
 * Repeated calls add no second row and take back no completion.
 */
import type {
  LearningPathEarlyStart,
  LearningPathProgress,
  LearningPathStart,
  UnitTestReference,
} from '@veltrana/shared/learning-paths/records';

import { learningPaths } from '../caisy/learningPaths';
import { refusal } from '../clientErrors';
import { type Database, insert, readValues } from '../database';

/**
 * The primary keys do more than identify rows: the `on conflict` and `or ignore` clauses below
 * rely on them, and without them a repeated call would add a second row. Dates are ISO strings in
 * UTC.
 */
export const learningPathTables = [
  `create table learningPathProgress (
    userId text not null references user (id) on delete cascade,
    learningPathId text not null,
    progressState text not null,
    updatedAt text not null,
    primary key (userId, learningPathId)
  )`,
  `create table unitTestProgress (
    userId text not null references user (id) on delete cascade,
    learningPathId text not null,
    learningPathUnitTestId text not null,
    completedAt text, -- null while it is under way
    primary key (userId, learningPathId, learningPathUnitTestId)
  )`,
  `create table unitEarlyStart (
    userId text not null references user (id) on delete cascade,
    learningPathId text not null,
    learningPathUnitId text not null,
    completedUnitsCountAtStart integer not null,
    currentOpenSequentialUnitIdAtStart text not null,
    createdAt text not null,
    primary key (userId, learningPathId, learningPathUnitId)
  )`,
];

/** By the ids of the paths. Those that were never begun are not in it. */
export function readLearningPathsProgress(db: Database, userId: string) {
  // A table's name cannot be bound as a parameter, so it becomes part of the SQL. It must stay one
  // of the fixed names passed below; the user's id is bound.
  const all = <Row>(table: string) =>
    db
      .prepare<[string], Row & { learningPathId: string }>(`select * from ${table} where userId = ?`)
      .all(userId);
  // Tests and early starts are read once for all paths and sorted out in memory, so three queries
  // are enough however many paths there are.
  const tests = all<{ learningPathUnitTestId: string; completedAt: string | null }>('unitTestProgress');
  const earlyStarts = all<{ learningPathUnitId: string; createdAt: string }>('unitEarlyStart');

  // Only a row in `learningPathProgress` makes an entry. `recordTest` sees to that row, so
  // recorded tests have an entry to appear in.
  const entries = all<{ progressState: string; updatedAt: string }>('learningPathProgress').map(
    ({ learningPathId, progressState, updatedAt }): [string, LearningPathProgress] => {
      const isOfPath = (row: { learningPathId: string }) => row.learningPathId === learningPathId;
      return [
        learningPathId,
        {
          progress: { progressState, updatedAt: new Date(updatedAt) },
          unitCompletions: tests.filter(isOfPath).map(({ completedAt, learningPathUnitTestId }) => ({
            learningPathUnitTestId,
            completedAt: completedAt === null ? null : new Date(completedAt),
          })),
          unitEarlyStarts: earlyStarts.filter(isOfPath).map(({ createdAt, learningPathUnitId }) => ({
            learningPathUnitId,
            createdAt: new Date(createdAt),
          })),
        },
      ];
    },
  );
  return Object.fromEntries(entries);
}

/** What is completed stays so. */
export function setLearningPathProgress(
  db: Database,
  userId: string,
  { learningPathId, progressState }: LearningPathStart,
  updatedAt = new Date(),
) {
  // Called only for its refusal, before anything is written.
  findPath(learningPathId);
  // In the `where`, the bare `progressState` is the stored one and `excluded` holds the new
  // values. A stored 'in-progress' is replaced along with its date; a stored 'completed' makes the
  // update do nothing, so `updatedAt` keeps its old value too.
  db.prepare(
    `insert into learningPathProgress (userId, learningPathId, progressState, updatedAt) values (?, ?, ?, ?)
     on conflict do update set progressState = excluded.progressState, updatedAt = excluded.updatedAt
     where progressState <> 'completed'`,
  ).run(userId, learningPathId, progressState, updatedAt.toISOString());
}

/** Asked again it changes nothing. */
export function startUnitEarly(
  db: Database,
  userId: string,
  start: LearningPathEarlyStart,
  createdAt = new Date(),
) {
  const { allUnits } = findPath(start.learningPathId);
  // The unit has to belong to this very path; the id of a unit from another one is refused as
  // well.
  if (!allUnits.some(({ id }) => id === start.learningPathUnitId)) throw refusal('not-found');
  // On a repeated start the existing row wins, with its first date and the count and unit noted
  // back then.
  insert(db, 'or ignore into unitEarlyStart', { ...start, userId, createdAt: createdAt.toISOString() });
}

/** A finished test stays finished, also while its wrong answers are solved anew. */
export function beginUnitTest(db: Database, userId: string, test: UnitTestReference, now = new Date()) {
  // `recordTest` writes to two tables, and the transaction keeps both changes or neither.
  // `db.transaction` only wraps the function; the final `()` runs it.
  db.transaction(() => {
    recordTest(db, userId, test, null, now);
  })();
}

/** The last test of a path completes it. */
export function completeUnitTest(db: Database, userId: string, test: UnitTestReference, now = new Date()) {
  db.transaction(() => {
    recordTest(db, userId, test, now, now);
    // Read after `recordTest` and within the same transaction, so that the test finished just now
    // counts.
    const finished = new Set(
      readValues<string>(
        db,
        `select learningPathUnitTestId from unitTestProgress
           where userId = ? and learningPathId = ? and completedAt is not null`,
        userId,
        test.learningPathId,
      ),
    );
    // With tests a, b and c in the path and a and c finished, b is missing and the path stays in
    // progress; once b is finished too, it is done. A path without tests cannot get here, since
    // `recordTest` has already refused.
    const isPathDone = testsOf(test.learningPathId).every((id) => finished.has(id));
    if (!isPathDone) return;
    const { learningPathId } = test;
    setLearningPathProgress(db, userId, { learningPathId, progressState: 'completed' }, now);
  })();
}

/**
 * Needs a transaction around it, which both callers provide. A null `completedAt` means that the
 * test is begun, a date that it is finished.
 */
function recordTest(
  db: Database,
  userId: string,
  { learningPathId, learningPathUnitTestId }: UnitTestReference,
  completedAt: Date | null,
  now: Date,
) {
  // Checked before the first write, so a refused test does not mark the path as begun.
  if (!testsOf(learningPathId).includes(learningPathUnitTestId)) throw refusal('not-found');
  // Whoever answers its questions has begun the path, even if the page could not say so.
  setLearningPathProgress(db, userId, { learningPathId, progressState: 'in-progress' }, now);
  // `coalesce` takes the stored date if there is one. Null followed by a date becomes that date; a
  // date followed by null or by a later date stays as it was, so the first completion counts.
  db.prepare(
    `insert into unitTestProgress (userId, learningPathId, learningPathUnitTestId, completedAt) values (?, ?, ?, ?)
     on conflict do update set completedAt = coalesce(completedAt, excluded.completedAt)`,
  ).run(userId, learningPathId, learningPathUnitTestId, completedAt?.toISOString() ?? null);
}

/**
 * Throws for an unknown path, by way of `findPath`, rather than returning an empty list.
 */
function testsOf(learningPathId: string) {
  return findPath(learningPathId).allUnits.flatMap(({ caseLearningTests }) =>
    caseLearningTests.map(({ id }) => id),
  );
}

function findPath(learningPathId: string) {
  const path = learningPaths.find(({ id }) => id === learningPathId);
  if (!path) throw refusal('not-found');
  return path;
}
