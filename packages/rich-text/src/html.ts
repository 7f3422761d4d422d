import {
  DOMParser as DocumentParser,
  type DOMOutputSpec,
  type Fragment,
  type Node,
  type ParseOptions,
  type Schema,
} from '@tiptap/pm/model';

import { closingTag, escapeText, type HtmlAttributes, openingTag } from './markup';

/** Reads HTML into a document; what it holds neither runs nor loads. */
export function readHtml(
  html: string,
  schema: Schema,
  options: ParseOptions = { preserveWhitespace: true },
  maxElements = Infinity,
) {
  // A form's fields stand in for its properties under their names, which whoever walks through it trips over.
  const text = flattenTables(html).replaceAll(/<\/?form\b[^<>]*>/gi, '');
  const { body } = new DOMParser().parseFromString(`<body>${text}`, 'text/html');
  if (body.getElementsByTagName('*').length > maxElements) throw new RangeError('Too many elements');
  return DocumentParser.fromSchema(schema).parse(body, options);
}

/** No text of ours has tables. Without them the words of a row would run together. */
export function flattenTables(html: string) {
  return html
    .replaceAll(/<(\/?)(?:table|thead|tbody|tfoot|tr)\b[^<>]*>/gi, '<$1div>')
    .replaceAll(/<t[dh]\b[^<>]*>/gi, '<span>')
    .replaceAll(/<\/t[dh]>/gi, ' </span>');
}

/** Writes a document's content without the browser's serialiser, which changes colours on the way. */
export function writeHtml({ content }: Fragment) {
  return writeNodes(content, 0);
}

/** Neighbours that share a mark share its element; `depth` tells how many marks are already written. */
function writeNodes(nodes: readonly Node[], depth: number): string {
  let html = '';
  let start = 0;
  for (const [index, node] of nodes.entries()) {
    const mark = node.marks[depth];
    const next = nodes[index + 1]?.marks[depth];
    if (mark && next && mark.eq(next)) continue;

    const run = nodes.slice(start, index + 1);
    html += mark
      ? writeElement(mark.type.spec.toDOM?.(mark, node.isInline), writeNodes(run, depth + 1))
      : writeNode(node);
    start = index + 1;
  }
  return html;
}

function writeNode(node: Node) {
  if (node.isText) return escapeText(node.text ?? '');

  // Blocks never change, they are replaced: a keystroke in a long document costs one paragraph.
  let html = writtenNodes.get(node);
  if (html === undefined) {
    html = writeElement(node.type.spec.toDOM?.(node), writeHtml(node.content));
    writtenNodes.set(node, html);
  }
  return html;
}

const writtenNodes = new WeakMap<Node, string>();

/** `spec` is what a schema describes an element with: its tag, attributes and children, 0 being the content. */
function writeElement(spec: DOMOutputSpec | undefined, content: string): string {
  if (typeof spec === 'string') return escapeText(spec);
  if (!isElementSpec(spec)) throw new TypeError('Only elements described by arrays can be written.');

  const [tag, first, ...rest] = spec;
  const attributes = isAttributes(first) ? first : undefined;
  const children = attributes || first === undefined ? rest : [first, ...rest];
  const inner = children.map((child) =>
    child === 0 ? content : writeElement(child as DOMOutputSpec, content),
  );
  return openingTag(tag, attributes) + inner.join('') + closingTag(tag);
}

function isElementSpec(spec: DOMOutputSpec | undefined): spec is readonly [string, ...unknown[]] {
  return Array.isArray(spec);
}

function isAttributes(value: unknown): value is HtmlAttributes {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
