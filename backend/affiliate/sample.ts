import type { CommissionStatus, PayoutRequestStatus } from '@veltrana/shared/account/affiliate';

import { daysAgo } from '../ago';
import { type Database, insert } from '../database';

const WITHDRAWAL_DAYS = 14;
const COMMISSION_CENTS = [398, 995, 398, 1790, 995]; // for a month, a quarter or a half-year

/** Oldest first; the age is in days. */
const PAYOUTS: { age: number; status: PayoutRequestStatus; notes: string | null }[] = [
  { age: 214, status: 'processed', notes: 'Überwiesen, Beleg 2041' },
  {
    age: 121,
    status: 'rejected',
    notes: 'Die IBAN war unvollständig. Bitte ergänze sie und frage erneut an.',
  },
  { age: 118, status: 'processed', notes: 'Überwiesen, Beleg 2377' },
  { age: 23, status: 'pending', notes: null },
];

/** Has recommended the platform for almost a year: about one sale a week, and a payout now and then. */
export function fillAffiliate(db: Database, userId: string) {
  insert(db, 'into affiliate', { userId, code: 'LENA-LERNT' });

  const sales = Array.from({ length: 42 }, (_, index) => {
    const age = 330 - index * 8;
    const payout = payoutAfter(age - WITHDRAWAL_DAYS);
    const isReversed = index % 13 === 6;
    return {
      age,
      payout: isReversed ? undefined : payout,
      amountCents: COMMISSION_CENTS[index % COMMISSION_CENTS.length] ?? 0,
      status: isReversed ? 'reversed' : statusOf(age, payout?.status),
    };
  });
  for (const { age, amountCents, status } of sales) {
    insert(db, 'into commission', { userId, createdAt: daysAgo(age).toISOString(), amountCents, status });
  }

  for (const payout of PAYOUTS) {
    // The refused request was made again, for the same commissions.
    const settled = payout.status === 'rejected' ? payoutAfter(payout.age) : payout;
    const paid = sales.filter((sale) => sale.payout === settled);
    insert(db, 'into payoutRequest', {
      userId,
      createdAt: daysAgo(payout.age).toISOString(),
      amountCents: paid.reduce((sum, { amountCents }) => sum + amountCents, 0),
      status: payout.status,
      notes: payout.notes,
    });
  }
}

function payoutAfter(age: number) {
  return PAYOUTS.find((payout) => payout.age <= age && payout.status !== 'rejected');
}

function statusOf(age: number, payout: PayoutRequestStatus | undefined): CommissionStatus {
  if (payout) return payout === 'processed' ? 'paid_out' : 'held';
  return age > WITHDRAWAL_DAYS ? 'available' : 'pending';
}
