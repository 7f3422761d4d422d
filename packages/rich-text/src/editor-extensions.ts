import './editor.css';
import { commands, Extension, type Extensions } from '@tiptap/core';
import { Highlight as StockHighlight } from '@tiptap/extension-highlight';
import { Link as StockLink } from '@tiptap/extension-link';
import { OrderedList as StockOrderedList } from '@tiptap/extension-list';
import { TextAlign as StockTextAlign } from '@tiptap/extension-text-align';
import { Color as StockColor, TextStyle as StockTextStyle } from '@tiptap/extension-text-style';
import { Underline } from '@tiptap/extension-underline';
import { Placeholder, type PlaceholderOptions } from '@tiptap/extensions';
import { StarterKit } from '@tiptap/starter-kit';

import { readHtml, writeHtml } from './html';
import { Pasting } from './Pasting';
import {
  highlightColor,
  isAllowedHref,
  link,
  orderedListStart,
  readSafeTextColor,
  textAlign,
  textColor,
  textStyleRule,
} from './schema';
import { toggleQuote } from './toggleQuote';
import { isTypedAddress, linkBeforePunctuation } from './typedAddresses';

/** The same whatever the toolbar offers: a comment keeps a pasted heading, a solution a typed address. */
export function buildRichtextEditorExtensions(placeholder: PlaceholderOptions['placeholder']): Extensions {
  return [
    StockKit.configure({ orderedList: false }),
    OrderedList,
    Link,
    Underline,
    TextStyle,
    Highlight,
    Color,
    TextAlign,
    Placeholder.configure({ placeholder, showOnlyWhenEditable: false }),
  ];
}

/** Has an editor read and write HTML as it is stored, which the browser's own serialiser would change. */
const StoredHtml = Extension.create({
  name: 'storedHtml',

  onBeforeCreate() {
    const { editor } = this;
    const { content } = editor.options;
    if (typeof content === 'string') editor.options.content = readHtml(content, editor.schema).toJSON();
    editor.getHTML = () => writeHtml(editor.state.doc.content);
  },

  addCommands() {
    return {
      setContent: (content, options) =>
        commands.setContent(
          typeof content === 'string' ? readHtml(content, this.editor.schema) : content,
          options,
        ),
    };
  },
});

/** The stock kit without what the lists bring themselves, and without the paragraph it adds after a last list. */
export const StockKit = StarterKit.extend({
  addExtensions() {
    const extensions: Extensions = this.parent?.() ?? [];
    return [
      StoredHtml,
      Pasting,
      ...extensions.map((extension) => {
        if (extension.name === 'codeBlock') return withoutLanguage(extension);
        return extension.name === 'blockquote' ? aroundLists(extension) : extension;
      }),
    ];
  },
}).configure({ link: false, trailingNode: false, underline: false });

/** Nothing shows a code block's language, so none is stored. */
function withoutLanguage(codeBlock: Extensions[number]) {
  return codeBlock.extend({ addAttributes: () => ({}), renderHTML: () => ['pre', ['code', 0]] });
}

function aroundLists(blockquote: Extensions[number]) {
  return blockquote.extend({
    addCommands() {
      return { ...this.parent?.(), toggleBlockquote: () => toggleQuote };
    },
  });
}

export const OrderedList = StockOrderedList.extend({
  addAttributes: () => ({ start: orderedListStart }),
  renderHTML: ({ HTMLAttributes }) => ['ol', HTMLAttributes, 0],
});

export const Link = StockLink.extend({
  inclusive: false, // what is typed beside a link is no part of it
  addAttributes: () => ({ href: { default: null } }),
  parseHTML: () => link.parseDOM,
  renderHTML: ({ mark }) => link.toDOM(mark),
  addProseMirrorPlugins() {
    return [...(this.parent?.() ?? []), linkBeforePunctuation(this.type)];
  },
}).configure({
  defaultProtocol: 'https',
  isAllowedUri: isAllowedHref,
  openOnClick: false,
  shouldAutoLink: isTypedAddress,
});

const TextStyle = StockTextStyle.extend({ parseHTML: () => [textStyleRule(readSafeTextColor)] });

export const Color = StockColor.extend({
  addGlobalAttributes() {
    return [{ types: this.options.types, attributes: { color: textColor } }];
  },
  addCommands() {
    return {
      ...this.parent?.(),
      // The stock command leaves an empty `span` around what is typed next.
      unsetColor:
        () =>
        ({ commands }) =>
          commands.unsetMark('textStyle'),
    };
  },
});

const Highlight = StockHighlight.extend({
  priority: 102, // around the text colour, which has to win over the marker's own
  addAttributes: () => ({ color: highlightColor }),
});

export const TextAlign = StockTextAlign.extend({
  addGlobalAttributes() {
    return [{ types: this.options.types, attributes: { textAlign } }];
  },
}).configure({ types: ['heading', 'paragraph'] });
