import type { Attribute } from '@tiptap/core';
import { CLOZE_ATTRIBUTES } from '@veltrana/shared/flashcards/cloze';

/** The number of a gap, which a cloze text's editor and viewer both read from its element. */
export const clozeIndex: Partial<Attribute> = {
  default: 1,
  parseHTML: (element) => Number.parseInt(element.getAttribute(CLOZE_ATTRIBUTES.INDEX) || '1', 10) || 1,
  renderHTML: ({ index }) => ({ [CLOZE_ATTRIBUTES.INDEX]: String(index) }),
};
