import { mergeClassNames } from '@veltrana/design-system/utils';
import { letterScale } from '@veltrana/utils/letterScale';
import { MoveHorizontal } from 'lucide-react';
import {
  type ComponentProps,
  createContext,
  type CSSProperties,
  type KeyboardEvent,
  type PointerEvent,
  type RefObject,
  use,
  useCallback,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';

import { clampFirstColumn, DEFAULT_MIN_COLUMN_WIDTH, layoutFor, type SplitLayout } from './columnWidths';

type SplitViewContextValue = {
  containerRef: RefObject<HTMLDivElement | null>;
  firstColumnWidth: number;
  layout: SplitLayout;
  setFirstColumnWidth: (percent: number) => void;
  stickyOffset: number;
};

const SplitViewContext = createContext<SplitViewContextValue | null>(null);

type SplitViewProps = ComponentProps<'div'> & {
  /** In percent, as the caller keeps it. */
  firstColumnWidth: number;
  /** Gets only widths that leave both columns their minimum. */
  onFirstColumnWidthChange: (percent: number) => void;
  /** In px at the usual size of letters. */
  minColumnWidth?: number;
  /** How far below its usual place the second column sticks, in px: the height of a bar above it. */
  stickyOffset?: number;
};

/**
 * A long text beside a column that stays in sight. Without room for both, the text stands alone.
 *
 * While somebody drags the divider only style variables change. Keep what stands inside out of the component that
 * knows the width, and the text isn't rendered anew.
 */
export function SplitView({
  firstColumnWidth,
  onFirstColumnWidthChange,
  minColumnWidth = DEFAULT_MIN_COLUMN_WIDTH,
  stickyOffset = 0,
  className,
  style,
  children,
  ...props
}: SplitViewProps) {
  const containerRef = useRef<HTMLDivElement>(null);
  const width = useWidth(containerRef);
  // Until there is a width there is nothing inside, and a page that shrinks for a moment loses its place.
  const [heldHeight] = useState(() => (window.scrollY > 0 ? window.scrollY + window.innerHeight : undefined));
  const layout = width === null ? 'split' : layoutFor(width, minColumnWidth);
  const shownWidth =
    width === null || layout === 'stacked'
      ? firstColumnWidth
      : clampFirstColumn(firstColumnWidth, width, minColumnWidth);

  useLayoutEffect(() => {
    if (shownWidth !== firstColumnWidth) onFirstColumnWidthChange(shownWidth);
  }, [firstColumnWidth, onFirstColumnWidthChange, shownWidth]);

  const setFirstColumnWidth = useCallback(
    (percent: number) => {
      const current = containerRef.current ? widthForText(containerRef.current) : 0;
      onFirstColumnWidthChange(clampFirstColumn(percent, current, minColumnWidth));
    },
    [minColumnWidth, onFirstColumnWidthChange],
  );

  const value = useMemo(
    () => ({ containerRef, firstColumnWidth: shownWidth, layout, setFirstColumnWidth, stickyOffset }),
    [layout, setFirstColumnWidth, shownWidth, stickyOffset],
  );
  const columns = {
    '--split-view-first': `${shownWidth}%`,
    '--split-view-second': `${Math.max(0, 100 - shownWidth)}%`,
  } as CSSProperties;

  return (
    <SplitViewContext value={value}>
      <div
        ref={containerRef}
        data-slot="split-view"
        data-layout={layout}
        className={mergeClassNames(
          'group/split-view grid grid-cols-[minmax(0,1fr)] items-start',
          // Text, space, divider, space, companion.
          'data-[layout=split]:grid-cols-[calc(var(--split-view-first)-2.5%-6px)_2.5%_12px_2.5%_minmax(0,1fr)]',
          'print:block', // Firefox would rather begin a grid on the next sheet than break it
          className,
        )}
        style={{ ...columns, minHeight: width === null ? heldHeight : undefined, ...style }}
        {...props}
      >
        {/* What stands inside measures itself, too: in a wrong width, a text would change its height later on. */}
        {width !== null && children}
      </div>
    </SplitViewContext>
  );
}

/** The text. */
export function SplitViewMain({ className, ...props }: ComponentProps<'div'>) {
  useSplitView('SplitViewMain');
  return <div data-slot="split-view-main" className={mergeClassNames('min-w-0', className)} {...props} />;
}

const KEYBOARD_STEP = 2;

export function SplitViewDivider({ className, style, ...props }: ComponentProps<'div'>) {
  const { firstColumnWidth, setFirstColumnWidth, stickyOffset } = useSplitView('SplitViewDivider');
  const dragHandlers = useDrag();
  const first = Math.round(firstColumnWidth);

  function moveByKey(event: KeyboardEvent) {
    const step = { ArrowLeft: -KEYBOARD_STEP, ArrowRight: KEYBOARD_STEP }[event.key];
    if (!step) return;
    event.preventDefault();
    setFirstColumnWidth(firstColumnWidth + step);
  }

  return (
    <div
      data-slot="split-view-divider"
      role="separator"
      tabIndex={0}
      aria-label="Spaltenbreite ändern"
      aria-orientation="vertical"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={first}
      aria-valuetext={`Linke Spalte ${first} %, rechte Spalte ${100 - first} %`}
      title="Ziehen, um die Spalten zu verändern"
      className={mergeClassNames(
        'group/divider sticky col-start-3 flex cursor-col-resize touch-none items-center justify-center',
        'rounded-sm outline-ring select-none focus-visible:outline-2 print:hidden',
        'before:absolute before:inset-y-0 before:left-1/2 before:w-px before:-translate-x-1/2 before:rounded-full before:bg-border',
        'before:transition-[width,background-color] hover:before:w-1 hover:before:bg-secondary active:before:w-1 active:before:bg-secondary',
        'after:absolute after:inset-x-[-6px] after:inset-y-0 motion-reduce:before:transition-none',
        'group-data-[layout=stacked]/split-view:hidden',
        className,
      )}
      style={{ ...stickyBox(stickyOffset), ...style }}
      onKeyDown={moveByKey}
      {...dragHandlers}
      {...props}
    >
      <MoveHorizontal
        aria-hidden
        className="bg-page text-icon relative size-4 shrink-0 group-hover/divider:opacity-0 group-active/divider:opacity-0"
      />
    </div>
  );
}

/** What accompanies the text. */
export function SplitViewAside({ className, style, ...props }: ComponentProps<'aside'>) {
  const { stickyOffset } = useSplitView('SplitViewAside');
  return (
    <aside
      data-slot="split-view-aside"
      className={mergeClassNames(
        'sticky col-start-5 min-w-0 print:hidden',
        'group-data-[layout=stacked]/split-view:hidden',
        className,
      )}
      style={{ ...stickyBox(stickyOffset), ...style }}
      {...props}
    />
  );
}

/** Moves the columns' border along with the pointer, at most once a frame. */
function useDrag() {
  const { containerRef, setFirstColumnWidth } = useSplitView('SplitViewDivider');
  const pointerX = useRef(0);
  const frame = useRef(0);
  useEffect(() => () => cancelAnimationFrame(frame.current), []);

  function follow() {
    frame.current = 0;
    const { left = 0, width = 0 } = containerRef.current?.getBoundingClientRect() ?? {};
    if (width !== 0) setFirstColumnWidth(((pointerX.current - left) / width) * 100);
  }

  return {
    onPointerDown(event: PointerEvent) {
      if (event.button !== 0) return;
      event.preventDefault();
      event.currentTarget.setPointerCapture(event.pointerId);
    },
    onPointerMove({ clientX, currentTarget, pointerId }: PointerEvent) {
      if (!currentTarget.hasPointerCapture(pointerId)) return;
      pointerX.current = clientX;
      frame.current ||= requestAnimationFrame(follow);
    },
    onPointerUp({ clientX, currentTarget, pointerId }: PointerEvent) {
      if (!currentTarget.hasPointerCapture(pointerId)) return;
      currentTarget.releasePointerCapture(pointerId);
      pointerX.current = clientX;
      cancelAnimationFrame(frame.current);
      follow();
    },
  };
}

/** As high as the window between the app's bars, with a little air. */
function stickyBox(offset: number): CSSProperties {
  const top = `${offset}px + var(--app-title-bar-height, 0px) + var(--app-top-bar-height, 0px)`;
  return {
    top: `calc(3svh + ${top})`,
    height: `calc(94svh - ${offset}px - (${top}) - var(--app-bottom-bar-height, 0px))`,
  };
}

function useSplitView(part: string) {
  const splitView = use(SplitViewContext);
  if (!splitView) throw new Error(`${part} must be used within SplitView.`);
  return splitView;
}

/** Null until it was measured, which is before the first paint. */
function useWidth(ref: RefObject<HTMLElement | null>) {
  const [width, setWidth] = useState<number | null>(null);

  useLayoutEffect(() => {
    const element = ref.current;
    if (!element) return;
    const measure = () => setWidth(widthForText(element));
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [ref]);

  return width;
}

/** In px at the usual size of letters: larger ones fill the same width with less text. */
function widthForText(element: HTMLElement) {
  return element.getBoundingClientRect().width / letterScale();
}
