/*
 * Maps node types to the elements they become by default. Each renderer gets the node and, where
 * it has content, the children that the tree walk has already rendered; shared helpers turn the
 * node's attributes into props and leave out empty ones. Text is different: its string comes from
 * the node itself and is wrapped in one element per known mark.
 */
import type { CSSProperties, ReactNode } from 'react';

import type { CaisyRichTextMark, CaisyRichTextNode, RichTextNodeRenderer } from './document';

type Attributes = CaisyRichTextNode['attrs'];

/**
 * Calling block while this object is built works because function declarations are hoisted.
 * HEADINGS is a const further down, so it may only be read later, at render time.
 */
export const DEFAULT_NODE_RENDERERS = {
  doc: ({ children }) => children,
  paragraph: block('p'),
  heading: ({ node: { attrs }, children }) => {
    // A missing level or 0 counts as 1. Level 3 reads index 2, an h3; level 7 reads past the end,
    // and the heading is left out with its content.
    const Heading = HEADINGS[(attrs?.level || 1) - 1];
    return Heading && <Heading {...blockProps(attrs)}>{children}</Heading>;
  },
  blockquote: block('blockquote'),
  bulletList: block('ul'),
  orderedList: block('ol'),
  listItem: block('li'),
  codeBlock: block('pre'),
  hardBreak: () => <br />,
  horizontalRule: () => <hr />,
  // The id goes on the table and the alignment on the body, from where the cells inherit it.
  table: ({ node: { attrs }, children }) => (
    <table id={attrs?.id}>
      <tbody style={textAlignStyle(attrs)}>{children}</tbody>
    </table>
  ),
  tableRow: ({ children }) => <tr>{children}</tr>,
  tableHeader: ({ node: { attrs }, children }) => <th {...spans(attrs)}>{children}</th>,
  tableCell: ({ node: { attrs }, children }) => (
    <td {...blockProps(attrs)} {...spans(attrs)}>
      {children}
    </td>
  ),
  iframe: ({ node: { attrs } }) => (
    <iframe
      {...blockProps(attrs)}
      src={attrs?.src}
      allow={attrs?.allow}
      title={attrs?.title}
      frameBorder={attrs?.frameborder}
      height={attrs?.height}
      width={attrs?.width}
      allowFullScreen={attrs?.allowfullscreen}
    />
  ),
  documentLink: ({ node, children }) => {
    console.warn('documentLink should be implemented with an overwrite in the richtext');
    return (
      <>
        {node.attrs?.documentId}
        {children}
      </>
    );
  },
  // The reduction starts with the plain text, so the first mark ends up innermost: italic, bold
  // gives em inside strong.
  text: ({ node: { marks, text } }) =>
    marks?.reduce<ReactNode>((content, { type, attrs }) => renderMark(type, attrs, content), text) ?? text,
} satisfies Record<string, RichTextNodeRenderer>;

const HEADINGS = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6'] as const;

export function renderMark(type: string, attrs: CaisyRichTextMark['attrs'], content: ReactNode): ReactNode {
  switch (type) {
    case 'bold':
      return <strong>{content}</strong>;
    case 'italic':
      return <em>{content}</em>;
    case 'strike':
      return <s>{content}</s>;
    case 'code':
      return <code>{content}</code>;
    case 'link':
      return (
        <a href={attrs?.href} target={attrs?.target ?? undefined}>
          {content}
        </a>
      );
    // Only the mark is lost here, the text stays.
    default:
      console.warn(`unknown mark type: ${type}`);
      return content;
  }
}

export function textAlignStyle(attrs: Attributes): CSSProperties | undefined {
  return attrs?.textAlign ? { textAlign: attrs.textAlign } : undefined;
}

function blockProps(attrs: Attributes) {
  return { id: attrs?.id, style: textAlignStyle(attrs) };
}

function spans(attrs: Attributes) {
  // Uses || so that 0 is dropped like null: colspan 0 with rowspan 2 leaves just the rowspan.
  return { colSpan: attrs?.colspan || undefined, rowSpan: attrs?.rowspan || undefined };
}

/**
 * Called once per node type at module load, so each component keeps its identity between renders
 * and React does not remount the blocks.
 */
function block(Element: 'p' | 'blockquote' | 'ul' | 'ol' | 'li' | 'pre'): RichTextNodeRenderer {
  return ({ node: { attrs }, children }) => <Element {...blockProps(attrs)}>{children}</Element>;
}
