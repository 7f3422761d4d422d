import type { CaisyRichTextField, CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

import { buildHeadingTree, headingNumberLabel, type HeadingTreeNode } from './headings';
import { tidyDocument } from './tidyDocument';

type OutlineItem = { id: string; label: string; children: OutlineItem[] };

/** The headings that structure a text; those inside its blocks don't. */
export function getHeadingNodes(text: CaisyRichTextField | null | undefined): readonly CaisyRichTextNode[] {
  return text?.json ? tidyDocument(text.json).content.filter(({ type }) => type === 'heading') : [];
}

/** The entries of an outline, numbered as the headings in the text are. */
export function buildOutlineItems(headings: readonly CaisyRichTextNode[] = []): OutlineItem[] {
  return toItems(buildHeadingTree(headings).filter(({ text }) => text !== ''));
}

function toItems(siblings: readonly HeadingTreeNode[]): OutlineItem[] {
  return siblings.map(({ id, text, children }, index) => ({
    id,
    label: `${headingNumberLabel(siblings, index)} ${text}`,
    children: toItems(children),
  }));
}
