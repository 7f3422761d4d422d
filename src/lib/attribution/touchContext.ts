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

const TOUCH_CONTEXT_HEADER = 'x-attribution-touch-context';
const MAX_LENGTH = 8192;

/** Tells the backend with each request which marketing touch came last. */
export function buildTouchContextHeader(
  context: AttributionTouchContext | undefined,
): Record<string, string> {
  if (!context) return {};
  // Headers carry nothing beyond ASCII.
  const value = JSON.stringify(context).replace(
    /[\u007f-\uffff]/g,
    (unit) => `\\u${unit.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
  return value.length <= MAX_LENGTH ? { [TOUCH_CONTEXT_HEADER]: value } : {};
}
