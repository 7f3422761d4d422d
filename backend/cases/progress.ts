/*
 * Keeps how far a user has come in a case or a ruling, as one row per user and content. One
 * factory supplies the table definition and the functions to read, write and reset, so the two
 * kinds differ only in table name and id column. A missing row stands for 'not-started', which is
 * why a reset deletes the row instead of writing a state.
 */
import type {
  CaseProgressEntry,
  CaseProgressState,
  RulingProgressEntry,
} from '@veltrana/shared/cases/progress';

import { gamesOf } from '../caisy/games';
import { type Database, insert } from '../database';
import { deleteEvaluations } from './evaluations';
import { deleteGameResults } from './gameResults';
import { deleteSolutions } from './solutions';

/**
 * May stand above progressIn because function declarations are hoisted.
 */
export const caseProgress = progressIn<CaseProgressEntry>('caseProgress', 'caseId');
export const rulingProgress = progressIn<RulingProgressEntry>('rulingProgress', 'recentRulingCaseId');

/** People work through cases and rulings alike, but each kind has its own table and its own name for the id. */
function progressIn<Entry extends { progressState: CaseProgressState }>(
  table: string,
  id: Exclude<keyof Entry, 'progressState'> & string,
) {
  // Table and column names go into the SQL text itself, so they must be fixed names from the code;
  // ids and states are bound as parameters.
  return {
    tables: [
      `create table ${table} (
        userId text not null references user (id) on delete cascade,
        ${id} text not null,
        progressState text not null,
        changedAt text not null,
        primary key (userId, ${id})
      )`,
    ],

    /** Only what was begun. */
    readAll: (db: Database, userId: string) =>
      db.prepare<[string], Entry>(`select ${id}, progressState from ${table} where userId = ?`).all(userId),

    // The outer select has no from clause and so yields exactly one row, even for content nobody
    // began; the non-null assertion rests on that.
    read: (db: Database, userId: string, contentId: string) =>
      db
        .prepare<object, Entry>(
          `select @contentId as ${id}, coalesce(
             (select progressState from ${table} where userId = @userId and ${id} = @contentId), 'not-started'
           ) as progressState`,
        )
        .get({ userId, contentId })!,

    // The primary key is (userId, id), so a second call for the same content replaces the earlier
    // state and its date.
    set(db: Database, userId: string, entry: Entry, changedAt = new Date()) {
      insert(db, `or replace into ${table}`, { ...entry, userId, changedAt: changedAt.toISOString() });
    },

    /** It begins anew, without the games' results, what was said about them, and the own solutions. */
    reset(db: Database, userId: string, contentId: string) {
      // All four deletions succeed or none does; otherwise content could count as not started
      // while old results remain.
      db.transaction(() => {
        db.prepare(`delete from ${table} where userId = ? and ${id} = ?`).run(userId, contentId);
        deleteSolutions(db, userId, contentId);
        deleteGameResults(db, userId, gamesOf(contentId));
        deleteEvaluations(db, userId, gamesOf(contentId));
      })();
      return contentId;
    },
  };
}
