import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

/** All words of a heading or paragraph, however they are typeset. A line break parts them. */
export function lineText({ content }: CaisyRichTextNode) {
  return content?.map(({ text }) => text ?? ' ').join('') ?? '';
}
