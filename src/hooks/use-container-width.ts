import { type RefObject, useLayoutEffect, useState } from 'react';

type Options = {
  /** Measures the closest ancestor that matches, the element itself included. */
  container?: string;
  /** Holds until something was measured. */
  initial?: boolean;
};

/** Whether the element's content is at least so wide. What a container rule can express belongs there. */
export function useContainerWidth(
  ref: RefObject<Element | null>,
  threshold: number,
  { container, initial = false }: Options = {},
) {
  const [element, setElement] = useState<Element | null>(null);
  const [isWide, setIsWide] = useState(initial);

  // A reference does not tell when it gets another element, so every render looks. Finding the same one ends it.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  useLayoutEffect(() => {
    setElement((container ? ref.current?.closest(container) : ref.current) ?? null);
  });

  useLayoutEffect(() => {
    if (!element) return;
    const compare = (width: number) => setIsWide(width >= threshold);

    compare(contentWidth(element)); // the observer's first report comes only after the first paint
    const observer = new ResizeObserver((entries) => {
      for (const { contentRect } of entries) compare(contentRect.width);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [element, threshold]);

  return isWide;
}

function contentWidth(element: Element) {
  const { borderLeftWidth, borderRightWidth, paddingLeft, paddingRight } = getComputedStyle(element);
  return [borderLeftWidth, borderRightWidth, paddingLeft, paddingRight].reduce(
    (width, inset) => width - (Number.parseFloat(inset) || 0),
    element.getBoundingClientRect().width,
  );
}
