import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

/** The beginning of a text as plain words. A broken document has none: it must not cost a page its cards. */
export function factsExcerpt(facts: CaisyRichTextNode | null, wordLimit = 30) {
  if (!facts) return '';
  try {
    const text = plainText(facts).trim();
    const words = text.split(/\s+/);
    return words.length <= wordLimit ? text : `${words.slice(0, wordLimit).join(' ')} …`;
  } catch {
    return '';
  }
}

/** Blocks are parted by a blank; within a line only the editor's own blanks count, so that "Frist." stays whole. */
function plainText({ content, text }: CaisyRichTextNode): string {
  return text ?? ` ${content?.map(plainText).join('') ?? ''} `;
}
