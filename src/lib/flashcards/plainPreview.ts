import { CLOZE_ATTRIBUTES } from '@veltrana/shared/flashcards/cloze';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';

import { getFlashcardMainText } from './cardTypes';

const previews = new WeakMap<FlashcardContent, string>();

/** What a card is known by, in one line without markup: for names that are read aloud. */
export function getFlashcardPlainPreview(content: FlashcardContent) {
  const known = previews.get(content);
  if (known !== undefined) return known;
  const main = getFlashcardMainText(content);
  const preview = toOneLine('html' in main ? readText(main.html) : main.text);
  previews.set(content, preview); // a list asks for all of its cards whenever one is ticked
  return preview;
}

/** All that an HTML text says, with the words that its gaps hide. */
export const getPlainText = (html: string) => toOneLine(readText(html, true));

const toOneLine = (text: string) => text.replaceAll(/\s+/g, ' ').trim();

const BLOCKS = 'p, li, h1, h2, h3, h4, br, [data-flashcard-section-title]';

function readText(html: string, showsGaps = false) {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  if (!showsGaps)
    for (const gap of body.querySelectorAll(`span[${CLOZE_ATTRIBUTES.INDEX}]`)) gap.textContent = '…';
  for (const block of body.querySelectorAll(BLOCKS)) block.after(' '); // or they would run together
  return body.textContent;
}
