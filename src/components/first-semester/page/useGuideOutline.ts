import { type RefObject, useEffect, useState } from 'react';

import { buildGuideOutline, type GuideHeading, type GuideOutlineItem } from './outline';

type CollectedOutline = { items: GuideOutlineItem[]; error?: unknown };

/** The outline of the headings inside an element that is there already, kept current. */
export function useGuideOutline(articleRef: RefObject<HTMLElement | null>) {
  const [{ items, error }, setOutline] = useState<CollectedOutline>({ items: [] });

  useEffect(() => {
    const article = articleRef.current;
    if (!article) return;
    let lastHeadings = '';

    function collect(element: Element) {
      const headings = findHeadings(element);
      const serialised = JSON.stringify(headings);
      if (serialised === lastHeadings) return;
      lastHeadings = serialised;
      setOutline(tryToBuild(headings));
    }

    collect(article);
    const observer = new MutationObserver(() => collect(article));
    observer.observe(article, {
      subtree: true,
      childList: true,
      characterData: true,
      attributeFilter: ['id'],
    });
    return () => observer.disconnect();
  }, [articleRef]);

  // Thrown while rendering, it reaches the route's error screen.
  if (error) throw error;
  return items;
}

function tryToBuild(headings: GuideHeading[]): CollectedOutline {
  try {
    return { items: buildGuideOutline(headings) };
  } catch (error) {
    return { items: [], error };
  }
}

export function findHeadings(article: Element): GuideHeading[] {
  return Array.from(article.querySelectorAll('h2, h3'), (heading) => ({
    id: heading.id,
    label: heading.textContent.replace(/\s+/g, ' ').trim(),
    level: heading.tagName === 'H2' ? 2 : 3,
  }));
}
