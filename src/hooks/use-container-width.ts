import { letterScale } from '@veltrana/utils/letterScale';
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';

type Options = {
  /** Measures the closest ancestor that matches, the element itself included. */
  container?: string;
  /** Holds until something was measured. */
  initial?: boolean;
};

type Watch = { element: Element | null; threshold: number; stop?: () => void };

/**
 * Whether the element's content is at least so many px wide, at the usual size of letters: larger ones need as much more.
 * What a container rule can express belongs there.
 */
export function useContainerWidth(
  ref: RefObject<Element | null>,
  threshold: number,
  { container, initial = false }: Options = {},
) {
  const [isWide, setIsWide] = useState(initial);
  const watch = useRef<Watch>(null); // no state: it would render whole lists once more as soon as they are there

  // A reference does not tell when it gets another element, so every render looks.
  useLayoutEffect(() => {
    const element = (container ? ref.current?.closest(container) : ref.current) ?? null;
    if (watch.current?.element === element && watch.current.threshold === threshold) return;
    watch.current?.stop?.();
    const stop = element
      ? watchWidth(element, (width) => setIsWide(width >= threshold * letterScale()))
      : undefined;
    watch.current = { element, threshold, stop };
  });

  useLayoutEffect(
    () => () => {
      watch.current?.stop?.();
      watch.current = null;
    },
    [],
  );

  return isWide;
}

function watchWidth(element: Element, report: (width: number) => void) {
  report(contentWidth(element)); // the observer's first report comes only after the first paint
  const observer = new ResizeObserver((entries) => {
    for (const { contentRect } of entries) report(contentRect.width);
  });
  observer.observe(element);
  return () => observer.disconnect();
}

function contentWidth(element: Element) {
  const { borderLeftWidth, borderRightWidth, paddingLeft, paddingRight } = getComputedStyle(element);
  return [borderLeftWidth, borderRightWidth, paddingLeft, paddingRight].reduce(
    (width, inset) => width - (Number.parseFloat(inset) || 0),
    element.getBoundingClientRect().width,
  );
}
