import { Spinner } from '@veltrana/design-system/spinner';
import { memo, type RefObject, useEffect, useRef, useState } from 'react';

import type { Pdf } from '@/lib/personal-space/pdf';

type PdfPageProps = {
  pdf: Pdf;
  pageNumber: number;
  width: number;
};

/** Drawn while it is near the view. Elsewhere its place stays free, as hundreds of pictures fill the memory. */
export const PdfPage = memo(function PdfPage({ pageNumber, pdf, width }: PdfPageProps) {
  const place = useRef<HTMLDivElement>(null);
  const isNear = useIsNearView(place);
  const { hasFailed, picture, ratio } = usePagePicture({ isNear, pageNumber, pdf, width });

  return (
    <div
      ref={place}
      data-slot="pdf-page"
      className="bg-card shadow-card flex items-center justify-center overflow-hidden rounded-md text-sm"
      style={{ width, height: Math.round(width * ratio) }}
    >
      {picture ? (
        <div
          ref={(holder) => holder?.replaceChildren(picture)}
          role="img"
          aria-label={`Seite ${pageNumber}`}
          className="size-full *:size-full"
        />
      ) : (
        isNear && (
          <p className="text-muted-foreground flex items-center gap-2 p-4 text-center">
            {hasFailed ? (
              `Seite ${pageNumber} lässt sich nicht anzeigen.`
            ) : (
              <>
                <Spinner aria-hidden />
                Seite {pageNumber} wird geladen …
              </>
            )}
          </p>
        )
      )}
    </div>
  );
});

function useIsNearView(place: RefObject<HTMLElement | null>) {
  const [isNear, setIsNear] = useState(false);
  useEffect(() => {
    const element = place.current;
    if (!element) return;
    const observer = new IntersectionObserver((entries) => setIsNear(entries.at(-1)!.isIntersecting), {
      root: element.closest('[role=region]'),
      rootMargin: '50% 0px',
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [place]);
  return isNear;
}

const SETTLED_MS = 60; // pages that fly past, and widths on the way to another, are not worth a picture

type Request = { isNear: boolean; pageNumber: number; pdf: Pdf; width: number };

/** Of another width, the last picture stays until the next one is there. */
function usePagePicture({ isNear, pageNumber, pdf, width }: Request) {
  const [picture, setPicture] = useState<HTMLCanvasElement | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [ratio, setRatio] = useState(pdf.pageRatio); // until its own is known

  useEffect(() => {
    if (!isNear) return;
    const leaving = new AbortController();
    const timer = setTimeout(() => {
      pdf.drawPage(pageNumber, width, leaving.signal).then(
        (drawn) => {
          if (leaving.signal.aborted) return free(drawn);
          setPicture(drawn);
          setRatio(drawn.height / drawn.width);
        },
        () => !leaving.signal.aborted && setHasFailed(true),
      );
    }, SETTLED_MS);
    return () => {
      clearTimeout(timer);
      leaving.abort();
    };
  }, [isNear, pageNumber, pdf, width]);

  useEffect(() => (isNear ? () => setPicture(null) : undefined), [isNear]);
  useEffect(() => (picture ? () => free(picture) : undefined), [picture]);
  return { hasFailed, picture, ratio };
}

function free(picture: HTMLCanvasElement) {
  picture.width = 0;
}
