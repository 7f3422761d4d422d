import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

type Document = CaisyRichTextNode & { content: readonly CaisyRichTextNode[] };

const tidied = new WeakMap<CaisyRichTextNode, Document>();

/**
 * A text of the CMS whose headings can be found and numbered, whatever its editors slipped on: each has a level, and an
 * id of its own. Text, outline and games go by this one.
 */
export function tidyDocument(json: CaisyRichTextNode): Document {
  const document = tidied.get(json) ?? { ...json, content: tidyBlocks(json.content ?? []) };
  tidied.set(json, document);
  return document;
}

function tidyBlocks(blocks: readonly CaisyRichTextNode[]) {
  const ids = new Set<string>();
  return blocks.map((block, index) => {
    if (block.type !== 'heading') return block;
    const { id = '', level } = block.attrs ?? {};
    const ownId = id && !ids.has(id) ? id : `${id}~${index}`; // a copied heading brings its id along
    ids.add(ownId);
    return { ...block, attrs: { ...block.attrs, id: ownId, level: Math.min(Math.max(level || 1, 1), 6) } };
  });
}
