import { Mark, mergeAttributes } from '@tiptap/react';
import { CLOZE_ATTRIBUTES } from '@veltrana/shared/flashcards/cloze';

import { clozeIndex } from './clozeIndex';

type ClozeViewerOptions = { HTMLAttributes: Record<string, unknown>; isCensored: boolean };

/** Shows the gaps of a cloze text: all of them hidden, or all in clear. */
export const clozeViewer = Mark.create<ClozeViewerOptions>({
  name: 'clozeViewer',

  addOptions: () => ({ HTMLAttributes: {}, isCensored: true }),

  addAttributes: () => ({ index: clozeIndex }),

  parseHTML: () => [{ tag: `span[${CLOZE_ATTRIBUTES.INDEX}]` }],

  renderHTML({ HTMLAttributes }) {
    const { HTMLAttributes: given, isCensored } = this.options;
    // As a picture, so that screen readers don't read the answer, whose letters are only transparent.
    const look = isCensored
      ? { class: 'cloze-viewer censored', role: 'img', 'aria-label': 'Lücke' }
      : { class: 'cloze-viewer visible' };
    return ['span', mergeAttributes(given, HTMLAttributes, look), 0];
  },
});
