import type { RefObject } from 'react';

import { RICHTEXT_HEADING_CLASS } from '@/components/content/rich-text/CaisyRichtext';
import { useReadingLine } from '@/hooks/useReadingLine';
import { useDetailLayoutStore } from '@/stores/caseDetail.store';

/** Those inside quotes, lists, tables and callouts don't stand in the outline. */
const OUTLINE_HEADINGS = `.typeset:not(.typeset .typeset) > .${RICHTEXT_HEADING_CLASS}`;

/** Lets the outline know where in the text its reader is. */
export function useObservedHeadline(textRef: RefObject<HTMLElement | null>) {
  const setObservedHeadlineId = useDetailLayoutStore((state) => state.setObservedHeadlineId);
  useReadingLine(textRef, OUTLINE_HEADINGS, setObservedHeadlineId);
}
