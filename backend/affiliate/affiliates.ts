import {
  type CommissionStatus,
  MIN_PAYOUT_CENTS,
  type PayoutRequestStatus,
} from '@veltrana/shared/account/affiliate';
import { formatCents } from '@veltrana/shared/account/affiliateFormats';

import { refusal } from '../clientErrors';
import { type Database, insert, readValue } from '../database';

export const affiliateTables = [
  `create table affiliate (userId text primary key references user (id) on delete cascade, code text not null unique)`,
  `create table payoutRequest (
    id integer primary key,
    userId text not null references affiliate (userId) on delete cascade,
    createdAt text not null,
    amountCents integer not null,
    status text not null,
    notes text
  )`,
  // Pending until the buyer can no longer withdraw, then available; held while a payout request waits for the team.
  `create table commission (
    id integer primary key,
    userId text not null references affiliate (userId) on delete cascade,
    createdAt text not null,
    amountCents integer not null,
    status text not null
  )`,
];

/** Only affiliates have one. */
export function promotionCodeOf(db: Database, userId: string) {
  return readValue<string>(db, 'select code from affiliate where userId = ?', userId);
}

export function balancesOf(db: Database, userId: string) {
  const rows = db
    .prepare<[string], { status: CommissionStatus; cents: number }>(
      'select status, sum(amountCents) as cents from commission where userId = ? group by status',
    )
    .all(userId);
  const sumOf = (status: CommissionStatus) => rows.find((row) => row.status === status)?.cents ?? 0;
  const balances = { available: sumOf('available'), held: sumOf('held'), paidOut: sumOf('paid_out') };
  return { ...balances, totalEarned: balances.available + balances.held + balances.paidOut };
}

type PageRequest = { userId: string; limit: number; cursor?: number | null };

export function readCommissions(
  db: Database,
  { status, ...page }: PageRequest & { status?: CommissionStatus },
) {
  return toPage(
    page.limit,
    db
      .prepare<unknown[], { id: number; createdAt: string; amountCents: number; status: CommissionStatus }>(
        `select id, createdAt, amountCents, status from commission
         where userId = @userId and id < coalesce(@cursor, id + 1) and status = coalesce(@status, status)
         order by id desc limit @limit + 1`,
      )
      .all({ cursor: null, ...page, status: status ?? null }),
  );
}

export function readPayoutRequests(db: Database, page: PageRequest) {
  return toPage(
    page.limit,
    db
      .prepare<
        unknown[],
        {
          id: number;
          createdAt: string;
          amountCents: number;
          status: PayoutRequestStatus;
          notes: string | null;
        }
      >(
        `select id, createdAt, amountCents, status, notes from payoutRequest
         where userId = @userId and id < coalesce(@cursor, id + 1)
         order by id desc limit @limit + 1`,
      )
      .all({ cursor: null, ...page }),
  );
}

/** Asks for everything that is available; what is held for it cannot be asked for twice. */
export function requestPayout(db: Database, userId: string) {
  db.transaction(() => {
    const { available } = balancesOf(db, userId);
    if (available < MIN_PAYOUT_CENTS) {
      throw refusal('forbidden', {
        title: 'Auszahlung nicht möglich',
        text: `Eine Auszahlung ist ab ${formatCents(MIN_PAYOUT_CENTS)} verfügbarem Guthaben möglich.`,
      });
    }
    const createdAt = new Date().toISOString();
    insert(db, 'into payoutRequest', { userId, createdAt, amountCents: available, status: 'pending' });
    db.prepare(`update commission set status = 'held' where userId = ? and status = 'available'`).run(userId);
  })();
}

/** One row more than asked for tells that there is another page. */
function toPage<Row extends { id: number; createdAt: string }>(limit: number, rows: Row[]) {
  const items = rows
    .slice(0, limit)
    .map(({ createdAt, ...row }) => ({ ...row, createdAt: new Date(createdAt) }));
  return { items, nextCursor: rows.length > limit ? items.at(-1)?.id : undefined };
}
