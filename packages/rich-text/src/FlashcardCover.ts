import './flashcard.css';
import { getMarkRange, Mark } from '@tiptap/core';
import type { Mark as ProseMirrorMark, MarkType } from '@tiptap/pm/model';
import type { EditorState } from '@tiptap/pm/state';

import { createCoverView, type FlashcardCoverDisplay } from './flashcardCoverView';

declare module '@tiptap/core' {
  interface Commands<ReturnType> {
    flashcardCover: {
      /** Covers the selected text or uncovers it, without the blanks at its ends. */
      toggleFlashcardCover: () => ReturnType;
    };
  }
}

/** Text that a card hides until the learner presses it. */
export const FlashcardCover = Mark.create<{ display: FlashcardCoverDisplay }>({
  name: 'flashcardCover',
  priority: 1100, // around every other mark, so that a cover is one piece
  inclusive: false,

  addOptions: () => ({ display: 'editing' }),
  parseHTML: () => [{ tag: 'span[data-flashcard-cover]' }],
  renderHTML: () => ['span', { 'data-flashcard-cover': '' }, 0],

  addCommands: () => ({
    toggleFlashcardCover:
      () =>
      ({ state, tr, dispatch }) => {
        const cover = findCover(state);
        if (!cover) return false;
        if (!dispatch) return true;

        const { from, isCovered, to, type } = cover;
        if (isCovered) tr.removeMark(from, to, type);
        else tr.addMark(from, to, type.create());
        return true;
      },
  }),

  addProseMirrorPlugins() {
    return [createCoverView(this.editor, this.options.display)];
  },
});

/** Whether all that is selected is covered, or the caret stands in covered text. */
export function isFlashcardCoverActive(state: EditorState) {
  return findCover(state)?.isCovered ?? false;
}

/** The text that a toggle would change: the whole cover around a caret, or what is selected. */
function findCover({ doc, schema, selection }: EditorState) {
  const type = schema.marks.flashcardCover;
  if (!type) return null;

  const { $from, empty, from, to } = selection;
  if (empty) {
    const range = getMarkRange($from, type);
    return range ? { ...range, isCovered: true, type } : null;
  }

  let start = -1;
  let end = -1;
  let isCovered = true;
  doc.nodesBetween(from, to, (node, position, parent) => {
    if (!node.isText || !parent?.type.allowsMarkType(type) || node.marks.some(excludes(type))) return;

    const textStart = Math.max(from, position);
    const text = node.textContent.slice(textStart - position, to - position);
    if (text.trim() === '') return;

    if (start === -1) start = textStart + text.length - text.trimStart().length;
    end = textStart + text.trimEnd().length;
    isCovered &&= type.isInSet(node.marks) !== undefined;
  });
  return start === -1 ? null : { from: start, isCovered, to: end, type };
}

/** Code carries no other mark, so it can't be covered and mustn't keep the rest from being uncovered. */
const excludes = (type: MarkType) => (mark: ProseMirrorMark) =>
  mark.type !== type && mark.type.excludes(type);
