import Sqlite from 'better-sqlite3';

export type Database = Sqlite.Database;

export function openDatabase(file: string): Database {
  const db = new Sqlite(file);
  db.pragma('journal_mode = WAL');
  db.pragma('foreign_keys = ON');
  db.exec(`
    create table if not exists area (
      name text primary key,
      version integer not null, -- how many statements older databases had met; they did not remember which
      isFilled integer not null
    );
    create table if not exists tableChange (
      area text not null, statement text not null, primary key (area, statement)
    );
  `);
  return db;
}

/** The same data for somebody who may only look at it: SQLite itself refuses every change. */
export function openForReading({ name: file }: Database): Database {
  return new Sqlite(file, { readonly: true });
}

/**
 * Brings an area's tables up to date. Databases remember the statements themselves, so two branches may each add one;
 * an edited statement counts as new and fails loudly, as its table is there already.
 */
export function updateTables(db: Database, area: string, statements: readonly string[]) {
  const remember = db.prepare('insert or ignore into tableChange (area, statement) values (?, ?)');
  db.transaction(() => {
    for (const statement of statements.slice(0, takeCount(db, area))) remember.run(area, statement);
    const met = new Set(
      db
        .prepare<[string], string>('select statement from tableChange where area = ?')
        .pluck()
        .all(area)
        .map(withoutLayout),
    );
    for (const statement of statements.filter((candidate) => !met.has(withoutLayout(candidate)))) {
      db.exec(statement);
      remember.run(area, statement);
    }
  })();
}

/** A statement that was only indented anew is no edit. */
function withoutLayout(statement: string) {
  return statement.replaceAll(/\s+/g, ' ');
}

function takeCount(db: Database, area: string) {
  const count = db.prepare<[string], number>('select version from area where name = ?').pluck().get(area);
  db.prepare('update area set version = 0 where name = ?').run(area);
  return count ?? 0;
}

/** Whether an area's sample data is in already; an area that joins later brings its own. */
export function isFilled(db: Database, area: string) {
  return db.prepare<[string], number>('select isFilled from area where name = ?').pluck().get(area) === 1;
}

export function markFilled(db: Database, area: string) {
  db.prepare('insert or replace into area (name, version, isFilled) values (?, 0, 1)').run(area);
}
