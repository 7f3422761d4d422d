import type { AssetEntry, ContentConnection, ContentRichText } from '@veltrana/shared/library/records';

import { readGame } from './gameMarkup';
import { IMAGES } from './images';
import { type RichText, richText } from './richText';

/**
 * A text as the CMS delivers it, with what it links to in the order of the text. Images come from the given address;
 * whoever only reads the words gives none.
 */
export function readField(name: string, markup: string, imageService = '') {
  return toField(richText(name, markup), imageService);
}

function toField({ json, links }: RichText, imageService: string) {
  const connections = links.map((link): ContentConnection => {
    if (link.type === 'Asset') return readImage(link.id, imageService);
    if (link.type === 'Game') return readGame(link, (name, markup) => readField(name, markup, imageService));
    const { calloutType, id, text } = link;
    return { __typename: 'Callout', id, calloutType, text: toField(text, imageService) };
  });
  return { json, connections } satisfies ContentRichText;
}

export function readImage(id: string, imageService: string): AssetEntry {
  const image = Object.values(IMAGES).find((candidate) => candidate.id === id);
  if (!image) throw new Error(`No image ${id}`);
  return { __typename: 'Asset', ...image, src: `${imageService}/${id}.svg` };
}
