import { Extension } from '@tiptap/core';
import { closeHistory } from '@tiptap/pm/history';

import { flattenTables } from './html';
import { readWordLists } from './wordLists';

/** In a longer text, turning every address into a link takes so many steps that the page would stand still. */
const MAX_FORMATTED_LENGTH = 10_000;

/** Takes in what people bring from elsewhere. */
export const Pasting = Extension.create({
  name: 'pasting',

  transformPastedHTML: (html) => flattenTables(readWordLists(html)),

  dispatchTransaction({ transaction, next }) {
    if (transaction.getMeta('uiEvent')) {
      closeHistory(transaction); // taken back, it leaves what was typed just before
      const growth = transaction.doc.content.size - transaction.before.content.size;
      if (growth > MAX_FORMATTED_LENGTH) transaction.setMeta('uiEvent', null);
    }
    next(transaction);
  },
});
