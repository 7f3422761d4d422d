import { isHistoryTransaction } from '@tiptap/pm/history';
import type { MarkType, ResolvedPos } from '@tiptap/pm/model';
import { Plugin, Selection } from '@tiptap/pm/state';

import { normalizeLinkHref } from './normalizeLinkHref';

const MAIL = /^[^/:@]+@[^/:@]+\.[a-z]{2,}$/i;
const PAGE = /^(?:[Hh]ttps?:\/\/|[Ww]ww\.|[^/?#]+\.(?:at|ch|com|de|eu|info|net|org)(?![\w.-]))/;

/** Whether a word is an address and not one that lacks a blank: "in" and "es" are countries, too ("z.B.in"). */
export const isTypedAddress = (word: string) => MAIL.test(word) || PAGE.test(word);

/** Links addresses before a comma or at the end of a sentence, which the editor's own rule passes over. */
export function linkBeforePunctuation(link: MarkType) {
  return new Plugin({
    appendTransaction(transactions, _before, { doc, selection, storedMarks, tr }) {
      const isTyped = (transaction: (typeof transactions)[number]) =>
        !isHistoryTransaction(transaction) && !transaction.getMeta('preventAutolink');
      if (!transactions.some(({ docChanged }) => docChanged) || !transactions.every(isTyped)) return;

      const word = selection.empty ? findWordJustEnded(selection.$from) : undefined;
      const address = word && withoutPunctuation(word.text);
      if (!address || address === word.text || !isTypedAddress(address)) return;
      const from = word.from + word.text.indexOf(address);
      const to = from + address.length;
      if (doc.rangeHasMark(from, to, link) || !doc.resolve(from).parent.type.allowsMarkType(link)) return;
      const href = MAIL.test(address) ? `mailto:${address}` : normalizeLinkHref(address);
      return tr.addMark(from, to, link.create({ href })).setStoredMarks(storedMarks);
    },
  });
}

/** The word before the blank or the new line that the caret stands behind. */
function findWordJustEnded($caret: ResolvedPos) {
  const isNewLine = $caret.parentOffset === 0 && $caret.depth > 0;
  const $end = isNewLine ? Selection.findFrom($caret.doc.resolve($caret.before()), -1, true)?.$from : $caret;
  if (!$end) return;
  const text = $end.parent.textBetween(0, $end.parentOffset, undefined, ' ');
  const ended = text.trimEnd();
  if (!isNewLine && ended === text) return;
  const start = Math.max(ended.lastIndexOf(' '), ended.lastIndexOf('\u00A0')) + 1;
  return { from: $end.start() + start, text: ended.slice(start) };
}

function withoutPunctuation(word: string) {
  const address = word.replace(/^[("„»]+/, '').replace(/[.,;:!?"“«]+$/, '');
  return address.includes('(') ? address : address.replace(/[).,;:!?"“«]+$/, '');
}
