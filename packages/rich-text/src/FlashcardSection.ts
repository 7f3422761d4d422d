import { Node, type Storage } from '@tiptap/core';
import { Fragment, type Node as ProseMirrorNode, type NodeType } from '@tiptap/pm/model';
import { type Selection, TextSelection, type Transaction } from '@tiptap/pm/state';

declare module '@tiptap/core' {
  interface Commands<ReturnType> {
    flashcardSection: {
      /** Adds an empty section beside the block that holds the caret, and asks for its title. */
      insertFlashcardSection: () => ReturnType;
    };
  }
  interface Storage {
    /** Where a section was just added whose title is to take the focus. */
    flashcardSection: { pendingTitleFocus: number | null };
  }
}

/** A part of a card that stays folded away until the learner opens it. It stands only at the top level. */
export const FlashcardSection = Node.create({
  name: 'flashcardSection',
  content: 'block+',
  defining: true,
  isolating: true,

  addAttributes: () => ({
    title: { default: '', parseHTML: readTitle, rendered: false, validate: 'string' },
  }),
  addStorage: (): Storage['flashcardSection'] => ({ pendingTitleFocus: null }),

  parseHTML: () => [{ tag: 'div[data-flashcard-section]', contentElement: findContent }],
  renderHTML: ({ node }) => [
    'div',
    { 'data-flashcard-section': '' },
    ['div', { 'data-flashcard-section-title': '' }, joinBlanks(String(node.attrs.title))],
    ['div', { 'data-flashcard-section-content': '' }, 0],
  ],

  addCommands() {
    return {
      insertFlashcardSection:
        () =>
        ({ state, tr, dispatch }) => {
          const section = this.type.createAndFill();
          const place = planFlashcardSectionInsertion(state.selection, this.type);
          if (!section || !place) return false;

          if (dispatch) this.storage.pendingTitleFocus = insertSection(tr, place, section);
          return true;
        },
    };
  },
});

type SectionPlace = { from: number; to: number; splitsBlock?: boolean };

/** The place by the end of the selection. Inside a section there is none, as sections don't nest. */
function planFlashcardSectionInsertion({ $from, $to }: Selection, section: NodeType): SectionPlace | null {
  for (let depth = $from.depth; depth > 0; depth--) {
    if ($from.node(depth).type === section) return null;
  }

  const at = (position: number) => ({ from: position, to: position });
  if ($to.depth === 0) return at($to.pos);
  if ($to.depth > 1 || !$to.parent.isTextblock) return at($to.after(1));

  const length = $to.parent.content.size;
  if (length === 0) return { from: $to.before(), to: $to.after() };
  if ($to.parentOffset === 0) return at($to.before());
  if ($to.parentOffset === length) return at($to.after());
  return { ...at($to.pos), splitsBlock: true };
}

/** Tells where the section has come to stand. */
function insertSection(tr: Transaction, place: SectionPlace, section: ProseMirrorNode) {
  if (place.splitsBlock) tr.split(place.from);
  const gap = place.splitsBlock ? 1 : 0; // past the end of the first half
  tr.replaceWith(place.from + gap, place.to + gap, section);

  // Between two sections, and below the last one, the caret needs a line to go to.
  const emptyLine = Fragment.from(section.firstChild);
  const isSection = (node: ProseMirrorNode | null) => node?.type === section.type;
  let start = place.from + gap;
  const { nodeAfter } = tr.doc.resolve(start + section.nodeSize);
  if (!nodeAfter || isSection(nodeAfter)) tr.insert(start + section.nodeSize, emptyLine);
  if (isSection(tr.doc.resolve(start).nodeBefore)) {
    tr.insert(start, emptyLine);
    start += emptyLine.size;
  }

  tr.setSelection(TextSelection.create(tr.doc, start + 2)).scrollIntoView();
  return start;
}

function readTitle(section: HTMLElement) {
  return joinBlanks(findPart(section, 'title')?.textContent ?? '');
}

/** A section without content is read as an empty one. */
function findContent(section: HTMLElement) {
  return findPart(section, 'content') ?? document.createElement('div');
}

function findPart({ children }: HTMLElement, part: 'content' | 'title') {
  return Array.from(children).find(
    (child): child is HTMLElement =>
      child instanceof HTMLElement && child.hasAttribute(`data-flashcard-section-${part}`),
  );
}

function joinBlanks(text: string) {
  return text.replaceAll(/\s+/g, ' ').trim();
}
