/*
 * Keeps the marketing touches in first-party cookies and reads them back through a schema. Values
 * are stored as encoded JSON, and Meta's identifiers are taken out whenever consent is refused,
 * both at each write and afterwards from cookies that exist already.
 */
import { type AttributionParams, attributionParamsSchema } from '@veltrana/shared/attribution/params';
import { type AttributionTouchContext, touchContextSchema } from '@veltrana/shared/attribution/touchContext';
import type { z } from 'zod';

import { hasRefused } from '@/lib/consent/consentRecord';
import { clearFirstPartyCookie, decodeCookie, readCookie, writeFirstPartyCookie } from '@/lib/cookies';

const TOUCH_COOKIES = {
  utmFirst: { name: 'veltrana_utm_params_first', schema: attributionParamsSchema },
  utmLast: { name: 'veltrana_utm_params_last', schema: attributionParamsSchema },
  utmSession: { name: 'veltrana_utm_params_session', schema: attributionParamsSchema },
  utmLastContext: { name: 'veltrana_utm_last_context', schema: touchContextSchema },
} as const;

type TouchCookieId = keyof typeof TOUCH_COOKIES;
type TouchValue<Id extends TouchCookieId> = z.output<(typeof TOUCH_COOKIES)[Id]['schema']>;

/**
 * 90 days, or 7,776,000 seconds.
 */
export const TOUCH_MAX_AGE_SECONDS = 90 * 24 * 60 * 60;
export const VISIT_MAX_AGE_SECONDS = 60 * 60;

export function readTouchCookie<Id extends TouchCookieId>(id: Id): TouchValue<Id> | undefined {
  const { name, schema } = TOUCH_COOKIES[id];
  // Text that is no JSON or doesn't fit the schema yields undefined, so a damaged or outdated
  // cookie reads like a missing one.
  const { data } = schema.safeParse(parseJson(decodeCookie(readCookie(name) ?? '')));
  return data as TouchValue<Id> | undefined;
}

export function writeTouchCookie<Id extends TouchCookieId>(id: Id, value: TouchValue<Id>, maxAge: number) {
  // Checked at the write itself, so callers may pass a value that still holds Meta's identifiers.
  const stored = hasRefused('gtm') ? withoutMeta(value) : value;
  writeFirstPartyCookie(TOUCH_COOKIES[id].name, encodeURIComponent(JSON.stringify(stored)), maxAge);
}

export function clearTouchCookie(id: TouchCookieId) {
  clearFirstPartyCookie(TOUCH_COOKIES[id].name);
}

/** Forgets what Meta's tags told about a click; runs when the visitor withdraws the consent to them. */
export function stripMetaFromTouchCookies() {
  for (const id of ['utmFirst', 'utmLast', 'utmLastContext'] as const) {
    const value = readTouchCookie(id);
    // A rewrite starts the 90 days afresh, since a cookie's remaining life can't be read. Cookies
    // without Meta's identifiers are left alone for that reason too.
    if (value && holdsMeta(value)) writeTouchCookie(id, withoutMeta(value), TOUCH_MAX_AGE_SECONDS);
  }
  const visit = readTouchCookie('utmSession');
  // Removed instead of rewritten: a new write would need a new lifetime and so prolong the visit.
  if (visit && holdsMeta(visit)) clearTouchCookie('utmSession');
}

type AnyTouch = AttributionParams | AttributionTouchContext;

/**
 * A touch context carries its parameters under `params`, a plain record has them at the top; the
 * check for that key tells the two apart.
 */
function holdsMeta(value: AnyTouch) {
  const { fbc, fbp } = 'params' in value ? value.params : value;
  return Boolean(fbc || fbp);
}

/**
 * Returns a copy and leaves the argument as it was. Only `fbc` and `fbp` go; `fbclid`, which comes
 * from the link, stays.
 */
function withoutMeta<Touch extends AnyTouch>(value: Touch): Touch {
  if ('params' in value) return { ...value, params: withoutMeta(value.params) };
  const { fbc: _fbc, fbp: _fbp, ...params } = value as AttributionParams;
  return params as Touch;
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
