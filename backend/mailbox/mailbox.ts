/*
 * Stores mails in a table and reads them back, newest first. Each `send` also clears out old ones,
 * so the table does not grow beyond `KEPT_MAILS`.
 */
import type { Database } from '../database';

/** A mail as the platform would send it. Codes and links live here and in no log. */
export type Mail = { to: string; subject: string; text: string; code?: string; link?: string };

export type SentMail = Mail & { id: number; sentAt: string };

export type Mailbox = ReturnType<typeof createMailbox>;

export const mailTables = [
  `create table mail (
    id integer primary key,
    "to" text not null,
    subject text not null,
    text text not null,
    code text,
    link text,
    sentAt text not null
  )`,
];

const KEPT_MAILS = 200;

export function createMailbox(db: Database) {
  return {
    send({ to, subject, text, code, link }: Mail) {
      // Missing codes and links are turned into null, because the database driver refuses to bind
      // undefined.
      const { lastInsertRowid } = db
        .prepare('insert into mail ("to", subject, text, code, link, sentAt) values (?, ?, ?, ?, ?, ?)')
        .run(to, subject, text, code ?? null, link ?? null, new Date().toISOString());
      // After id 250 all up to 50 go, which leaves 51 to 250. Up to id 200 the bound is zero or
      // less and nothing is deleted.
      db.prepare('delete from mail where id <= ?').run(Number(lastInsertRowid) - KEPT_MAILS);
    },

    /** Newest first; without an address everybody's. */
    read(to?: string): SentMail[] {
      return db
        .prepare<{ to: string | null }, SentMail>(
          'select * from mail where @to is null or lower("to") = lower(@to) order by id desc',
        )
        .all({ to: to ?? null });
    },
  };
}
