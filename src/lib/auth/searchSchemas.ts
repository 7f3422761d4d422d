import { attributionParamsSchema } from '@veltrana/shared/attribution/params';
import { z } from 'zod';

import { QUERY_PARAMS } from '@/lib/appPaths';
import { URL_ATTRIBUTION_KEYS } from '@/lib/attribution/params';
import { optionalSearchParam, optionalSearchParams } from '@/lib/searchParams';

import { isSafeRelativeRedirect } from './safeRedirect';

/** What links from outside tell about where a visitor came from. */
export const attributionSearchSchema = optionalSearchParams({
  ...attributionParamsSchema.omit({ clickIds: true }).shape,
  [QUERY_PARAMS.attributionToken]: z.string(),
});

export const ATTRIBUTION_SEARCH_KEYS = [...URL_ATTRIBUTION_KEYS, QUERY_PARAMS.attributionToken] as const;

/** The part of a search that has to travel along, so that a visit still counts for the link that began it. */
export function pickAttributionSearch(search: Record<string, unknown>) {
  const known = ATTRIBUTION_SEARCH_KEYS.map((key) => [key, search[key]] as const);
  const texts = known.filter(([, value]) => typeof value === 'string' && value !== '');
  return Object.fromEntries(texts) as Partial<Record<(typeof ATTRIBUTION_SEARCH_KEYS)[number], string>>;
}

/** What the desktop app puts into the address of the sign-in page, and what a failed sign-in adds to it. */
export const desktopAuthorizeSearchSchema = {
  ...optionalSearchParams({
    client_id: z.string(),
    code_challenge: z.string(),
    error: z.string(),
    state: z.string(),
  }),
  // Absent means S256. A method that we don't speak must not be mistaken for an absent one.
  code_challenge_method: z.enum(['S256', 'unsupported']).optional().catch('unsupported'),
};

/** These are codes: one that looks like a number has to stay text. */
export const DESKTOP_AUTHORIZE_PARAM_KEYS = ['client_id', 'code_challenge', 'state'] as const;

const DESKTOP_CLIENT_ID = 'electron';

/** Whether the desktop app sent the browser here, be its request complete or not. */
export function isDesktopClient(search: { client_id?: unknown }) {
  return search.client_id === DESKTOP_CLIENT_ID;
}

const redirectTarget = optionalSearchParam(z.string().refine(isSafeRelativeRedirect));

export const notAuthedSearchSchema = z.object({
  ...attributionSearchSchema,
  ...desktopAuthorizeSearchSchema,
  [QUERY_PARAMS.socialAuthError]: optionalSearchParam(z.string()),
  [QUERY_PARAMS.redirectedFrom]: redirectTarget,
});

export const registerSearchSchema = z.object({
  ...attributionSearchSchema,
  ...optionalSearchParams({
    ref_code: z.string(),
    [QUERY_PARAMS.socialAuthError]: z.string(),
  }),
});

export const loginSearchSchema = registerSearchSchema.extend(
  optionalSearchParams({
    [QUERY_PARAMS.wasSignedOut]: z.boolean(),
    [QUERY_PARAMS.timestamp]: z.number(),
    clearUserData: z.boolean(),
  }),
);

export const authCallbackSearchSchema = z.object({
  ...attributionSearchSchema,
  ...optionalSearchParams({ error: z.string(), error_description: z.string() }),
  [QUERY_PARAMS.redirectedFrom]: redirectTarget,
});
