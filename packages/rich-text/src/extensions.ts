import { type Extensions, Node } from '@tiptap/core';
import { Image as StockImage } from '@tiptap/extension-image';
import { BulletList, ListItem } from '@tiptap/extension-list';
import { TextStyle as StockTextStyle } from '@tiptap/extension-text-style';
import { Underline } from '@tiptap/extension-underline';
import { Placeholder } from '@tiptap/extensions';
import { ReactNodeViewRenderer } from '@tiptap/react';

import { normalizeCssColor } from './css-color.utils';
import { Color, Link, OrderedList, StockKit, TextAlign } from './editor-extensions';
import { FlashcardCover } from './FlashcardCover';
import { FlashcardSection } from './FlashcardSection';
import { FlashcardSectionNodeView } from './FlashcardSectionNodeView';
import { isImageAddress, textStyleRule } from './schema';

export { DisclosureIcon } from './DisclosureEditorBlock';
export { FlashcardCover, isFlashcardCoverActive } from './FlashcardCover';
export type { FlashcardCoverDisplay } from './flashcardCoverView';

/** The HTML of one text of a flashcard, block after block without a frame. */
export type FlashcardDocument = string;

const readColor = (element: HTMLElement) => normalizeCssColor(element.style.color);

/** Text colours in one form only, whatever they were pasted as; what has no such form is dropped. */
export const NormalizedColor = Color.extend({
  addGlobalAttributes() {
    return [
      {
        types: this.options.types,
        attributes: {
          color: {
            default: null,
            parseHTML: readColor,
            renderHTML: (attributes) => {
              const color = normalizeCssColor(attributes.color);
              return color ? { style: `color: ${color}` } : {};
            },
          },
        },
      },
    ];
  },
});

/** A block of its own. */
const Image = StockImage.extend({
  parseHTML: () => [
    {
      tag: 'img[src]',
      getAttrs: (image) => isImageAddress(image.getAttribute('src')) && null,
    },
  ],
});

const SHARED_EXTENSIONS: Extensions = [
  StockTextStyle.extend({ parseHTML: () => [textStyleRule(readColor)] }),
  Underline,
  NormalizedColor,
  Image,
  Link,
  TextAlign,
  BulletList,
  OrderedList,
  ListItem,
  Placeholder.configure({ placeholder: 'Beginne hier zu schreiben...' }),
];

const StockKitWithoutLists = StockKit.configure({ bulletList: false, listItem: false, orderedList: false });

/** For the texts of a card that know neither sections nor covers. */
export const BASE_RICHTEXT_EXTENSIONS: Extensions = [StockKitWithoutLists, ...SHARED_EXTENSIONS];

const FlashcardSectionDoc = Node.create({
  name: 'doc',
  topNode: true,
  content: '(block | flashcardSection)+',
});

/** Reads and shows every text of a card. */
export const FLASHCARD_SECTION_EXTENSIONS: Extensions = [
  StockKitWithoutLists.configure({ document: false }),
  FlashcardSectionDoc,
  FlashcardSection.extend({ addNodeView: () => ReactNodeViewRenderer(FlashcardSectionNodeView) }),
  ...SHARED_EXTENSIONS,
];

/** Writes questions, answers and opinions, which may hold sections and covers. */
export const FLASHCARD_EDITOR_EXTENSIONS: Extensions = [...FLASHCARD_SECTION_EXTENSIONS, FlashcardCover];
