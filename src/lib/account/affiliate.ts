/** Below it a transfer isn't worth its work. */
export const MIN_PAYOUT_CENTS = 1500;

export const COMMISSION_STATUSES = ['available', 'held', 'paid_out', 'pending', 'reversed'] as const;
export type CommissionStatus = (typeof COMMISSION_STATUSES)[number];

export const PAYOUT_REQUEST_STATUSES = ['pending', 'processed', 'rejected'] as const;
export type PayoutRequestStatus = (typeof PAYOUT_REQUEST_STATUSES)[number];

const euros = new Intl.NumberFormat('de-DE', { style: 'currency', currency: 'EUR' });

/** 1.234,56 € */
export function formatCents(cents: number) {
  return euros.format(cents / 100);
}
