import Sqlite from 'better-sqlite3';

export type Database = Sqlite.Database;

export function openDatabase(file: string): Database {
  const db = new Sqlite(file);
  db.pragma('journal_mode = WAL');
  db.pragma('foreign_keys = ON');
  db.exec(
    'create table if not exists area (name text primary key, version integer not null, isFilled integer not null)',
  );
  return db;
}

/** The same data for somebody who may only look at it: SQLite itself refuses every change. */
export function openForReading({ name: file }: Database): Database {
  return new Sqlite(file, { readonly: true });
}

/**
 * Brings an area's tables up to date. Databases remember how many of the statements they have seen,
 * so a change to a table is a new statement at the end of the list, never an edit.
 */
export function updateTables(db: Database, area: string, statements: readonly string[]) {
  const version = readArea(db, area)?.version ?? 0;
  db.transaction(() => {
    for (const statement of statements.slice(version)) db.exec(statement);
    db.prepare(`insert into area values (?, ?, 0) on conflict do update set version = excluded.version`).run(
      area,
      statements.length,
    );
  })();
}

/** Whether an area's sample data is in already; an area that joins later brings its own. */
export function isFilled(db: Database, area: string) {
  return readArea(db, area)?.isFilled === 1;
}

export function markFilled(db: Database, area: string) {
  db.prepare('update area set isFilled = 1 where name = ?').run(area);
}

function readArea(db: Database, name: string) {
  return db
    .prepare<[string], { version: number; isFilled: number }>(
      'select version, isFilled from area where name = ?',
    )
    .get(name);
}
