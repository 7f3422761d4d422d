import {
  memo,
  type ReactNode,
  type RefObject,
  startTransition,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { create } from 'zustand';

import { findScrollableAncestor } from './scroll';
import { useIsPrinting } from './useIsPrinting';

/** Up to here all rows stand in the document, where a browser’s own search finds them too. */
export const MOST_ROWS_AT_ONCE = 100;

const useIsPageSearched = create(() => false);

/** While somebody searches the page, long tables hold all of their rows, too: at once, for the search that follows. */
export function holdAllRows() {
  flushSync(() => useIsPageSearched.setState(true));
}

export function releaseRows() {
  useIsPageSearched.setState(false);
}

/** Whoever comes back is taken to where they were, for which the page has to be as high as it was. */
let isNewVisit = /push|replace/.test(window.navigation?.activation?.navigationType ?? '');
window.navigation?.addEventListener('navigate', ({ navigationType }) => {
  if (navigationType !== 'replace') isNewVisit = navigationType === 'push'; // a corrected address is no new visit
});

type WindowedBodyProps<Row> = {
  rows: readonly Row[];
  /** None in a list, whose rows are no table's. */
  columnCount?: number;
  renderRow: (row: Row, position: number) => ReactNode;
  /** Element of the row group. */
  Body: (props: { ref: RefObject<BodyElement | null>; children: ReactNode }) => ReactNode;
};
type BodyElement = HTMLDivElement & HTMLTableSectionElement;

/**
 * The body of a table or list. Of a long one it holds the rows in and around the viewport, and the room that the others take.
 * So does every other for the first paint of a new page, which somebody waits for.
 * A table may grow long while somebody is in it: then rows in view stay the same elements, with focus and open menus.
 */
export function WindowedBody<Row extends { id: string }>({
  rows,
  columnCount,
  renderRow,
  Body,
}: WindowedBodyProps<Row>) {
  const body = useRef<BodyElement>(null);
  const heights = useRef<number[]>([]);
  const isPageSearched = useIsPageSearched();
  const isPrinting = useIsPrinting();
  const isFirstPaint = useIsFirstPaint();
  const most = isFirstPaint ? 0 : MOST_ROWS_AT_ONCE;
  const isLong = rows.length > most && !isPageSearched && !isPrinting;
  const [longView, setView] = useState(() => (isLong ? NO_ROWS : null));
  if (!isLong && longView) setView(null); // the next time it grows, it begins with the rows that are there
  const view = longView ?? ALL_ROWS;
  const drawnCount = useDrawnCount(rows.length, longView !== null || isPageSearched || isPrinting);
  const to = Math.min(view.to, drawnCount);

  useLayoutEffect(() => {
    if (!isLong) return;

    function findView() {
      if (!body.current) return view;
      measureRows(body.current, view.from, heights.current);
      const start = body.current.getBoundingClientRect().top;
      const { top, bottom } = visiblePart(findScrollableAncestor(body.current));
      const next = isFirstPaint
        ? firstRows(rows.length, bottom - start)
        : rowsInView(heights.current, rows.length, top - start, bottom - start);
      return next.from === view.from && next.to === view.to && next.above === view.above ? view : next;
    }
    // At once: a frame later the reader would look at an empty table.
    const follow = () => flushSync(() => setView(findView()));

    setView(findView());
    document.addEventListener('scroll', follow, { capture: true, passive: true });
    window.addEventListener('resize', follow);
    return () => {
      document.removeEventListener('scroll', follow, { capture: true });
      window.removeEventListener('resize', follow);
    };
  }, [isFirstPaint, isLong, rows.length, view]);

  return (
    <Body ref={body}>
      <Room height={view.above} columnCount={columnCount} />
      {rows.slice(view.from, to).map((row, index) => (
        <RenderedRow key={row.id} row={row} position={view.from + index} renderRow={renderRow} />
      ))}
      <Room height={(rows.length - to) * view.rowHeight} columnCount={columnCount} />
    </Body>
  );
}

function useIsFirstPaint() {
  const [isFirst, setIsFirst] = useState(isNewVisit);
  useEffect(() => {
    // `useDeferredValue` would draw the other rows before this frame is painted.
    if (isFirst) requestAnimationFrame(() => setTimeout(() => startTransition(() => setIsFirst(false))));
  }, [isFirst]);
  return isFirst;
}

/**
 * How many rows may be drawn by now. Where all are drawn, new ones join a few in each frame: at once they would hold up
 * whoever scrolls towards them, even where the list becomes long by them and drops most of them again.
 */
function useDrawnCount(count: number, isAtOnce: boolean) {
  const [growth, setGrowth] = useState({ count, drawn: count });
  const isNewCount = growth.count !== count;
  const allowed = isNewCount ? growth.drawn + FIRST_ROWS : growth.drawn;
  const drawn = isAtOnce ? count : Math.min(allowed, count);
  if (isNewCount || growth.drawn !== drawn) setGrowth({ count, drawn });
  useEffect(() => {
    if (drawn === count) return;
    const frame = requestAnimationFrame(() => setGrowth({ count, drawn: drawn + STEP }));
    return () => cancelAnimationFrame(frame);
  }, [drawn, count]);
  return drawn;
}

type RenderedRowProps = {
  row: object;
  position: number;
  renderRow: (row: never, position: number) => ReactNode;
};

/** Scrolling renders only the rows that are new; a changed table comes with a new function for all of them. */
const RenderedRow = memo(function RenderedRow({ row, position, renderRow }: RenderedRowProps) {
  return renderRow(row as never, position);
});

function Room({ height, columnCount }: { height: number; columnCount?: number }) {
  if (height === 0) return null;
  if (!columnCount) return <div aria-hidden="true" className="[overflow-anchor:none]" style={{ height }} />;
  // Never the place the browser holds on to when heights change: it would scroll after its own growth.
  return (
    <tr aria-hidden="true" className="[overflow-anchor:none]">
      <td colSpan={columnCount} style={{ height, padding: 0 }} />
    </tr>
  );
}

/** Remembers how high the rendered rows are, so that the page doesn't jump when they make room for others. */
function measureRows(body: HTMLTableSectionElement, from: number, heights: number[]) {
  let position = from;
  for (const row of body.children) {
    if (row.hasAttribute('aria-hidden')) continue;
    const { height } = row.getBoundingClientRect();
    if (height > 0) heights[position] = height; // a hidden table has none
    position++;
  }
}

/** What the window shows of the box that scrolls the table; of the window itself when the page does. */
function visiblePart(scroller: Element | null) {
  const box = scroller?.getBoundingClientRect();
  return {
    top: Math.max(box?.top ?? 0, 0),
    bottom: Math.min(box?.bottom ?? Infinity, window.innerHeight),
  };
}

/** Rows come and go in steps: not every turn of the wheel should have something to render. */
const STEP = 6;
const HEADROOM = 300;
const PLAIN_ROW_HEIGHT = 48;
/** Always there, so that a table that comes into view has its columns already. */
const FIRST_ROWS = 12;

const ALL_ROWS = { from: 0, to: Infinity, above: 0, rowHeight: PLAIN_ROW_HEIGHT };

/** How a long table begins. It is measured again once it has rows, as what stands above may have folded meanwhile. */
const NO_ROWS = { from: 0, to: 0, above: 0, rowHeight: PLAIN_ROW_HEIGHT };

/** What a new page shows of its table, whose first row brings the columns. None is lower than a plain one. */
function firstRows(count: number, bottom: number) {
  const shown = Math.max(Math.ceil(bottom / PLAIN_ROW_HEIGHT), 1);
  return { ...NO_ROWS, to: Math.min(shown, count) };
}

/**
 * What a row is taken for until it is measured: as high as the first ones on average. Were that far from the truth, a
 * list would jump under those who scroll up in Safari, which holds on to no row when others above grow.
 */
function usualHeight(heights: readonly number[]) {
  const first = heights.slice(0, FIRST_ROWS).filter(Boolean); // without those that were hidden
  return first.length > 0 ? first.reduce((sum, height) => sum + height, 0) / first.length : PLAIN_ROW_HEIGHT;
}

/** The rows between two heights of the table, measured from its first row, with some to spare on both sides. */
export function rowsInView(heights: readonly number[], count: number, top: number, bottom: number) {
  const rowHeight = usualHeight(heights);
  let from = 0;
  let above = 0;
  let position = 0;

  for (
    let offset = 0;
    position < count && (position < FIRST_ROWS || offset < bottom + HEADROOM);
    position++
  ) {
    if (position % STEP === 0 && offset <= top - HEADROOM) {
      from = position;
      above = offset;
    }
    offset += heights[position] ?? rowHeight;
  }

  return { from, to: Math.min(Math.ceil(position / STEP) * STEP, count), above, rowHeight };
}
