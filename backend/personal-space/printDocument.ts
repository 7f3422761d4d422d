import type { RichTextDocument } from '@veltrana/shared/personal-space/records';

import { createPdf, type PdfBlock } from './pdf';

/** A document as it can be read and printed without the platform. */
export function printDocument(name: string, content: RichTextDocument | null) {
  const blocks = content ? blocksOf(content) : [];
  return createPdf([{ blocks: [{ text: name, style: 'title' }, ...blocks], footer: name }]);
}

type Place = Pick<PdfBlock, 'depth' | 'marker'>;

function blocksOf(node: RichTextDocument, place: Place = {}): PdfBlock[] {
  const { attrs, content = [], type } = node;
  const inner: Place = { depth: (place.depth ?? 0) + 1 };
  switch (type) {
    case 'heading':
      return [{ ...place, text: textOf(node), style: 'heading' }];
    case 'paragraph':
    case 'codeBlock':
      return [{ ...place, text: textOf(node), style: place.depth ? 'item' : 'text' }];
    case 'bulletList':
      return content.flatMap((item) => blocksOf(item, { ...inner, marker: '•' }));
    case 'orderedList': {
      const first = typeof attrs?.start === 'number' ? attrs.start : 1;
      return content.flatMap((item, index) => blocksOf(item, { ...inner, marker: `${first + index}.` }));
    }
    case 'listItem':
      return content.flatMap((child, index) => blocksOf(child, index === 0 ? place : { depth: place.depth }));
    case 'blockquote':
      return content.flatMap((child) => blocksOf(child, inner));
    default:
      return content.flatMap((child) => blocksOf(child, place));
  }
}

function textOf({ content = [], text = '', type }: RichTextDocument): string {
  return type === 'hardBreak' ? '\n' : text + content.map(textOf).join('');
}
