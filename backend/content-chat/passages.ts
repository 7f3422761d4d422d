import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import type { ContentChatRequest } from '@veltrana/shared/content-chat/contentChat';
import type { ContentRichText } from '@veltrana/shared/library/records';

import { readArticle, readCase } from '../caisy/library';
import { textOf } from '../caisy/searchDocuments';

/** A block of a content, as an answer may cite it. */
export type Passage = {
  label: string;
  blockId: string | null;
  text: string;
  /** Of the content, such as the facts of a case. */
  part: string;
  /** The heading that it stands under. */
  heading: string | null;
  /** Of the box around it. */
  calloutType: string | null;
};

/** Everything that can be said about a content, in its order; undefined where there is none with this id. */
export function readPassages(
  id: string,
  type: ContentChatRequest['contentPieceType'],
): Passage[] | undefined {
  if (type === 'article') {
    const article = readArticle(id);
    return article && passagesOf(article.fullTextTasks, 'A', 'Artikel');
  }
  // The solution at the end stays out: whoever asks has yet to find it.
  const lawCase = readCase(id);
  return (
    lawCase && [
      ...passagesOf(lawCase.facts, 'S', 'Sachverhalt'),
      ...passagesOf(lawCase.fullTextTasks, 'L', 'Geführte Lösung'),
    ]
  );
}

function passagesOf(field: ContentRichText, letter: string, part: string): Passage[] {
  let heading: string | null = null;
  const found: Omit<Passage, 'label'>[] = [];

  for (const node of blocksOf(field)) {
    const text = textOf({ json: node, connections: [] });
    if (node.type === 'heading') {
      heading = text;
    } else if (node.type === 'documentLink') {
      const linked = field.connections?.find((connection) => connection?.id === node.attrs?.documentId);
      if (!linked || !('calloutType' in linked) || !linked.text) continue;
      for (const inner of blocksOf(linked.text)) {
        found.push({
          blockId: inner.attrs?.id ?? null,
          text: textOf({ json: inner, connections: [] }),
          part,
          heading,
          calloutType: linked.calloutType ?? null,
        });
      }
    } else if (node.type.endsWith('List') && found.length > 0 && !/[.!?]$/.test(found.at(-1)!.text)) {
      found.at(-1)!.text += ` ${text}`; // it ends the sentence that stands above it
    } else if (text && node.type !== 'table') {
      found.push({ blockId: node.attrs?.id ?? null, text, part, heading, calloutType: null });
    }
  }
  return found.map((passage, index) => ({ label: `${letter}${index + 1}`, ...passage }));
}

function blocksOf({ json }: ContentRichText) {
  return (json as CaisyRichTextNode | null)?.content ?? [];
}
