import { z } from 'zod';

import { attributionParamsSchema } from './params';

export const touchContextSchema = z.object({
  observedAt: z.iso.datetime(),
  params: attributionParamsSchema,
  touchId: z.uuid(),
  version: z.literal(1),
});
/** A captured touch as it travels to the backend. */
export type AttributionTouchContext = z.output<typeof touchContextSchema>;
