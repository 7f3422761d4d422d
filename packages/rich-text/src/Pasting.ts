import { Extension } from '@tiptap/core';
import { closeHistory } from '@tiptap/pm/history';
import { Plugin } from '@tiptap/pm/state';
import { asWritten } from '@veltrana/utils/asWritten';

import { isAccent } from './css-color.utils';
import { flattenTables } from './html';
import { readWordLists } from './wordLists';

/** In a longer text, turning every address into a link takes so many steps that the page would stand still. */
const MAX_FORMATTED_LENGTH = 10_000;

/** Takes in what people bring from elsewhere. */
export const Pasting = Extension.create({
  name: 'pasting',

  transformPastedHTML: (html) => STEPS.reduce((text, take) => take(text), html),
  addProseMirrorPlugins: () => [new Plugin({ props: { transformPastedText: asWritten } })],

  dispatchTransaction({ transaction, next }) {
    if (transaction.getMeta('uiEvent')) {
      closeHistory(transaction); // taken back, it leaves what was typed just before
      const growth = transaction.doc.content.size - transaction.before.content.size;
      if (growth > MAX_FORMATTED_LENGTH) transaction.setMeta('uiEvent', null);
    }
    next(transaction);
  },
});

const STEPS = [asWritten, dropPageLook, dropPlaceLinks, keepLines, readWordLists, keepNumbers, flattenTables];

/**
 * Browsers copy how a page looks along with its text. Its ink, the weight of its headings and the look of its links
 * are no formatting: kept, a sentence from a bright page would stay dark at night.
 */
function dropPageLook(html: string) {
  if (html.includes('data-pm-slice')) return html; // from an editor, where somebody meant it
  return html
    .replaceAll(/<a\b(?:(?!<a\b)[^])*?<\/a>/gi, (link) =>
      link.replaceAll(/(?<![-\w])(?:color|text-decoration[-\w]*)\s*:[^;"']*/gi, ''),
    )
    .replaceAll(/<h[1-6]\b[^<>]*>/gi, (heading) => heading.replace(/font-weight\s*:[^;"']*/i, ''))
    .replaceAll(/<span\b[^<>]*>/gi, (span) =>
      span.replaceAll(/(?<![-\w])color\s*:([^;"']*)/gi, (declaration, color: string) =>
        isAccent(color) ? declaration : '',
      ),
    );
}

/** Word's footnotes lead to places in the document that they come from, which is not here. */
function dropPlaceLinks(html: string) {
  return html.replaceAll(/(<a\b[^<>]*?)\shref\s*=\s*(["'])#[^"']*\2/gi, '$1');
}

/** Browsers copy a file of plain text as if it were code. Within a sentence, the lines of code would run together. */
function keepLines(html: string) {
  return html.replaceAll(
    /<pre\b[^<>]*>\n?(?!<code\b)([^]*?)<\/pre>/gi,
    '<div style="white-space: pre-wrap">$1</div>',
  );
}

/** Statutes number their points beside the text and their sentences above the line. Here both stand within the text. */
function keepNumbers(html: string) {
  return html
    .replaceAll(
      /<dt\b[^<>]*>([^<>]*)<\/dt>\s*(<dd\b[^<>]*>\s*(?:<(?:div|p)\b[^<>]*>)?)/gi,
      (_point, sign: string, text: string) => `${text}${sign} `,
    )
    .replaceAll(/<sup\b[^<>]*>(\d+)<\/sup>/gi, (_sup, digits: string) =>
      digits.replaceAll(/\d/g, (digit) => '⁰¹²³⁴⁵⁶⁷⁸⁹'.charAt(Number(digit))),
    );
}
