/*
 * Renders the navigation column at the left, either plain or as a panel that slides out of view
 * and can be resized. Width and open state live in the shared sidebar state; the layout reads the
 * width through the CSS variable `--sidebar-width`. During a drag, the handle sets the width with
 * each move and commits it once at the end, while keys and a double click commit at once.
 */
import { type ComponentProps, type KeyboardEvent, type PointerEvent, useRef, useState } from 'react';
import { createPortal } from 'react-dom';

import {
  clampSidebarWidth,
  SIDEBAR_DEFAULT_WIDTH,
  SIDEBAR_MAX_WIDTH,
  SIDEBAR_MIN_WIDTH,
  SIDEBAR_WIDTH_STEP,
  useArrivingSidebar,
  useSidebar,
} from './sidebar-state';
import { mergeClassNames } from './utils';

type SidebarProps = ComponentProps<'nav'> & {
  /** `none`: a plain column for places that need no state, such as a sheet. */
  collapsible?: 'offcanvas' | 'none';
};

/**
 * The hooks sit in `CollapsibleSidebar` and not here, so the plain column can be used where no
 * sidebar state is provided.
 */
export function Sidebar({ collapsible = 'offcanvas', className, ...props }: SidebarProps) {
  if (collapsible === 'offcanvas') return <CollapsibleSidebar className={className} {...props} />;

  return (
    <nav
      data-slot="sidebar"
      className={mergeClassNames('flex h-full w-(--sidebar-width) flex-col border-r bg-card', className)}
      {...props}
    />
  );
}

/**
 * Two boxes work together: the gap stays in the flow and pushes the page aside, while the fixed
 * `nav` lies over it. On closing, the gap shrinks to 0 as the `nav` moves left by its own width;
 * with an offset of 0 and a width of 16rem it ends at -16rem. Both take 200ms with the same
 * easing, and must, or the page and the panel would drift apart.
 */
function CollapsibleSidebar({ className, children, ...props }: ComponentProps<'nav'>) {
  const { open, state } = useArrivingSidebar();
  // The `nav` stays mounted when closed, so `inert` is what keeps its links out of the tab order.
  // The handle stands beside the inner box, whose `overflow-hidden` in the dark would cut it off.
  return (
    <div
      data-slot="sidebar"
      data-state={state}
      data-collapsible={open ? '' : 'offcanvas'}
      className="group/sidebar shrink-0"
    >
      <div
        data-slot="sidebar-gap"
        className={mergeClassNames(
          'w-(--sidebar-width) transition-[width] duration-200 ease-linear motion-reduce:transition-none',
          'group-data-[collapsible=offcanvas]/sidebar:w-0',
          'group-has-data-[resizing=true]/sidebar:transition-none',
        )}
      />
      <nav
        data-slot="sidebar-container"
        inert={!open}
        className={mergeClassNames(
          'fixed top-[var(--app-title-bar-height,0px)] bottom-0 left-(--sidebar-offset) z-10',
          'h-[calc(100svh-var(--app-title-bar-height,0px))] w-(--sidebar-width) border-r bg-card',
          'transition-[left] duration-200 ease-linear motion-reduce:transition-none',
          'group-data-[collapsible=offcanvas]/sidebar:left-[calc(var(--sidebar-offset)-var(--sidebar-width))]',
          'dark:border-transparent dark:bg-page dark:p-2',
          className,
        )}
        {...props}
      >
        <div
          data-sidebar="sidebar"
          className="dark:bg-card-lift/70 dark:shadow-lift flex size-full flex-col dark:overflow-hidden dark:rounded-xl"
        >
          {children}
        </div>
        <SidebarResizeHandle />
      </nav>
    </div>
  );
}

function SidebarResizeHandle() {
  const { width, setWidth, commitWidth } = useSidebar();
  const [isResizing, setIsResizing] = useState(false);
  // A ref, because several pointer events can arrive before the next render; the release then
  // still finds the latest width. It is null whenever no drag is running.
  const drag = useRef<{ startX: number; startWidth: number; width: number } | null>(null);

  function startDrag(event: PointerEvent<HTMLDivElement>) {
    // Only the primary button drags.
    if (event.button !== 0) return;
    event.preventDefault();
    // With the capture, moves and the release reach the handle even when the pointer has left it.
    event.currentTarget.setPointerCapture(event.pointerId);
    drag.current = { startX: event.clientX, startWidth: width, width };
    // Sets `data-resizing`, which also turns off the transition of the gap, so the page follows
    // the pointer without delay.
    setIsResizing(true);
  }

  function followPointer(event: PointerEvent) {
    if (!drag.current) return;
    const { startX, startWidth } = drag.current;
    // Counts from the start of the drag and not from the last move: begun at x 300 with a width of
    // 256, a pointer at 340 gives 296, if the limits allow it. Past a limit the width stands still
    // until the pointer comes back to that place.
    drag.current.width = clampSidebarWidth(startWidth + event.clientX - startX);
    setWidth(drag.current.width);
  }

  // Runs for a released button and again for the capture it ends, or for a capture lost on its own.
  function endDrag() {
    // The first call empties the ref, so a second one commits nothing.
    if (!drag.current) return;
    commitWidth(drag.current.width);
    drag.current = null;
    setIsResizing(false);
  }

  function resizeByKey(event: KeyboardEvent) {
    // Null means a key that is not for the handle; it keeps its usual effect, so Tab still moves
    // on.
    const nextWidth = widthByKey(event.key, width);
    if (nextWidth === null) return;
    // Arrows, Home and End would otherwise scroll as well.
    event.preventDefault();
    commitWidth(nextWidth);
  }

  return (
    <div
      role="separator"
      aria-orientation="vertical"
      aria-label="Breite der Seitenleiste"
      aria-valuemin={SIDEBAR_MIN_WIDTH}
      aria-valuemax={SIDEBAR_MAX_WIDTH}
      aria-valuenow={width}
      tabIndex={0}
      data-sidebar="resize-handle"
      data-resizing={isResizing || undefined}
      onPointerDown={startDrag}
      onPointerMove={followPointer}
      onPointerUp={endDrag}
      onLostPointerCapture={endDrag}
      onKeyDown={resizeByKey}
      onDoubleClick={() => commitWidth(SIDEBAR_DEFAULT_WIDTH)}
      className={mergeClassNames(
        'absolute inset-y-0 left-[calc(100%+1px)] z-10 w-2 cursor-col-resize touch-none outline-none',
        'will-change-transform', // a layer of its own: Chromium may paint white what stands out of the sidebar's
        'after:absolute after:inset-y-0 after:-left-px after:w-0.5 after:transition-colors',
        'hover:after:bg-secondary data-[resizing=true]:after:bg-secondary focus-visible:after:bg-primary',
      )}
    >
      {/* Keeps the cursor, and everything below from reacting, while the pointer is ahead of the handle. */}
      {isResizing && createPortal(<div className="fixed inset-0 z-50 cursor-col-resize" />, document.body)}
    </div>
  );
}

/**
 * The handle is at the right edge of the sidebar, so the right arrow widens it and the left one
 * narrows it. Home and End jump to the limits.
 */
function widthByKey(key: string, width: number) {
  switch (key) {
    case 'ArrowLeft':
      return width - SIDEBAR_WIDTH_STEP;
    case 'ArrowRight':
      return width + SIDEBAR_WIDTH_STEP;
    case 'Home':
      return SIDEBAR_MIN_WIDTH;
    case 'End':
      return SIDEBAR_MAX_WIDTH;
    default:
      return null;
  }
}
