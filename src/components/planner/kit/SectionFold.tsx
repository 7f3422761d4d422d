import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import type { ReactNode } from 'react';

import { FoldChevron } from './FoldChevron';

type SectionFoldProps = {
  title: string;
  /** How much there is inside. */
  meta: ReactNode;
  children: ReactNode;
};

/** A part of a page that few people need each day: closed at first. */
export function SectionFold({ title, meta, children }: SectionFoldProps) {
  return (
    <Collapsible className="flex flex-col gap-4">
      <h2>
        <CollapsibleTrigger className="group/trigger outline-ring -ml-1 flex items-center gap-2 rounded-md px-1 text-left focus-visible:outline-2">
          <FoldChevron className="size-5" />
          <span className="flex flex-wrap items-baseline gap-x-3">
            <span className="type-section-title">{title}</span>
            <span className="type-meta font-normal">{meta}</span>
          </span>
        </CollapsibleTrigger>
      </h2>
      <CollapsibleContent>{children}</CollapsibleContent>
    </Collapsible>
  );
}
