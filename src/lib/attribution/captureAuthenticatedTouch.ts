import type { AttributionTouchContext } from '@veltrana/shared/attribution/touchContext';
import type { AttributionTouchpoint } from '@veltrana/shared/attribution/touchpoint';

import { apiClient } from '@/lib/api';
import { reportError } from '@/lib/logger';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';

import {
  attributionOfPage,
  captureAttributionOnNavigation,
  checkCurrentNavigation,
  readLastTouchContext,
} from './capture';
import { buildLandingTouchpoint } from './landingTouchpoint';
import { sameAttributionParams } from './params';
import { getExternalReferrer } from './referrer';

/** What this page has told about a user's way here. Another user starts anew. */
type Ledger = { userId: string; capturedTouchIds: Set<string>; landingSent: boolean };
let currentLedger: Ledger | undefined;

type Touch = { context?: AttributionTouchContext; touchpoint?: AttributionTouchpoint };

/**
 * Tells the platform which marketing has led a signed-in user here; each touch once, however often it is called.
 * What did not arrive goes out with a later call.
 */
export function captureAuthenticatedAttributionTouch(userId: string) {
  if (typeof window === 'undefined' || getSupportViewGrantId()) return;
  const ledger = ledgerOf(userId);
  const context = findTouchContext();
  const touchpoint = ledger.landingSent ? undefined : describeLanding(context);
  const isContextNew = context && !ledger.capturedTouchIds.has(context.touchId);
  if (!isContextNew && !touchpoint) return;

  // Noted before the answer: the next page may load while this is on its way.
  if (context) ledger.capturedTouchIds.add(context.touchId);
  ledger.landingSent = true;
  void send({ ...(context && { context }), ...(touchpoint && { touchpoint }) }, ledger);
}

async function send(touch: Touch, ledger: Ledger) {
  try {
    const { captured } = await apiClient.attribution.captureAuthenticatedTouch.mutate(touch);
    if (!captured) rollBack(touch, ledger);
  } catch (error) {
    rollBack(touch, ledger);
    reportError(error, { operation: 'attribution.captureAuthenticatedTouch', origin: 'app' });
  }
}

function rollBack({ context, touchpoint }: Touch, ledger: Ledger) {
  if (context) ledger.capturedTouchIds.delete(context.touchId);
  if (touchpoint) ledger.landingSent = false;
}

function ledgerOf(userId: string): Ledger {
  if (currentLedger?.userId === userId) return currentLedger;
  return (currentLedger = { userId, capturedTouchIds: new Set(), landingSent: false });
}

/** The last touch, unless the address tells of another one. */
function findTouchContext() {
  const context = captureAttributionOnNavigation() ?? readLastTouchContext();
  const ofPage = attributionOfPage();
  return ofPage && !sameAttributionParams(context?.params, ofPage) ? undefined : context;
}

function describeLanding(context: AttributionTouchContext | undefined) {
  const { origin, pathname } = location;
  const attributionParams = attributionOfPage();
  if (!attributionParams || checkCurrentNavigation()) return undefined;

  const touchpoint = buildLandingTouchpoint({
    attributionParams,
    hasPriorFirstTouch: true,
    landingPage: origin + pathname,
    landingPath: pathname,
    occurredAt: context?.observedAt,
    referrer: getExternalReferrer(document.referrer, origin),
  });
  return touchpoint ?? undefined;
}
