import type { AttributionTouchContext } from '@veltrana/shared/attribution/touchContext';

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
