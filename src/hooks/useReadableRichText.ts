import { useSanitizedRichText } from '@veltrana/rich-text/useSanitizedRichText';
import { useMemo } from 'react';

import { joinReferencesInHtml } from '@/lib/content/statuteReferences';

/** What somebody wrote, as it is read: safe to be put into the page, and no line ends inside a reference to a statute. */
export function useReadableRichText(html: string) {
  const safe = useSanitizedRichText(html);
  return useMemo(() => joinReferencesInHtml(safe), [safe]);
}
