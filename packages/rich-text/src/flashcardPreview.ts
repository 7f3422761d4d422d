import './flashcard.css';
import { type MarkSpec, type NodeSpec, Schema } from '@tiptap/pm/model';

import { readHtml, writeHtml } from './html';
import { SANITIZED_RICHTEXT_EXTENSIONS } from './sanitizeRichtextHtml';
import { isImageAddress } from './schema';

type FlashcardPreviewOptions = {
  /** Marks covered text. Without it, covered text looks like any other. */
  covers?: 'marked';
  /** Inside a link there can't be others: only their text is left. */
  inLink?: boolean;
};

/**
 * A card's text for lists, safe to be put into the page at once: an editor for each of fifty cards would
 * keep the list waiting, and move it when they come. Gaps stay hidden, sections closed, and the first
 * picture comes apart from the text.
 */
export function previewFlashcard(html: string, { covers, inLink = false }: FlashcardPreviewOptions = {}) {
  const schema = SCHEMAS[covers ?? 'plain'][inLink ? 'inLink' : 'alone'];
  return { html: writeHtml(readHtml(html, schema).content), image: findImage(html) };
}

function findImage(html: string) {
  if (!html.includes('<img')) return undefined;
  const images = new DOMParser().parseFromString(html, 'text/html').querySelectorAll('img[src]');
  return Array.from(images, (image) => image.getAttribute('src')).find(isImageAddress) ?? undefined;
}

/** Closed, it shows its title alone. */
const flashcardSection: NodeSpec = {
  group: 'block',
  attrs: { title: {} },
  parseDOM: [
    {
      tag: 'div[data-flashcard-section]',
      getAttrs: (section) => ({
        title: section.querySelector('[data-flashcard-section-title]')?.textContent?.trim() ?? '',
      }),
    },
  ],
  toDOM: ({ attrs }) => (attrs.title ? ['p', ['strong', String(attrs.title)]] : ['p']),
};

const cover: MarkSpec = {
  parseDOM: [{ tag: 'span[data-flashcard-cover]' }],
  toDOM: () => ['span', { 'data-slot': 'text-cover', 'data-state': 'marked' }, 0],
};

const gap: MarkSpec = {
  parseDOM: [{ tag: 'span[data-cloze-id]' }],
  toDOM: () => ['span', { class: 'cloze-viewer censored' }, ['span', 0]],
};

const { nodes, marks } = SANITIZED_RICHTEXT_EXTENSIONS;
const { link: _link, ...marksWithoutLink } = marks;

const buildSchema = (ownMarks: Record<string, MarkSpec>) =>
  new Schema({ nodes: { ...nodes, flashcardSection }, marks: ownMarks });

const SCHEMAS = {
  marked: {
    alone: buildSchema({ cover, gap, ...marks }),
    inLink: buildSchema({ cover, gap, ...marksWithoutLink }),
  },
  plain: {
    alone: buildSchema({ gap, ...marks }),
    inLink: buildSchema({ gap, ...marksWithoutLink }),
  },
};
