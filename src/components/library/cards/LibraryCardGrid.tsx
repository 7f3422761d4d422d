import { ChevronDown, ChevronUp } from 'lucide-react';
import { Children, type ReactNode, type RefObject, useId, useLayoutEffect, useRef, useState } from 'react';

import { Foldable } from '@/components/page/Foldable';
import { UnfoldButton } from '@/components/page/UnfoldButton';
import { useStateOfVisit } from '@/hooks/useStateOfVisit';

import { type GridFoldMeasure, measureGridFold } from './gridFold';

/** By the width of the page, which the sidebar narrows. */
export const LIBRARY_GRID_LAYOUT = 'grid gap-4 @page-sm/page:grid-cols-2 @page-xl/page:grid-cols-3';
export const AUTO_FILL_GRID_LAYOUT = 'grid gap-4 grid-cols-[repeat(auto-fill,minmax(min(17rem,100%),1fr))]';

export function AutoFillCardGrid({ children }: { children: ReactNode }) {
  return <div className={AUTO_FILL_GRID_LAYOUT}>{children}</div>;
}

type LibraryCardGridProps = {
  children: ReactNode;
  /** The grid's layout. */
  className: string;
  expandLabel: string;
  collapseLabel?: string;
  defaultExpanded?: boolean;
  /** How much of the second row shows while the grid is folded. */
  peek?: number;
};

/** Room around the cards, so that their shadows and focus rings are not cut off. */
const INSET = 8;

/** Shows the first row of its cards and a hint of the next, until people ask for all. */
export function LibraryCardGrid({
  children,
  className,
  expandLabel,
  collapseLabel = 'Weniger anzeigen',
  defaultExpanded = false,
  peek = 0.5,
}: LibraryCardGridProps) {
  const gridId = `${useId()}-grid`;
  const gridRef = useRef<HTMLDivElement>(null);
  const fold = useGridFold(gridRef, peek);
  const [isExpanded, setIsExpanded] = useStateOfVisit(expandLabel, defaultExpanded);
  const isFolded = fold !== undefined && !isExpanded;

  return (
    <div>
      <Foldable
        height={fold && (isExpanded ? fold.full + 2 * INSET : fold.folded + INSET)}
        mask={
          isFolded ? `linear-gradient(to top, rgb(0 0 0 / 0.3), black ${Math.round(fold.fade)}px)` : undefined
        }
        className="-m-2 p-2"
      >
        <div ref={gridRef} id={gridId} className={className}>
          {Children.map(children, (card, index) => (
            <div className="contents" inert={isFolded && index >= fold.firstRowCount}>
              {card}
            </div>
          ))}
        </div>
      </Foldable>
      {fold && (
        <UnfoldButton
          isOpen={isExpanded}
          onOpenChange={setIsExpanded}
          variant="subtle"
          aria-controls={gridId}
          className="mt-4"
        >
          {isExpanded ? collapseLabel : expandLabel}
          {isExpanded ? <ChevronUp /> : <ChevronDown />}
        </UnfoldButton>
      )}
    </div>
  );
}

function useGridFold(gridRef: RefObject<HTMLDivElement | null>, peek: number) {
  const [fold, setFold] = useState<GridFoldMeasure>();
  useLayoutEffect(() => {
    const grid = gridRef.current;
    if (!grid) return;
    const measure = () => setFold(measureGridFold(grid, peek));
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(grid);
    return () => observer.disconnect();
  }, [gridRef, peek]);
  return fold;
}
