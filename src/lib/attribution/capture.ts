import { type AttributionParams } from '@veltrana/shared/attribution/params';
import type { AttributionTouchContext } from '@veltrana/shared/attribution/touchContext';
import { generateUuid } from '@veltrana/utils/uuid.utils';

import { QUERY_PARAMS } from '@/lib/appPaths';
import { readMetaCookies } from '@/lib/cookies';
import { parseUrl } from '@/utils/parseUrl';

import { parseAttributionParams, sameAttributionParams } from './params';
import { getExternalReferrer } from './referrer';
import {
  clearTouchCookie,
  readTouchCookie,
  TOUCH_MAX_AGE_SECONDS,
  VISIT_MAX_AGE_SECONDS,
  writeTouchCookie,
} from './touchCookies';

let seenDocument: Document | undefined;
/** What this document itself captured: it counts even where the browser refuses cookies. */
let ownCapture: { document: Document; context: AttributionTouchContext } | undefined;

/** Remembers the marketing link that led to this page view, if one did, and gives the touch that now counts. */
export function captureAttributionOnNavigation(): AttributionTouchContext | undefined {
  if (typeof document === 'undefined') return undefined;
  const isFirstCapture = document !== seenDocument;
  seenDocument = document;

  const current = attributionOfPage();
  if (!current) return undefined;

  const existing = readLastTouchContext();
  const isRestoreOnly = checkCurrentNavigation();
  const isLanding =
    isFirstCapture && !isRestoreOnly && navigationType() === 'navigate' && externalReferrer() !== null;

  if (!isLanding && sameAttributionParams(existing?.params, current)) return existing;
  if (isRestoreOnly) {
    replaceTouches(current, existing);
    return undefined;
  }
  if (!isLanding && !existing && sameAttributionParams(readTouchCookie('utmSession'), current))
    return undefined;
  return startTouch(current);
}

/** A restored page tells where the visitor once came from, which is no new touch. */
function replaceTouches(current: AttributionParams, existing: AttributionTouchContext | undefined) {
  const touch = withMetaCookies(current);
  writeTouchCookie('utmFirst', readTouchCookie('utmFirst') ?? touch, TOUCH_MAX_AGE_SECONDS);
  writeTouchCookie('utmLast', touch, TOUCH_MAX_AGE_SECONDS);
  if (existing) clearTouchCookie('utmLastContext');
  ownCapture = undefined;
}

function startTouch(current: AttributionParams) {
  const context: AttributionTouchContext = {
    observedAt: new Date().toISOString(),
    params: current,
    touchId: generateUuid(),
    version: 1,
  };
  ownCapture = { document, context };

  const touch = withMetaCookies(current);
  writeTouchCookie('utmLast', touch, TOUCH_MAX_AGE_SECONDS);
  writeTouchCookie('utmSession', touch, VISIT_MAX_AGE_SECONDS);
  writeTouchCookie('utmLastContext', context, TOUCH_MAX_AGE_SECONDS);
  if (!readTouchCookie('utmFirst')) writeTouchCookie('utmFirst', touch, TOUCH_MAX_AGE_SECONDS);
  return context;
}

/** The newest touch known here: this page's own, unless another tab captured a later one. */
export function readLastTouchContext(): AttributionTouchContext | undefined {
  const stored = readTouchCookie('utmLastContext');
  const own = ownCapture && ownCapture.document === globalThis.document ? ownCapture.context : undefined;
  if (!stored || !own) return stored ?? own;

  const [storedAt, ownAt] = [Date.parse(stored.observedAt), Date.parse(own.observedAt)];
  return storedAt > ownAt && storedAt <= Date.now() ? stored : own;
}

const SIGN_IN_HOSTS = [
  'accounts.google.com',
  'appleid.apple.com',
  'login.live.com',
  'login.microsoftonline.com',
];

/** Whether this page view only restores an earlier state: a reload, a way back, the return from a sign-in. */
export function checkCurrentNavigation(): boolean {
  if (typeof document === 'undefined') return false;
  const { pathname, search } = location;
  const query = new URLSearchParams(search);
  const referrerHost = parseUrl(externalReferrer() ?? '')?.hostname;
  return (
    [QUERY_PARAMS.attributionToken, 'code', 'state'].some((key) => query.has(key)) ||
    ['reload', 'back_forward'].includes(navigationType() ?? '') ||
    pathname.toLowerCase().split('/').includes('auth-callback') ||
    SIGN_IN_HOSTS.some((host) => referrerHost === host || referrerHost?.endsWith(`.${host}`))
  );
}

/** What to tell about the visitor's way here, for instance along with a registration. */
export function getCurrentAttribution(): AttributionParams | undefined {
  const touch = attributionOfPage() ?? readTouchCookie('utmLast') ?? readTouchCookie('utmSession');
  return touch && withMetaCookies(touch);
}

type AttributionSnapshot = {
  firstTouch: AttributionParams | null;
  lastTouch: AttributionParams | null;
  sessionTouch?: AttributionParams | null;
};

export function buildAttributionSnapshot(): AttributionSnapshot {
  const current = attributionOfPage();
  const visit = readTouchCookie('utmSession');
  const firstTouch = readTouchCookie('utmFirst') ?? current;
  const lastTouch = current ?? readTouchCookie('utmLast') ?? visit;

  const touches = {
    firstTouch: firstTouch ? withMetaCookies(firstTouch) : null,
    lastTouch: lastTouch ? withMetaCookies(lastTouch) : null,
  };
  return readMetaCookies() ? touches : { ...touches, sessionTouch: visit ?? null };
}

/** The marketing that the page's own address tells of. */
export function attributionOfPage() {
  return typeof location === 'undefined'
    ? undefined
    : parseAttributionParams(new URLSearchParams(location.search));
}

function externalReferrer() {
  return getExternalReferrer(document.referrer, location.origin);
}

function navigationType() {
  const [entry] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return entry?.type;
}

/** The link's own values win over what Meta's tags stored. */
function withMetaCookies(touch: AttributionParams): AttributionParams {
  return { ...readMetaCookies(), ...touch };
}
