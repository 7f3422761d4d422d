/*
 * Defines the stored form of a marketing contact as one schema and derives the type from it, so
 * that the check and the type change together. Channel, confidence and click ids use the shared
 * attribution schemas, and `utm` takes the full set of address parameters. Landing page and
 * referrer fields must be present even when null, whereas `campaign`, `clickIds` and `utm` may be
 * left out.
 */
import { z } from 'zod';

import { attributionConfidenceSchema, clickIdsSchema, marketingChannelSchema } from '../attribution';
import { attributionParamsSchema } from './params';

const filledText = z.string().min(1);

/** One contact of a person with our marketing, as the platform keeps it. */
export const attributionTouchpointSchema = z.object({
  attributionConfidence: attributionConfidenceSchema,
  campaign: z.string().nullish(),
  channel: marketingChannelSchema,
  clickIds: clickIdsSchema.optional(),
  evidenceSources: z
    .array(
      z.enum([
        'url',
        'http_referrer',
        'first_party_cookie',
        'attribution_token',
        'ga4',
        'device_fingerprint',
        'self_reported',
        'gsc_page_date',
      ]),
    )
    .min(1),
  identityConfidence: z.enum(['exact', 'strong', 'probable', 'weak', 'ambiguous']),
  kind: z.enum(['utm', 'click_id', 'external_referrer', 'direct_landing', 'self_reported', 'inferred']),
  landingPage: z.string().nullable(),
  landingPath: z.string().nullable(),
  medium: filledText,
  occurredAt: z.iso.datetime({ offset: true }),
  referrer: z.string().nullable(),
  referrerHost: z.string().nullable(),
  source: filledText,
  utm: attributionParamsSchema.nullish(),
});
export type AttributionTouchpoint = z.output<typeof attributionTouchpointSchema>;
