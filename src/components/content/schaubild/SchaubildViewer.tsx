/*
 * Fits a diagram of fixed width into the column by scaling it, and offers the same diagram in a
 * full-screen dialog. The box is measured for the scale, the diagram for its height, and both
 * results reach the page through CSS variables and inline styles. The children are rendered in
 * both places, so while the dialog is open the diagram is mounted twice. The dialog leaves moving
 * and zooming to SchaubildPanZoomSurface and looks after the focus.
 */
import './diagramScale.css';
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogContent, DialogTitle } from '@veltrana/design-system/dialog';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Maximize } from 'lucide-react';
import { type CSSProperties, type MouseEvent, type ReactNode, useId, useRef, useState } from 'react';

import { useElementSize } from '@/hooks/useElementSize';

import { SchaubildPanZoomSurface } from './SchaubildPanZoomSurface';

type SchaubildViewerProps = {
  /** The diagram, laid out for a width of its own. */
  children: ReactNode;
  /**
   * In CSS pixels. The scale is divided by it, so it must not be zero.
   */
  designWidth: number;
  label: string;
  inlineActions?: ReactNode;
  /** Shown below the full-screen view. */
  actions?: ReactNode;
};

const NARROW_BELOW = 480;

/** Shows a diagram as wide as the column, and on demand over the whole window, to move and to zoom. */
export function SchaubildViewer({
  children,
  designWidth,
  label,
  inlineActions,
  actions,
}: SchaubildViewerProps) {
  const boxRef = useRef<HTMLDivElement>(null);
  const diagramRef = useRef<HTMLDivElement>(null);
  const box = useElementSize(boxRef);
  // Has to be the height before scaling, since the wrapper's height multiplies it by the scale.
  const diagram = useElementSize(diagramRef);
  const spacing = box && box.width < NARROW_BELOW ? 12 : 16;
  // A box 832px wide has 16px of padding on each side, which leaves 800px: a design width of 1000
  // gives a scale of 0.8. At 424px the padding drops to 12px and the scale is 0.4. The lower bound
  // keeps a box narrower than its padding from giving a negative scale; before the first
  // measurement the scale is 1.
  const scale = box ? Math.max(0, box.width - 2 * spacing) / designWidth : 1;

  // A transform doesn't change the room an element takes up, so the wrapper gets the scaled
  // height: 600px at 0.8 becomes 480px. The product is left to CSS so that the scale for print
  // changes the height as well.
  return (
    // A container takes its width from the column, never from the diagram that is to be fitted into it.
    <div
      ref={boxRef}
      className={mergeClassNames(
        'bg-muted @container flex flex-col rounded-[16px]',
        // Paper has another width, and nothing is measured there.
        'print:break-inside-avoid print:[--diagram-scale:calc(100cqi/var(--design-width))]!',
      )}
      style={
        {
          '--design-width': `${designWidth}px`,
          '--diagram-scale': scale,
          gap: spacing,
          padding: spacing,
        } as CSSProperties
      }
    >
      <div
        className="overflow-clip [--diagram-scale:inherit] [overflow-clip-margin:4px]"
        style={{ height: diagram ? `calc(${diagram.height}px * var(--diagram-scale))` : undefined }}
      >
        <div
          ref={diagramRef}
          className="w-(--design-width) origin-top-left scale-(--diagram-scale) [--diagram-scale:inherit]"
        >
          {children}
        </div>
      </div>
      <div className="flex flex-wrap justify-end gap-2 print:hidden">
        {inlineActions}
        <FullScreenView designWidth={designWidth} label={label} actions={actions}>
          {children}
        </FullScreenView>
      </div>
    </div>
  );
}

function FullScreenView({
  children,
  designWidth,
  label,
  actions,
}: Omit<SchaubildViewerProps, 'inlineActions'>) {
  const [isOpen, setIsOpen] = useState(false);
  const [quietFocus, setQuietFocus] = useState(false);
  const buttonRef = useRef<HTMLButtonElement>(null);
  // Held here because the dialog's focus handler needs the element that the surface attaches.
  const surfaceRef = useRef<HTMLDivElement>(null);
  const hintId = useId();

  // The surface reads quietFocus only when it mounts, so it has to be set together with the
  // opening, not after it.
  function open(event: MouseEvent) {
    setQuietFocus(event.detail !== 0); // keys click without a count
    setIsOpen(true);
  }

  return (
    <>
      <Button
        ref={buttonRef}
        type="button"
        variant="subtle"
        size="sm"
        aria-haspopup="dialog"
        aria-label={`Vollbild: ${label}`}
        onClick={open}
      >
        <Maximize />
        Vollbild
      </Button>
      <Dialog open={isOpen} onOpenChange={setIsOpen}>
        <DialogContent
          size="full"
          flush
          className="gap-4"
          aria-describedby={undefined}
          onOpenAutoFocus={(event) => {
            // Replaces the dialog's own choice of focus: on the surface, arrows and zoom keys work
            // at once.
            event.preventDefault();
            surfaceRef.current?.focus();
          }}
          onCloseAutoFocus={(event) => {
            // Focus returns to the button that opened the view, without scrolling, so the reader
            // keeps their place in the text.
            event.preventDefault();
            buttonRef.current?.focus({ preventScroll: true });
          }}
        >
          <DialogTitle className="sr-only">{label}</DialogTitle>
          <SchaubildPanZoomSurface
            designWidth={designWidth}
            label={label}
            hintId={hintId}
            quietFocus={quietFocus}
            surfaceRef={surfaceRef}
          >
            {children}
          </SchaubildPanZoomSurface>
          {actions && (
            <div className="flex flex-wrap justify-end gap-2 px-6 pb-(--dialog-inset-bottom)">{actions}</div>
          )}
        </DialogContent>
      </Dialog>
    </>
  );
}
