import { SafeHtmlDiv } from '@veltrana/design-system/SafeHtml';
import { previewFlashcard } from '@veltrana/rich-text/flashcardPreview';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import { useMemo } from 'react';

import { getFlashcardMainText } from '@/lib/flashcards/cardTypes';

import { FlashcardPreview } from './view/FlashcardPreview';

type FlashcardContentPreviewProps = {
  content: FlashcardContent;
  /** Whether it lies in something that can be pressed as a whole. */
  inLink?: boolean;
  lines?: 2 | 3;
};

/** The first lines of a card. Gaps stay hidden, covered words are marked. */
export function FlashcardContentPreview({
  content,
  inLink = false,
  lines = 3,
}: FlashcardContentPreviewProps) {
  const main = getFlashcardMainText(content);
  const html = 'html' in main ? main.html : null;
  const covers = content.type === 'standard' ? 'marked' : undefined;
  const preview = useMemo(
    () => (html === null ? null : previewFlashcard(html, { covers, inLink })),
    [covers, html, inLink],
  );

  return (
    <FlashcardPreview image={preview?.image} inLink={inLink} lines={lines}>
      {preview ? <SafeHtmlDiv html={preview.html} /> : 'text' in main && <p>{main.text}</p>}
    </FlashcardPreview>
  );
}
