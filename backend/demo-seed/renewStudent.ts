import type { Area, Backend } from '../area';
import type { Database } from '../database';

/**
 * Empties everything that a student learns with, and fills it as for the sample student. It happens whole or not
 * at all; the answer counts the new entries of each area.
 */
export function renewStudent(backend: Backend, userId: string) {
  const { db } = backend;
  const renewed = Object.entries(backend.areas).filter(([, area]) => area.fillStudent);
  return db.transaction(() => {
    db.pragma('defer_foreign_keys = on'); // rows of one area may name those of another
    for (const [, { tables = [] }] of renewed) clearTables(db, tables, userId);
    return Object.fromEntries(
      renewed.map(([name, area]) => [name, { count: area.fillStudent?.(userId, backend) ?? 0 }]),
    );
  })();
}

function clearTables(db: Database, statements: NonNullable<Area['tables']>, userId: string) {
  const names = statements.flatMap((statement) => /^\s*create table (\w+)/i.exec(statement)?.[1] ?? []);
  for (const name of names) {
    const isOwned = db.prepare(`select 1 from pragma_table_info(?) where name = 'userId'`).get(name);
    if (isOwned) db.prepare(`delete from ${name} where userId = ?`).run(userId);
  }
}
