/*
 * Stores reports in one table, with their content as JSON text, and reads them back parsed.
 * `createReports` binds both methods to a database, and `add` trims the kind that it has just
 * written, so the table can't grow without end.
 */
import { type Database, insert } from '../database';

/** What clients tell the platform about themselves, kept for developers to read. */
export const REPORT_KINDS = {
  error: 'Errors',
  boot: 'Failed starts',
  feedback: 'User feedback',
  event: 'Product events',
  search: 'Searches',
  attribution: 'Marketing touches',
  consent: 'Consent decisions',
} as const;

export type ReportKind = keyof typeof REPORT_KINDS;

export type Report = { id: number; kind: ReportKind; title: string; content: unknown; receivedAt: string };

export type Reports = ReturnType<typeof createReports>;

export const reportTables = [
  `create table report (
    id integer primary key,
    kind text not null,
    title text not null,
    content text not null,
    receivedAt text not null
  )`,
  'create index reportKind on report (kind, id)',
];

const KEPT_OF_A_KIND = 300;

export function createReports(db: Database) {
  return {
    add(kind: ReportKind, title: string, content: unknown) {
      const receivedAt = new Date().toISOString();
      insert(db, 'into report', { kind, title, content: JSON.stringify(content), receivedAt });
      // The subquery skips the 300 newest reports of the kind and picks the next one, which goes
      // together with all older ones. With 300 or fewer it finds none, and as a comparison with
      // null isn't true, nothing is deleted.
      db.prepare(
        `delete from report where kind = @kind and id <=
          (select id from report where kind = @kind order by id desc limit 1 offset ${KEPT_OF_A_KIND})`,
      ).run({ kind });
    },

    /** Newest first; without a kind all of them. */
    read(kind: ReportKind | null): Report[] {
      return db
        .prepare<{ kind: ReportKind | null }, Report & { content: string }>(
          'select * from report where @kind is null or kind = @kind order by id desc',
        )
        .all({ kind })
        .map((report) => ({ ...report, content: JSON.parse(report.content) as unknown }));
    },
  };
}
