/*
 * Turns the facts of a page landing into the touchpoint record for the backend. Aliases are
 * expanded first, and then two views of the parameters go separate ways. The one without Meta's
 * cookies decides whether the visit counts, its channel and its kind, while the full one fills the
 * click ids and the stored parameters.
 */
import { type AttributionParams } from '@veltrana/shared/attribution/params';
import type { AttributionTouchpoint } from '@veltrana/shared/attribution/touchpoint';

import { parseUrl } from '@/utils/parseUrl';

import { classifyChannel } from './classifyChannel';
import { expandAliases } from './params';

const UTM_KEYS = ['utm_campaign', 'utm_content', 'utm_id', 'utm_medium', 'utm_source', 'utm_term'] as const;
const CLICK_ID_KEYS = ['gclid', 'gbraid', 'wbraid', 'dclid', 'ttclid', 'fbclid', 'fbc', 'oppref'] as const;

type Landing = {
  attributionParams: AttributionParams | undefined;
  /** How the person first came is known: another visit without a trace tells nothing new. */
  hasPriorFirstTouch: boolean;
  landingPage: string | null;
  landingPath: string | null;
  occurredAt?: string;
  referrer: string | null;
};

/** What a landing tells about the way to it, or null when that is nothing. */
export function buildLandingTouchpoint({
  attributionParams,
  hasPriorFirstTouch,
  landingPage,
  landingPath,
  occurredAt = new Date().toISOString(),
  referrer,
}: Landing): AttributionTouchpoint | null {
  const params = attributionParams && expandAliases(attributionParams);
  const ownParams = withoutMetaCookies(params);
  // A referrer that can't be parsed and one with an empty host, such as `about:blank`, both become
  // null.
  const referrerHost = parseUrl(referrer ?? '')?.host || null;
  if (!ownParams && !referrerHost && hasPriorFirstTouch) return null;

  // The later spread wins, so a `gclid` at the top level replaces one in the nested record. The
  // full parameters are used, which is how `fbc` goes along.
  const clickIds = { ...params?.clickIds, ...pick(params, CLICK_ID_KEYS) };
  // Spreading an empty or undefined value adds nothing, so `campaign` and `clickIds` are absent
  // rather than empty.
  return {
    ...classifyChannel(ownParams, referrerHost),
    ...(params?.utm_campaign && { campaign: params.utm_campaign }),
    ...(Object.keys(clickIds).length > 0 && { clickIds }),
    identityConfidence: 'strong',
    kind: kindOf(ownParams, referrerHost),
    landingPage,
    landingPath,
    occurredAt,
    referrer,
    referrerHost,
    utm: params ?? null,
  };
}

/** Meta's cookies outlive the visit that set them, so that by themselves they say nothing about this one. */
function withoutMetaCookies(params: AttributionParams | undefined) {
  const { fbc: _fbc, fbp: _fbp, ...rest } = params ?? {};
  // Undefined rather than an empty object, because the caller tests for a missing value to drop
  // visits without a trace.
  return Object.values(rest).some((value) => value !== undefined) ? rest : undefined;
}

function kindOf(params: AttributionParams | undefined, referrerHost: string | null) {
  // Tags go before click ids: a link with both `utm_source` and `gclid` is of kind "utm".
  if (Object.keys(pick(params, UTM_KEYS)).length > 0) return 'utm';
  if (Object.keys(pick(params, CLICK_ID_KEYS)).length > 0) return 'click_id';
  return referrerHost ? 'external_referrer' : 'direct_landing';
}

/**
 * Leaves out missing and empty values, so the number of keys in the result tells whether there was
 * anything.
 */
function pick(params: AttributionParams = {}, keys: readonly (keyof AttributionParams)[]) {
  return Object.fromEntries(
    keys.flatMap((key) => (typeof params[key] === 'string' && params[key] ? [[key, params[key]]] : [])),
  ) as Record<string, string>;
}
