import { SafeHtmlDiv } from '@veltrana/design-system/SafeHtml';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { useSanitizedRichText } from '@veltrana/rich-text/useSanitizedRichText';
import { useMemo } from 'react';

import { joinReferencesInHtml } from '@/lib/content/statuteReferences';

/**
 * What somebody wrote in an editor. It comes from outside: nothing of it reaches the page but what the editor can write,
 * no pile of accents grows over what stands around it, and no line ends inside a reference to a statute.
 */
export function WrittenText({ html, className }: { html: string; className?: string }) {
  const safe = useSanitizedRichText(html);
  const readable = useMemo(() => joinReferencesInHtml(safe), [safe]);
  return (
    <SafeHtmlDiv
      html={readable}
      className={mergeClassNames(
        'typeset min-w-0 overflow-clip wrap-anywhere [overflow-clip-margin:0.25rem]',
        className,
      )}
    />
  );
}
