import { useLayoutEffect, useRef } from 'react';

/**
 * For the first element of a column that stands in the middle: a message that makes the column longer pushes down what
 * follows it, and never moves what stands above. Another `screen` finds its own place.
 */
export function useSteadyTop(screen: string) {
  const ref = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    const column = ref.current?.closest('[data-width]');
    const area = column?.parentElement;
    if (!column || !area) return undefined;

    function settle(target: HTMLElement, content: Element) {
      target.style.removeProperty('--space-above');
      const inset = Number.parseFloat(getComputedStyle(target).paddingTop);
      const space = content.getBoundingClientRect().top - target.getBoundingClientRect().top - inset;
      target.style.setProperty('--space-above', `${space}px`);
    }
    const handleResize = () => settle(area, column);
    handleResize();
    window.addEventListener('resize', handleResize);
    return () => window.removeEventListener('resize', handleResize);
  }, [screen]);

  return ref;
}
