/** Below it a transfer isn't worth its work. */
export const MIN_PAYOUT_CENTS = 1500;

export const AFFILIATE_PAGE_SIZE = 20;

export const COMMISSION_STATUSES = ['available', 'held', 'paid_out', 'pending', 'reversed'] as const;
export type CommissionStatus = (typeof COMMISSION_STATUSES)[number];

export type PayoutRequestStatus = 'pending' | 'processed' | 'rejected';
