import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ElementType } from 'react';

import { SHOWN_LENGTH, splitHighlights } from '@/lib/search/highlights';

type HighlightedTextProps = Omit<ComponentProps<'span'>, 'children'> & { text: string; as?: ElementType };

/** Shows the words that a search has matched, in as much of a text as a row has room for. */
export function HighlightedText({ text, as: Element = 'span', ...props }: HighlightedTextProps) {
  return (
    <Element {...props}>
      {splitHighlights(text.slice(0, SHOWN_LENGTH)).map((segment, index) =>
        segment.isHighlighted ? (
          <mark key={index} className={MARK_CLASSES}>
            {segment.text}
          </mark>
        ) : (
          segment.text
        ),
      )}
    </Element>
  );
}

const MARK_CLASSES = mergeClassNames('bg-mustard-muted text-foreground rounded-xs');
