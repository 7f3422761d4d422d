import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { type ComponentProps, useMemo, useRef } from 'react';

import { LinkedText } from './LinkedText';
import { useObservedHeadline } from './useObservedHeadline';

type ContentTextProps = Pick<ComponentProps<typeof LinkedText>, 'games' | 'preset'> & {
  text: ContentRichText;
  /** As far as it may be read. What comes after isn't on the page at all, so that nothing can give it away. */
  revealedBlocks?: readonly CaisyRichTextNode[];
};

/** The text of a content, numbered, and watched by the outline. */
export function ContentText({ text, revealedBlocks, games, preset = 'reading' }: ContentTextProps) {
  const ref = useRef<HTMLDivElement>(null);
  useObservedHeadline(ref);

  const { json } = text;
  const revealed = useMemo(
    () => (json && revealedBlocks ? { ...text, json: { ...json, content: revealedBlocks } } : text),
    [json, revealedBlocks, text],
  );

  return (
    <div ref={ref}>
      <LinkedText data={revealed} games={games} numberedHeadings preset={preset} />
    </div>
  );
}
