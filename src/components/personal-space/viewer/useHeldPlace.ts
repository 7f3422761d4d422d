import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Keeps what stands in the middle of the view there while the pages change their width, and so all heights. */
export function useHeldPlace(view: RefObject<HTMLElement | null>, pageWidth: number | null) {
  const place = useRef({ index: 0, down: 0, across: 0.5 });

  useLayoutEffect(() => {
    const { current: element } = view;
    const { across, down, index } = place.current;
    const page = element && pagesIn(element)[index];
    if (!page || (index === 0 && down === 0)) return;
    element.scrollTo({
      top: page.offsetTop + down * page.offsetHeight - element.clientHeight / 2,
      left: across * element.scrollWidth - element.clientWidth / 2,
    });
  }, [pageWidth, view]);

  return () => {
    const { current: element } = view;
    if (!element) return;
    const middle = element.scrollTop + element.clientHeight / 2;
    const pages = pagesIn(element);
    const index = Math.max(
      0,
      pages.findIndex(({ offsetHeight, offsetTop }) => offsetTop + offsetHeight > middle),
    );
    const page = pages[index];
    if (!page) return;
    place.current = {
      index,
      down: element.scrollTop === 0 ? 0 : (middle - page.offsetTop) / page.offsetHeight,
      across: (element.scrollLeft + element.clientWidth / 2) / element.scrollWidth,
    };
  };
}

const pagesIn = (view: HTMLElement) => [...view.querySelectorAll<HTMLElement>('[data-slot=pdf-page]')];
