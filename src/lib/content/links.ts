import type { CaisyRichTextMark, CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

import { environment } from '@/lib/environment';

/** Editors write `{{app}}` and `{{website}}` for addresses that differ between deployments. */
const APP_PLACEHOLDER = '{{app}}';
const WEBSITE_PLACEHOLDER = '{{website}}';

/** The paragraph with links that lead where this deployment has the page, each into a window of its own. */
export function resolveLinkPlaceholders(paragraph: CaisyRichTextNode) {
  return withMarks(paragraph, (marks) =>
    marks.map((mark) =>
      mark.attrs?.href
        ? { ...mark, attrs: { ...mark.attrs, href: resolveAddress(mark.attrs.href), target: '_blank' } }
        : mark,
    ),
  );
}

/** For readers who have no access to the app: its links become plain text. */
export function stripAppLinks(paragraph: CaisyRichTextNode) {
  const stripped = withMarks(paragraph, (marks) =>
    marks.filter(({ attrs }) => !attrs?.href?.includes(APP_PLACEHOLDER)),
  );
  return resolveLinkPlaceholders(stripped);
}

function resolveAddress(href: string) {
  return href
    .replace(/^\s*(?=www\.)/i, 'https://') // as people type it into a browser
    .replace(APP_PLACEHOLDER, environment.NEXT_PUBLIC_SHARED_WEBAPP_URL)
    .replace(WEBSITE_PLACEHOLDER, environment.NEXT_PUBLIC_SHARED_WEBSITE_URL);
}

function withMarks(
  paragraph: CaisyRichTextNode,
  change: (marks: readonly CaisyRichTextMark[]) => readonly CaisyRichTextMark[],
): CaisyRichTextNode {
  return {
    ...paragraph,
    content: paragraph.content?.map((child) =>
      child.marks ? { ...child, marks: change(child.marks) } : child,
    ),
  };
}
