import type { CommissionStatus, PayoutRequestStatus } from '../../src/lib/account/affiliate';
import type { Database } from '../database';

const DAY_MS = 86_400_000;
const WITHDRAWAL_DAYS = 14;
const SUBSCRIPTION_CENTS = [398, 995, 398, 1790, 995]; // a month, a quarter and a half-year, in turn

/** Oldest first. */
const PAYOUTS: { daysAgo: number; status: PayoutRequestStatus; notes: string | null }[] = [
  { daysAgo: 214, status: 'processed', notes: 'Überwiesen, Beleg 2041' },
  {
    daysAgo: 121,
    status: 'rejected',
    notes: 'Die IBAN war unvollständig. Bitte ergänze sie und frage erneut an.',
  },
  { daysAgo: 118, status: 'processed', notes: 'Überwiesen, Beleg 2377' },
  { daysAgo: 23, status: 'pending', notes: null },
];

/** Recommends the platform in her study group since last year: about one sale a week, and a payout now and then. */
export function fillAffiliate(db: Database, userId: string, now = Date.now()) {
  const dateOf = (daysAgo: number) => new Date(now - daysAgo * DAY_MS).toISOString();
  db.prepare('insert into affiliate values (?, ?)').run(userId, 'LENA-LERNT');

  const sales = Array.from({ length: 42 }, (_, index) => {
    const daysAgo = 330 - index * 8;
    const payout = payoutAfter(daysAgo - WITHDRAWAL_DAYS);
    const isReversed = index % 13 === 6;
    return {
      daysAgo,
      payout: isReversed ? undefined : payout,
      amountCents: SUBSCRIPTION_CENTS[index % SUBSCRIPTION_CENTS.length] ?? 0,
      status: isReversed ? 'reversed' : statusOf(daysAgo, payout?.status),
    };
  });
  const addCommission = db.prepare(
    'insert into commission (userId, createdAt, amountCents, status) values (?, ?, ?, ?)',
  );
  for (const { daysAgo, amountCents, status } of sales) {
    addCommission.run(userId, dateOf(daysAgo), amountCents, status);
  }

  const addPayout = db.prepare(
    'insert into payoutRequest (userId, createdAt, amountCents, status, notes) values (?, ?, ?, ?, ?)',
  );
  for (const payout of PAYOUTS) {
    // The refused request was made again, for the same commissions.
    const settled = payout.status === 'rejected' ? payoutAfter(payout.daysAgo) : payout;
    const paid = sales.filter((sale) => sale.payout === settled);
    const cents = paid.reduce((sum, { amountCents }) => sum + amountCents, 0);
    addPayout.run(userId, dateOf(payout.daysAgo), cents, payout.status, payout.notes);
  }
}

function payoutAfter(daysAgo: number) {
  return PAYOUTS.find((payout) => payout.daysAgo <= daysAgo && payout.status !== 'rejected');
}

function statusOf(daysAgo: number, payout: PayoutRequestStatus | undefined): CommissionStatus {
  if (payout) return payout === 'processed' ? 'paid_out' : 'held';
  return daysAgo > WITHDRAWAL_DAYS ? 'available' : 'pending';
}
