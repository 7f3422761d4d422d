import { useMemo } from 'react';

import { sanitizeRichtextHtml } from './sanitizeRichtextHtml';

/** What others wrote, safe to be put into the page. */
export function useSanitizedRichText(html: string) {
  return useMemo(() => sanitizeRichtextHtml(html).html, [html]);
}
