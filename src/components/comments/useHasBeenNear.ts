import { useEffect, useState } from 'react';

/**
 * Whether an element has come near the view yet: for what is costly and stands where not everybody gets to. Without a
 * margin it has been in view.
 */
export function useHasBeenNear(rootMargin = '50%') {
  const [element, ref] = useState<Element | null>(null);
  const [hasBeenNear, setHasBeenNear] = useState(false);

  useEffect(() => {
    if (!element || hasBeenNear) return;
    const observer = new IntersectionObserver(
      (entries) => entries.some(({ isIntersecting }) => isIntersecting) && setHasBeenNear(true),
      { rootMargin },
    );
    observer.observe(element);
    return () => observer.disconnect();
  }, [element, hasBeenNear, rootMargin]);

  return { ref, hasBeenNear };
}
