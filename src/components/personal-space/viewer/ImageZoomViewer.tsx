import { Spinner } from '@veltrana/design-system/spinner';
import { type MouseEvent, type PointerEvent, useRef, useState } from 'react';

import { FileNotLoaded } from './FileNotLoaded';

const ZOOM_FACTOR = 2.5;
const TRANSITION = 'transform 0.2s ease';
const CENTRE = '50% 50%';

/** A click enlarges the picture around the pointer, which then moves it. */
export function ImageZoomViewer({ alt, url }: { alt: string; url: string }) {
  const [isZoomed, setIsZoomed] = useState(false);
  const [origin, setOrigin] = useState(CENTRE);
  const [isFollowing, setIsFollowing] = useState(false);
  const [state, setState] = useState<'failed' | 'loading' | 'shown'>('loading');
  const press = useRef({ isTouch: false, hasMoved: false });

  function startPress({ pointerType }: PointerEvent) {
    press.current = { isTouch: pointerType === 'touch', hasMoved: false };
  }

  function toggleZoom(event: MouseEvent<HTMLButtonElement>) {
    const isKey = event.detail === 0;
    if (!isKey && (press.current.isTouch || press.current.hasMoved)) return;
    setIsFollowing(false);
    setIsZoomed(!isZoomed);
    if (!isZoomed) setOrigin(isKey ? CENTRE : pointerIn(event));
  }

  function follow(event: MouseEvent<HTMLButtonElement>) {
    if (!isZoomed || press.current.isTouch) return;
    press.current.hasMoved = true;
    setIsFollowing(true);
    setOrigin(pointerIn(event));
  }

  if (state === 'failed') return <FileNotLoaded />;
  return (
    <button
      type="button"
      aria-pressed={isZoomed}
      className={`outline-ring relative block size-full overflow-hidden rounded-[inherit] -outline-offset-2 focus-visible:outline-2 ${isZoomed ? 'cursor-zoom-out' : 'cursor-zoom-in'}`}
      onPointerDown={startPress}
      onMouseMove={follow}
      onClick={toggleZoom}
    >
      {state === 'loading' && <Spinner aria-hidden className="absolute inset-0 m-auto size-6" />}
      <img
        src={url}
        alt={alt}
        decoding="async"
        draggable={false}
        className="size-full object-contain select-none"
        style={{
          transform: `scale(${isZoomed ? ZOOM_FACTOR : 1})`,
          transformOrigin: origin,
          transition: isFollowing ? 'none' : TRANSITION,
        }}
        onLoad={() => setState('shown')}
        onError={() => setState('failed')}
        onTransitionEnd={() => !isZoomed && setOrigin(CENTRE)}
      />
    </button>
  );
}

function pointerIn({ clientX, clientY, currentTarget }: MouseEvent) {
  const { height, left, top, width } = currentTarget.getBoundingClientRect();
  if (width === 0 || height === 0) return CENTRE;
  return `${(100 * (clientX - left)) / width}% ${(100 * (clientY - top)) / height}%`;
}
