/*
 * Shows a diagram on a surface that can be dragged and scaled, with a row of zoom buttons above
 * it. useSchaubildView holds position and scale; buttons, keys and pointer handlers all act
 * through what it returns, and the content follows by a CSS transform. The surface's ref belongs
 * to the caller, who can thus focus it.
 */
import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Fullscreen, ZoomIn, ZoomOut } from 'lucide-react';
import { type KeyboardEvent, type ReactNode, type RefObject, useRef, useState } from 'react';

import { type Point, SCHAUBILD_MAX_SCALE } from '@/lib/content/schaubildView';

import { useSchaubildView } from './useSchaubildView';

type SchaubildPanZoomSurfaceProps = {
  children: ReactNode;
  designWidth: number;
  label: string;
  hintId: string;
  /** Whoever uses a pointer needs no focus ring before the next key. */
  quietFocus: boolean;
  surfaceRef: RefObject<HTMLDivElement | null>;
};

/**
 * A factor, not an amount: zooming out uses 1 / 1.25 = 0.8, so one step in and one out lead from 1
 * to 1.25 and back to 1.
 */
const SCHAUBILD_ZOOM_STEP = 1.25;
const SCHAUBILD_KEY_PAN_STEP = 48;
/**
 * Repeated multiplying leaves rounding errors; a scale this close to a limit counts as having
 * reached it, and the button is disabled.
 */
const SCALE_TOLERANCE = 0.001;

/**
 * The arrows move the view, so the diagram goes the other way: ArrowDown gives y = -48, which
 * lifts it and uncovers what lies below.
 */
const ARROWS: Partial<Record<string, Point>> = {
  ArrowDown: { x: 0, y: -SCHAUBILD_KEY_PAN_STEP },
  ArrowLeft: { x: SCHAUBILD_KEY_PAN_STEP, y: 0 },
  ArrowRight: { x: -SCHAUBILD_KEY_PAN_STEP, y: 0 },
  ArrowUp: { x: 0, y: SCHAUBILD_KEY_PAN_STEP },
};

/** Moves and zooms a diagram by mouse, wheel, trackpad, touch and keys. */
export function SchaubildPanZoomSurface({
  children,
  designWidth,
  label,
  hintId,
  quietFocus,
  surfaceRef,
}: SchaubildPanZoomSurfaceProps) {
  const contentRef = useRef<HTMLDivElement>(null);
  const { view, ...surface } = useSchaubildView(surfaceRef, contentRef, designWidth);
  // The prop is only the starting value. Afterwards a key or the loss of focus brings the ring
  // back, and a pointer press hides it.
  const [isQuiet, setIsQuiet] = useState(quietFocus);

  function handleKey(event: KeyboardEvent) {
    setIsQuiet(false);
    // Combinations such as Ctrl and plus stay with the browser, which zooms the page by them.
    if (event.metaKey || event.ctrlKey || event.altKey) return;
    const arrow = ARROWS[event.key];

    if (arrow) surface.moveBy(arrow);
    else if (event.key === '+' || event.key === '=') surface.zoomBy(SCHAUBILD_ZOOM_STEP);
    else if (event.key === '-') surface.zoomBy(1 / SCHAUBILD_ZOOM_STEP);
    else if (event.key === '0') surface.fit();
    else return;
    // Reached only by keys handled above; Tab and the rest returned earlier and keep their usual
    // effect.
    event.preventDefault();
  }

  // The content scales from its top left corner and is then shifted: with x = 10 and scale 2, a
  // point 100px into it lies at 210px. It stays invisible until measured, or it would flash at a
  // wrong place. The pointer handlers are spread last, so one named like a handler above them
  // would replace it.
  return (
    <>
      <div className="flex items-center gap-1 pr-16 pl-5 max-md:mt-1 md:-mt-1">
        <Button
          type="button"
          variant="ghost"
          size="icon-sm"
          aria-label="Verkleinern"
          disabled={view.scale <= surface.fitScale + SCALE_TOLERANCE}
          onClick={() => surface.zoomBy(1 / SCHAUBILD_ZOOM_STEP)}
        >
          <ZoomOut />
        </Button>
        <span aria-live="polite" className="type-meta min-w-12 text-center tabular-nums">
          {`${Math.round(view.scale * 100)}\u00a0%`}
        </span>
        <Button
          type="button"
          variant="ghost"
          size="icon-sm"
          aria-label="Vergrößern"
          disabled={view.scale >= SCHAUBILD_MAX_SCALE - SCALE_TOLERANCE}
          onClick={() => surface.zoomBy(SCHAUBILD_ZOOM_STEP)}
        >
          <ZoomIn />
        </Button>
        <Button type="button" variant="ghost" size="sm" onClick={surface.fit}>
          <Fullscreen />
          Einpassen
        </Button>
      </div>
      <p id={hintId} className="sr-only">
        Ziehen oder Pfeiltasten verschieben das Schaubild; Mausrad, zwei Finger, Plus und Minus zoomen; 0
        passt es ein.
      </p>
      <div
        ref={surfaceRef}
        role="region"
        tabIndex={0}
        aria-label={label}
        aria-describedby={hintId}
        className={mergeClassNames(
          'relative min-h-0 flex-1 cursor-grab touch-none overflow-clip select-none active:cursor-grabbing',
          isQuiet ? 'outline-none' : 'outline-ring -outline-offset-2 focus:outline-2',
        )}
        onKeyDown={handleKey}
        onBlur={() => setIsQuiet(false)}
        onPointerDownCapture={() => setIsQuiet(true)}
        {...surface.pointerHandlers}
      >
        <div
          ref={contentRef}
          className={mergeClassNames(
            'bg-muted absolute top-0 left-0 origin-top-left rounded-[16px] p-4',
            !surface.isMeasured && 'invisible',
          )}
          style={{
            width: surface.contentWidth,
            transform: `translate(${view.x}px, ${view.y}px) scale(${view.scale})`,
          }}
        >
          {children}
        </div>
      </div>
    </>
  );
}
