import { type RefObject, useLayoutEffect, useState } from 'react';

export type ElementSize = { width: number; height: number };

/** The size of an element with padding and border, in whole px before any transform; null until it was measured. */
export function useElementSize(ref: RefObject<HTMLElement | null>) {
  const [size, setSize] = useState<ElementSize | null>(null);

  useLayoutEffect(() => {
    const element = ref.current;
    if (!element) return;

    const measure = (width: number, height: number) =>
      setSize((last) => (last?.width === width && last.height === height ? last : { width, height }));

    // The observer's first report comes only after the first paint.
    measure(element.offsetWidth, element.offsetHeight);
    const observer = new ResizeObserver((entries) => {
      const box = entries.at(-1)?.borderBoxSize[0];
      if (box) measure(Math.round(box.inlineSize), Math.round(box.blockSize));
    });
    observer.observe(element, { box: 'border-box' });
    return () => observer.disconnect();
  }, [ref]);

  return size;
}
