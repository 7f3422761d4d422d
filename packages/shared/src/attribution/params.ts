import { z } from 'zod';

import { clickIdsSchema } from '../attribution';

const text = z.string().optional();

/** What an address tells about the link that led here: campaign, its short forms, and click ids of ad networks. */
export const attributionParamsSchema = z.object({
  clickIds: clickIdsSchema.optional(),
  dclid: text,
  fbc: text,
  fbclid: text,
  fbp: text,
  gbraid: text,
  gclid: text,
  oppref: z.string().min(1).max(2048).optional(),
  placement: text,
  ttclid: text,
  uca: text,
  uco: text,
  uid: text,
  ume: text,
  uso: text,
  ute: text,
  utm_campaign: text,
  utm_content: text,
  utm_id: text,
  utm_medium: text,
  utm_source: text,
  utm_term: text,
  wbraid: text,
});
export type AttributionParams = z.output<typeof attributionParamsSchema>;
