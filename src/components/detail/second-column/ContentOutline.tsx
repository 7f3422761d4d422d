import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { useEffect, useMemo, useRef } from 'react';

import { scrollToHeading } from '@/hooks/useReadingLine';
import { hasHeadingText } from '@/lib/content/headings';
import { buildOutlineItems } from '@/lib/content/outline';
import { useDetailLayoutStore } from '@/stores/caseDetail.store';

import { OutlineNav } from '../OutlineNav';

type ContentOutlineProps = {
  headings: readonly CaisyRichTextNode[];
  /** The text has moved to the chosen heading. */
  onNavigate: () => void;
};

/** The outline of the text on the page, with the place of its reader. */
export function ContentOutline({ headings, onNavigate }: ContentOutlineProps) {
  const activeId = useDetailLayoutStore((state) => state.observedHeadlineId);
  const items = useMemo(() => buildOutlineItems(headings.filter(hasHeadingText)), [headings]);
  const ref = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const entry = activeId && ref.current?.querySelector('[aria-current]');
    if (entry) keepInSight(entry);
  }, [activeId]);

  function select(id: string) {
    scrollToHeading(id);
    onNavigate();
  }

  return (
    <div ref={ref}>
      <OutlineNav items={items} activeId={activeId} onSelect={select} />
    </div>
  );
}

/** Moves only the column or the drawer; the page is being read. */
function keepInSight(entry: Element) {
  const column = entry.closest('[data-slot=second-column-panel], [data-slot=sheet-body]');
  if (!column || column.scrollHeight <= column.clientHeight) return;
  const { top, bottom, height } = entry.getBoundingClientRect();
  const frame = column.getBoundingClientRect();
  if (top < frame.top + height) column.scrollTop += top - frame.top - height;
  else if (bottom > frame.bottom - height) column.scrollTop += bottom - frame.bottom + height;
}
