import {
  type CaisyRichTextField,
  type CaisyRichTextNode,
  type RichTextNodeProps,
  type RichTextOverwrites,
  RichTextRenderer,
} from '@veltrana/caisy-rich-text-renderer';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { useMemo } from 'react';

import { formatHeadingNumber, hasHeadingText, headingOrdinal } from '@/lib/content/headings';
import { lineText } from '@/lib/content/lineText';
import { resolveLinkPlaceholders, stripAppLinks } from '@/lib/content/links';
import { keepReferencesTogether } from '@/lib/content/statuteReferences';
import { tidyDocument } from '@/lib/content/tidyDocument';

import { useRichtextCapabilities } from './RichtextCapabilities';

/** By this class outlines find the headings of a text. */
export const RICHTEXT_HEADING_CLASS = 'richtext-heading';

type CaisyRichtextProps = {
  data?: CaisyRichTextField | null;
  preset?: 'compact' | 'reading';
  numberedHeadings?: boolean;
  /** Shows linked entries. Keep it between renders: a new function mounts what it has shown anew. */
  documentLink?: RichTextOverwrites[string];
  className?: string;
};

/** A text of the CMS, typeset, with its links leading where this deployment has the pages. */
export function CaisyRichtext({ data, ...props }: CaisyRichtextProps) {
  return data?.json ? <Richtext json={data.json} {...props} /> : null;
}

type RichtextProps = Omit<CaisyRichtextProps, 'data'> & { json: CaisyRichTextNode };

function Richtext({
  json,
  preset = 'compact',
  numberedHeadings = false,
  documentLink,
  className,
}: RichtextProps) {
  const { appLinks } = useRichtextCapabilities();
  const document = useMemo(() => keepReferencesTogether(tidyDocument(json)), [json]);
  // Outlines watch the headings: they stay the same elements for as long as the text is the same.
  const heading = useMemo(
    () => (numberedHeadings ? numberedHeading(document) : Heading),
    [document, numberedHeadings],
  );
  const paragraph = appLinks ? Paragraph : ParagraphWithoutAppLinks;

  return (
    <div className={mergeClassNames('typeset', preset === 'reading' && 'typeset-reading', className)}>
      <RichTextRenderer node={document} overwrites={{ documentLink, heading, paragraph }} />
    </div>
  );
}

const HEADINGS = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6'] as const;

function Heading({ node, path, number = '' }: RichTextNodeProps & { number?: string }) {
  const Element = HEADINGS[(node.attrs?.level || 1) - 1] ?? 'h6';
  const look = isInsideBlock(path) ? 'font-sans text-[1em] tracking-normal' : undefined;
  return (
    hasHeadingText(node) && (
      <Element id={node.attrs?.id} className={mergeClassNames(RICHTEXT_HEADING_CLASS, look)}>
        {number + lineText(node)}
      </Element>
    )
  );
}

/** One in a quote, list or table is no more than a bold line: it doesn't structure the text. */
function isInsideBlock(path: string) {
  return path.includes('-');
}

function numberedHeading(document: CaisyRichTextNode) {
  const headings = document.content?.filter((node) => node.type === 'heading' && hasHeadingText(node)) ?? [];

  return function NumberedHeading({ node, path }: RichTextNodeProps) {
    if (isInsideBlock(path) || !hasHeadingText(node)) return <Heading node={node} path={path} />;
    const number = formatHeadingNumber(node.attrs?.level ?? 1, headingOrdinal(node, headings));
    return <Heading node={node} path={path} number={`${number} `} />;
  };
}

function Paragraph({ node }: RichTextNodeProps) {
  return <RichTextRenderer node={resolveLinkPlaceholders(node)} />;
}

function ParagraphWithoutAppLinks({ node }: RichTextNodeProps) {
  return <RichTextRenderer node={stripAppLinks(node)} />;
}
