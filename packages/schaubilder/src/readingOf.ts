import { render } from '@testing-library/react';
import type { ReactNode } from 'react';

/** What a screen reader finds in a diagram, in its order. For tests. */
export function readingOf(diagram: ReactNode) {
  const { container, unmount } = render(diagram);
  for (const hidden of container.querySelectorAll('[aria-hidden]')) hidden.remove();
  container.normalize();
  const texts: string[] = [];
  const walker = document.createTreeWalker(container, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) texts.push(walker.currentNode.textContent?.trim() ?? '');
  unmount();
  return texts.filter(Boolean).join(' | ');
}
