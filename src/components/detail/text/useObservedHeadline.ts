import type { RefObject } from 'react';

import { RICHTEXT_HEADING_CLASS } from '@/components/content/rich-text/CaisyRichtext';
import { useReadingLine } from '@/hooks/useReadingLine';
import { useDetailLayoutStore } from '@/stores/caseDetail.store';

/** Lets the outline know where in the text its reader is. */
export function useObservedHeadline(textRef: RefObject<HTMLElement | null>) {
  const setObservedHeadlineId = useDetailLayoutStore((state) => state.setObservedHeadlineId);
  useReadingLine(textRef, `.${RICHTEXT_HEADING_CLASS}`, setObservedHeadlineId);
}
