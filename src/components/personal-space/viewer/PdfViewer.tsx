import { Button } from '@veltrana/design-system/button';
import { Spinner } from '@veltrana/design-system/spinner';
import { Minus, Plus } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';

import { useElementSize } from '@/hooks/useElementSize';
import type { Pdf } from '@/lib/personal-space/pdf';

import { PdfPage } from './PdfPage';
import { useHeldPlace } from './useHeldPlace';
import { type PdfState, usePdf } from './usePdf';

type PdfViewerProps = { fileName: string; url: string };

/** Another address starts it anew, at its first page and 100 %. */
export function PdfViewer(props: PdfViewerProps) {
  return <Viewer key={props.url} {...props} />;
}

function Viewer({ fileName, url }: PdfViewerProps) {
  const state = usePdf(url);
  return state.status === 'ready' ? (
    <PdfPages fileName={fileName} pdf={state.pdf} />
  ) : (
    <PdfViewerStatus status={state.status} />
  );
}

const STATUS_TEXTS: Readonly<Record<Exclude<PdfState['status'], 'ready'>, string>> = {
  loading: 'PDF wird geladen …',
  preparing: 'PDF wird vorbereitet …',
  'not-loaded': 'Die PDF konnte nicht geladen werden.',
  'not-rendered': 'Die PDF konnte nicht gerendert werden.',
};

function PdfViewerStatus({ status }: { status: keyof typeof STATUS_TEXTS }) {
  const isBusy = status === 'loading' || status === 'preparing';
  return (
    <p role="status" className="flex h-full items-center justify-center gap-2 p-6 text-center">
      {isBusy && <Spinner aria-hidden />}
      {STATUS_TEXTS[status]}
    </p>
  );
}

const ZOOM = { start: 1, step: 0.25, min: 0.5, max: 2 };

type PdfPagesProps = { fileName: string; pdf: Pdf };

function PdfPages({ fileName, pdf }: PdfPagesProps) {
  const [zoom, setZoom] = useState(ZOOM.start);
  const view = useRef<HTMLDivElement>(null);
  const ruler = useRef<HTMLDivElement>(null);
  const size = useElementSize(ruler);
  const width = size && getPdfPageWidth(size.width, zoom);
  const keepPlace = useHeldPlace(view, width);
  useEffect(() => view.current?.focus({ preventScroll: true }), []); // so that the keys scroll at once

  return (
    <div className="relative h-full">
      <div
        ref={view}
        role="region"
        aria-label={fileName}
        tabIndex={0}
        className="outline-ring h-full [scrollbar-gutter:stable_both-edges] overflow-auto overscroll-contain rounded-[inherit] -outline-offset-2 focus-visible:outline-2"
        onScroll={keepPlace}
      >
        <div ref={ruler} />
        {width !== null && (
          <div className="flex w-max min-w-full flex-col items-center gap-4 px-2 py-4 sm:px-4">
            {Array.from({ length: pdf.pageCount }, (_, index) => (
              <PdfPage key={`${fileName} ${index + 1}`} pdf={pdf} pageNumber={index + 1} width={width} />
            ))}
          </div>
        )}
      </div>
      <ZoomControl zoom={zoom} onZoom={setZoom} />
    </div>
  );
}

/** At 100 % a page fills the view between its paddings. */
export function getPdfPageWidth(viewWidth: number, zoom: number) {
  const measured = Math.round(viewWidth);
  const inset = measured < 640 ? 8 : 16;
  return Math.max(1, Math.round((measured - 2 * inset) * zoom));
}

function ZoomControl({ onZoom, zoom }: { zoom: number; onZoom: (zoom: number) => void }) {
  return (
    <div className="bg-popover shadow-lift absolute right-4 bottom-4 flex items-center gap-1 rounded-full border p-1">
      <Button
        type="button"
        variant="ghost"
        size="icon-sm"
        aria-label="Verkleinern"
        disabled={zoom <= ZOOM.min}
        onClick={() => onZoom(Math.max(ZOOM.min, zoom - ZOOM.step))}
      >
        <Minus aria-hidden />
      </Button>
      <output className="min-w-12 text-center text-sm tabular-nums">{Math.round(zoom * 100)} %</output>
      <Button
        type="button"
        variant="ghost"
        size="icon-sm"
        aria-label="Vergrößern"
        disabled={zoom >= ZOOM.max}
        onClick={() => onZoom(Math.min(ZOOM.max, zoom + ZOOM.step))}
      >
        <Plus aria-hidden />
      </Button>
    </div>
  );
}
