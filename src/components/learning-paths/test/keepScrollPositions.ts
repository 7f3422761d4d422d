/** Remembers how far everything around an element is scrolled; the answer brings it back there. */
export function keepScrollPositions(element: Element | null) {
  const positions = new Map<Element, number>();
  for (let ancestor = element?.parentElement; ancestor; ancestor = ancestor.parentElement)
    if (ancestor.scrollTop > 0) positions.set(ancestor, ancestor.scrollTop);
  const { scrollX, scrollY } = window;

  return () => {
    positions.forEach((top, ancestor) => (ancestor.scrollTop = top));
    window.scrollTo({ left: scrollX, top: scrollY, behavior: 'instant' });
  };
}
