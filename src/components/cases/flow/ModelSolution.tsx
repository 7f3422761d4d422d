import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { useId } from 'react';

import { ContentText } from '@/components/detail/text/ContentText';
import { useIsMobile } from '@/hooks/use-mobile';

type ModelSolutionProps = {
  resolution: ContentRichText | null | undefined;
  /** Where a tab says it already. */
  isTitleHidden?: boolean;
};

export function ModelSolution({ resolution, isTitleHidden = false }: ModelSolutionProps) {
  const isMobile = useIsMobile();
  const titleId = useId();
  return (
    <section aria-labelledby={titleId}>
      <SectionHeading
        id={titleId}
        title="Musterlösung"
        className={
          isTitleHidden ? 'sr-only print:not-sr-only print:mb-4! print:break-after-avoid' : undefined
        }
      />
      {resolution && <ContentText text={resolution} preset={isMobile ? 'compact' : 'reading'} />}
    </section>
  );
}
