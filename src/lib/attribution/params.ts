import { type AttributionParams, attributionParamsSchema } from '@veltrana/shared/attribution/params';

const urlParamsSchema = attributionParamsSchema.omit({ clickIds: true });
type UrlKey = keyof typeof urlParamsSchema.shape;

/** The keys that can stand in an address. */
export const URL_ATTRIBUTION_KEYS = Object.keys(urlParamsSchema.shape) as UrlKey[];

const FULL_KEY_BY_ALIAS = {
  uso: 'utm_source',
  ume: 'utm_medium',
  uca: 'utm_campaign',
  ute: 'utm_term',
  uco: 'utm_content',
  uid: 'utm_id',
} as const satisfies Partial<Record<UrlKey, UrlKey>>;

const CLICK_KEYS = ['fbclid', 'gclid', 'gbraid', 'wbraid', 'dclid', 'ttclid', 'oppref'] as const;
/** Two records that agree in these come from the same link. */
const TOUCH_KEYS = [...Object.values(FULL_KEY_BY_ALIAS), ...CLICK_KEYS];
/** Nothing but these makes an address a marketing link. */
const MARKETING_KEYS = URL_ATTRIBUTION_KEYS.filter((key) => key !== 'fbp' && key !== 'placement');

/** What an address's query or a plain record tells about a marketing link, or nothing. */
export function parseAttributionParams(
  source: URLSearchParams | Record<string, unknown>,
): AttributionParams | undefined {
  const entries = source instanceof URLSearchParams ? [...source] : Object.entries(source);
  const texts = Object.fromEntries(entries.filter(([, value]) => typeof value === 'string' && value !== ''));
  const { data: params } = urlParamsSchema.safeParse(texts);
  return params && MARKETING_KEYS.some((key) => params[key]) ? params : undefined;
}

export function sameAttributionParams(
  one: AttributionParams | undefined,
  other: AttributionParams | undefined,
) {
  if (!one || !other) return false;
  const [a, b] = [expandAliases(one), expandAliases(other)];
  return TOUCH_KEYS.every((key) => (a[key] || '') === (b[key] || ''));
}

/** Short forms in full; a full form that is there already stays. */
export function expandAliases(params: AttributionParams): AttributionParams {
  const expanded = { ...params };
  for (const [alias, key] of Object.entries(FULL_KEY_BY_ALIAS)) {
    const value = params[alias as keyof typeof FULL_KEY_BY_ALIAS];
    if (value && !expanded[key]) expanded[key] = value;
  }
  return expanded;
}
