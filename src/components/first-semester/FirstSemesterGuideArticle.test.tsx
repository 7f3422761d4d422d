/*
 * Checks the outline against the rendered article, so a heading that is added, moved or renamed by
 * id shows up here. The article is rendered within a router, and its headings are read from the
 * DOM.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { FirstSemesterGuideArticle } from './FirstSemesterGuideArticle';
import { buildGuideOutline } from './page/outline';
import { findHeadings } from './page/useGuideOutline';

test('the outline holds every heading of the article once, in its order', async () => {
  const router = createRouter({
    routeTree: createRootRoute({ component: FirstSemesterGuideArticle }),
    history: createMemoryHistory(),
  });
  const { container } = render(<RouterProvider router={router as never} />);
  // The router renders its route asynchronously, so the container has no headings at first.
  await vi.waitFor(() => expect(container.querySelector('h2')).not.toBeNull());

  const outline = buildGuideOutline(findHeadings(container));
  // Each row is a main heading's id followed by those of its subheadings: `bild` holds `noten` and
  // `faecher`.
  expect(outline.map(({ id, children }) => [id, ...children.map((child) => child.id)])).toEqual([
    ['einstieg'],
    ['bild', 'noten', 'faecher'],
    ['veltrana'],
    ['station-1'],
    ['station-2', 'wie-die-uni-funktioniert', 'faecher-im-ersten-semester'],
    ['station-3', 'was-nicht-funktioniert', 'methode-vor-masse', 'arbeitsort'],
    ['station-4'],
    ['station-5'],
    ['ausblick'],
    ['faq'],
    ['mitnehmen'],
  ]);
  expect(outline[1]?.label).toBe('Das große Bild: dein Studium auf einen Blick');
});

test('a heading without an id of its own is named', () => {
  // An id used twice is refused like a missing one.
  const twice = { id: 'noten', label: 'Noten', level: 2 } as const;
  expect(() => buildGuideOutline([twice, twice])).toThrow(
    'Die Guide-Überschrift „Noten“ braucht eine eindeutige ID.',
  );
});
