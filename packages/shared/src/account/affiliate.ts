/** Below it a transfer isn't worth its work. */
export const MIN_PAYOUT_CENTS = 1500;

export const AFFILIATE_PAGE_SIZE = 20;

export const COMMISSION_STATUSES = ['available', 'held', 'paid_out', 'pending', 'reversed'] as const;
export type CommissionStatus = (typeof COMMISSION_STATUSES)[number];

export type PayoutRequestStatus = 'pending' | 'processed' | 'rejected';

const euros = new Intl.NumberFormat('de-DE', { style: 'currency', currency: 'EUR' });

/** 1.234,56 € */
export function formatCents(cents: number) {
  return euros.format(cents / 100);
}

const shortDate = new Intl.DateTimeFormat('de-DE', { day: '2-digit', month: '2-digit', year: 'numeric' });

/** 03.01.2027 */
export function formatShortDate(date: Date) {
  return shortDate.format(date);
}
