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

type Into = `${'' | 'or ignore ' | 'or replace '}into ${string}`;

/** What SQLite takes; lists and records go in as JSON. */
export type Columns = Readonly<Record<string, string | number | bigint | Buffer | null>>;

/** Adds a row, whose fields are its columns. Answers whether anything has changed. */
export function insert(db: Database, into: Into, row: Columns) {
  const columns = columnsOf(row);
  const statement = `insert ${into} (${columns.join()}) values (@${columns.join(', @')})`;
  return db.prepare(statement).run(row).changes > 0;
}

/** Changes the row with this id. */
export function update(db: Database, table: string, id: number | bigint | string, changes: Columns) {
  const assignments = columnsOf(changes).map((column) => `${column} = @${column}`);
  db.prepare(`update ${table} set ${assignments.join()} where id = @id`).run({ ...changes, id });
}

/** Deletes the rows that hold all of this. Answers whether there were any. */
export function remove(db: Database, table: string, row: Columns) {
  const conditions = columnsOf(row).map((column) => `${column} is @${column}`);
  return db.prepare(`delete from ${table} where ${conditions.join(' and ')}`).run(row).changes > 0;
}

/** What stands in the first column of the first row, such as a count. */
export function readValue<Value>(db: Database, query: string, ...given: readonly unknown[]) {
  return db
    .prepare<unknown[], Value>(query)
    .pluck()
    .get(...given);
}

/** What stands in the first column of all rows. */
export function readValues<Value>(db: Database, query: string, ...given: readonly unknown[]) {
  return db
    .prepare<unknown[], Value>(query)
    .pluck()
    .all(...given);
}

/** They become part of the statement, and a row may hold what a page has sent. */
function columnsOf(row: object) {
  const columns = Object.keys(row);
  const strange = columns.find((column) => !/^\w+$/.test(column));
  if (strange !== undefined) throw new Error(`No column has such a name: ${strange}`);
  return columns;
}

/**
 * Brings an area's tables up to date. Databases remember the statements themselves, so two branches may each add one;
 * an edited statement counts as new and fails loudly, as its table is there already.
 */
export function updateTables(db: Database, area: string, statements: readonly string[]) {
  const remember = (statement: string) => insert(db, 'or ignore into tableChange', { area, statement });
  db.transaction(() => {
    statements.slice(0, takeCount(db, area)).forEach(remember);
    const met = new Set(
      readValues<string>(db, 'select statement from tableChange where area = ?', area).map(withoutLayout),
    );
    for (const statement of statements.filter((candidate) => !met.has(withoutLayout(candidate)))) {
      db.exec(statement);
      remember(statement);
    }
  })();
}

/** A statement that was only indented anew is no edit. */
function withoutLayout(statement: string) {
  return statement.replaceAll(/\s+/g, ' ');
}

function takeCount(db: Database, area: string) {
  const count = readValue<number>(db, 'select version from area where name = ?', area);
  db.prepare('update area set version = 0 where name = ?').run(area);
  return count ?? 0;
}

/** Whether an area's sample data is in already; an area that joins later brings its own. */
export function isFilled(db: Database, area: string) {
  return readValue<number>(db, 'select isFilled from area where name = ?', area) === 1;
}

export function markFilled(db: Database, area: string) {
  insert(db, 'or replace into area', { name: area, version: 0, isFilled: 1 });
}
