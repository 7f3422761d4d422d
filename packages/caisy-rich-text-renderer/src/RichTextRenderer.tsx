/*
 * Walks a document tree and builds one React element per node, parents before children. A single
 * table of renderers, with overwrites laid over the defaults, serves the whole walk, and each call
 * hands its path down to the next level.
 */
import type { ReactNode } from 'react';

import type { CaisyRichTextNode, RichTextOverwrites } from './document';
import { DEFAULT_NODE_RENDERERS } from './nodes';

type RichTextRendererProps = {
  node?: CaisyRichTextNode | null;
  overwrites?: RichTextOverwrites;
};

/** Turns a rich-text document of the CMS into page elements. */
export function RichTextRenderer({ node, overwrites }: RichTextRendererProps) {
  return node ? createNodeRenderer(overwrites)(node) : null;
}

export function createNodeRenderer(overwrites?: RichTextOverwrites) {
  // An overwrite that is present but undefined also hides the default, which switches that node
  // type off.
  const renderers: RichTextOverwrites = { ...DEFAULT_NODE_RENDERERS, ...overwrites };

  return function renderNode(node: CaisyRichTextNode, index?: number, parentPath = ''): ReactNode {
    const Renderer = renderers[node.type];
    if (!Renderer) {
      console.log('renderNode -> missing node type:', node.type);
      return null;
    }
    // Compares instead of testing for truth, since index 0 must stay: parent 1 and index 0 give
    // 1-0. The root, with neither, gets an empty path.
    const path = [parentPath, index].filter((part) => part !== '' && part !== undefined).join('-');
    return (
      <Renderer key={`${node.type}-${path}`} node={node} path={path}>
        {node.content?.map((child, childIndex) => renderNode(child, childIndex, path))}
      </Renderer>
    );
  };
}
