import type { ComponentType, CSSProperties, ReactNode } from 'react';

/** A rich-text field of a CMS entry. The renderer reads the document; callers look up what it links to. */
export type CaisyRichTextField<Connection = unknown> = {
  json?: CaisyRichTextNode | null;
  connections?: readonly (Connection | null)[] | null;
};

export type CaisyRichTextNode = {
  type: string;
  attrs?: CaisyRichTextAttributes;
  content?: readonly CaisyRichTextNode[];
  marks?: readonly CaisyRichTextMark[];
  text?: string;
};

export type CaisyRichTextMark = {
  type: string;
  attrs?: { href?: string; target?: string | null };
};

/** The attributes of all node types together. The CMS sends null for what an editor left out. */
export type CaisyRichTextAttributes = {
  /** Becomes the element's id: outlines and the case flow find blocks by it. */
  id?: string;
  textAlign?: CSSProperties['textAlign'] | null;
  level?: number;
  colspan?: number | null;
  rowspan?: number | null;
  documentId?: string;
  src?: string;
  allow?: string;
  title?: string;
  frameborder?: string | number;
  height?: string | number;
  width?: string | number;
  allowfullscreen?: boolean;
};

export type RichTextNodeProps = {
  node: CaisyRichTextNode;
  /** The place in the tree: "0-2" is the third child of the document's first block. */
  path: string;
  /** The rendered content; absent where the node has none. */
  children?: ReactNode;
};

export type RichTextNodeRenderer = ComponentType<RichTextNodeProps>;

/** Replaces default renderers by node type. A type without a renderer is left out of the text. */
export type RichTextOverwrites = Partial<Record<string, RichTextNodeRenderer>>;
