import { SafeHtmlDiv } from '@veltrana/design-system/SafeHtml';
import { previewFlashcard } from '@veltrana/rich-text/flashcardPreview';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';

import { FLASHCARD_TYPE_TABLE, getFlashcardMainText } from '@/lib/flashcards/cardTypes';

import { FlashcardPreview } from '../view/FlashcardPreview';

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
  const { html, image, text } = getPreview(content, inLink);
  return (
    <FlashcardPreview image={image} inLink={inLink} lines={lines}>
      {html === undefined ? <p>{text}</p> : <SafeHtmlDiv html={html} />}
    </FlashcardPreview>
  );
}

type Preview = { html?: string; image?: string; text?: string };

/** Long lists draw a card anew each time that it comes into view. */
const previews = {
  alone: new WeakMap<FlashcardContent, Preview>(),
  inLink: new WeakMap<FlashcardContent, Preview>(),
};

function getPreview(content: FlashcardContent, inLink: boolean) {
  const known = previews[inLink ? 'inLink' : 'alone'];
  const preview = known.get(content) ?? buildPreview(content, inLink);
  known.set(content, preview);
  return preview;
}

function buildPreview(content: FlashcardContent, inLink: boolean): Preview {
  const main = getFlashcardMainText(content);
  const covers = FLASHCARD_TYPE_TABLE[content.type].hasSections === true ? 'marked' : undefined;
  return 'html' in main ? previewFlashcard(main.html, { covers, inLink }) : main;
}
