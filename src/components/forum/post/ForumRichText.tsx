import { SafeHtmlDiv } from '@veltrana/design-system/SafeHtml';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { useReadableRichText } from '@/hooks/useReadableRichText';

/**
 * What somebody wrote. It comes from outside: nothing of it reaches the page but what the editor can write, and no pile
 * of accents grows over what stands around it.
 */
export function ForumRichText({ html, className }: { html: string; className?: string }) {
  return (
    <SafeHtmlDiv
      html={useReadableRichText(html)}
      className={mergeClassNames(
        'typeset min-w-0 overflow-clip wrap-anywhere [overflow-clip-margin:0.25rem]',
        className,
      )}
    />
  );
}
