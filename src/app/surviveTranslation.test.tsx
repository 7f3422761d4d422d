/*
 * Renders a heading, swaps its texts for `font` elements as a translating browser would, and
 * checks that React's later insertions, changes and removals still show on the page.
 */
import { act, render } from '@testing-library/react';
import { expect, test } from 'vitest';

import { surviveTranslation } from './surviveTranslation';

/** As browsers do it. */
async function translate(root: Element) {
  // Texts are collected before any is replaced: a walker whose current node has left the tree
  // finds no next one.
  const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const found: Text[] = [];
  while (texts.nextNode()) found.push(texts.currentNode as Text);
  for (const text of found) {
    const translation = document.createElement('font');
    translation.textContent = text.data.replace('Antworten', 'answers').replace('Neue', 'New');
    text.replaceWith(translation);
  }
  // Mutation observers report in microtasks, so after this timeout the replaced texts are known.
  await act(() => new Promise((resolve) => setTimeout(resolve)));
}

test('a translated page follows what happens on it', async () => {
  surviveTranslation();
  const heading = (count: number, isNew: boolean, isOwn = false) => (
    <h2>
      {isOwn && <b>Deine: </b>}
      {isNew && 'Neue '}
      {count} Antworten
    </h2>
  );
  const { container, rerender } = render(heading(2, true));
  await translate(container);
  expect(container.textContent).toBe('New 2 answers');

  // React inserts the `b` before a text that is no longer in the heading, and writes 3 into
  // another detached one.
  rerender(heading(3, true, true));
  await translate(container);
  expect(container.textContent).toBe('Deine: New 3 answers');

  rerender(heading(3, false));
  expect(container.textContent).toBe('3 answers');
});
