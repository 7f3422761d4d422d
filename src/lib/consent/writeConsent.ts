import { stripMetaFromTouchCookies } from '@/lib/attribution/touchCookies';
import { writeFirstPartyCookie } from '@/lib/cookies';

import { announceConsentChange } from './consentEvents';
import {
  CONSENT_COOKIE,
  CONSENT_VERSION,
  type ConsentSelection,
  readConsentSelection,
} from './consentRecord';
import { clearVendorTraces, CONSENT_VENDORS } from './vendors';

const HALF_A_YEAR_SECONDS = 180 * 24 * 60 * 60;

declare global {
  interface Window {
    /** The pixel that the tag manager loads for OpenAI's ads. */
    oaiq?: (command: 'consent', isGranted: boolean) => void;
  }
}

/**
 * Records what the visitor allows. A vendor that was allowed before and is no longer loses what it stored; its
 * scripts end with the page, which is loaded again.
 */
export function writeConsent(selection: ConsentSelection, decidedAt = Date.now()) {
  const before = readConsentSelection();
  const withdrawn = CONSENT_VENDORS.map(({ id }) => id).filter((id) => before?.[id] && !selection[id]);

  const { gtm, posthog } = selection;
  const record = JSON.stringify({ gtm, posthog, t: decidedAt, v: CONSENT_VERSION });
  writeFirstPartyCookie(CONSENT_COOKIE, encodeURIComponent(record), HALF_A_YEAR_SECONDS);
  if (withdrawn.length === 0) return announceConsentChange();

  const isMarketingWithdrawn = withdrawn.includes('gtm');
  if (isMarketingWithdrawn) withdrawFromAdsPixel();
  const clearTraces = () => withdrawn.forEach(clearVendorTraces);
  clearTraces();
  if (isMarketingWithdrawn) stripMetaFromTouchCookies();

  // Scripts that still run write once more when the page ends.
  window.addEventListener('pagehide', clearTraces);
  location.reload();
}

function withdrawFromAdsPixel() {
  try {
    window.oaiq?.('consent', false);
  } catch {
    // Somebody else's code; the reload ends it in any case.
  }
}
