import { readCookie } from '@/lib/cookies';

/** Whether the visitor lets the two optional vendors run: the advertising tags and product analytics. */
export type ConsentSelection = { gtm: boolean; posthog: boolean };
export type ConsentVendorId = keyof ConsentSelection;

export type ConsentRecord = {
  selection: ConsentSelection;
  decidedAt?: number; // epoch milliseconds
};

export const CONSENT_COOKIE = 'veltrana_consent';
export const CONSENT_VERSION = 1;

export const CONSENT_ALL_GRANTED: ConsentSelection = { gtm: true, posthog: true };
export const CONSENT_ALL_DENIED: ConsentSelection = { gtm: false, posthog: false };

/** The stored decision, or nothing while the visitor has made none. */
export function readConsentRecord(): ConsentRecord | undefined {
  const stored = readStoredDecision();
  if (!stored) return undefined;

  const selection = { gtm: stored.gtm === true, posthog: stored.posthog === true };
  return isDecisionTime(stored.t) ? { selection, decidedAt: stored.t } : { selection };
}

export function readConsentSelection(): ConsentSelection | undefined {
  return readConsentRecord()?.selection;
}

export function hasConsentFor(vendor: ConsentVendorId): boolean {
  return readConsentSelection()?.[vendor] ?? false;
}

/** Only an explicit no: a visitor who has not decided yet has refused nothing. */
export function hasRefused(vendor: ConsentVendorId): boolean {
  return readStoredDecision()?.[vendor] === false;
}

function readStoredDecision() {
  try {
    const stored = JSON.parse(decodeURIComponent(readCookie(CONSENT_COOKIE) ?? '')) as Record<
      string,
      unknown
    >;
    return stored.v === CONSENT_VERSION ? stored : undefined;
  } catch {
    return undefined;
  }
}

function isDecisionTime(time: unknown): time is number {
  return typeof time === 'number' && time > 0 && !Number.isNaN(new Date(time).getTime());
}
