import { stripHtml } from '@veltrana/rich-text/html.utils';

/** For the search: all that can be read in rich texts, however deep they lie. No two words run together. */
export function readableText(texts: unknown) {
  return textsIn(texts).join(' ').replaceAll(/\s+/g, ' ').trim();
}

function textsIn(texts: unknown): string[] {
  if (typeof texts === 'string')
    return [stripHtml(texts.replaceAll(BLOCK_TAG, ' <').replaceAll('&nbsp;', ' '))];
  return typeof texts === 'object' && texts !== null ? Object.values(texts).flatMap(textsIn) : [];
}

const BLOCK_TAG = /<(?=\/?(?:p|h\d|ul|ol|li|br|div|blockquote)\b)/g;
