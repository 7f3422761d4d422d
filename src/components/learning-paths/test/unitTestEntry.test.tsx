/*
 * Checks that isOnPage follows where the router is heading and not what is on screen. A route
 * whose loader never settles keeps the old page mounted during the navigation, so both can be
 * observed at once.
 */
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  RouterProvider,
} from '@tanstack/react-router';
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { useUnitTestEntry } from './unitTestEntry';

test('a test that closes on the way to another page knows that its own is left', async () => {
  let entry: ReturnType<typeof useUnitTestEntry> | undefined;
  const root = createRootRoute();
  const path = createRoute({
    getParentRoute: () => root,
    path: '/learning-paths/$learningPathId',
    component: function Path() {
      // Handing the hook's result to the outer variable lets the test call it after rendering.
      entry = useUnitTestEntry('bgb-at');
      return 'BGB AT';
    },
  });
  const slow = createRoute({
    getParentRoute: () => root,
    path: '/dashboard',
    loader: () => new Promise<void>(() => {}),
  });
  const router = createRouter({
    routeTree: root.addChildren([path, slow]),
    history: createMemoryHistory({ initialEntries: ['/learning-paths/bgb-at?lernplan=1#lektion'] }),
  });
  render(<RouterProvider router={router as never} />);
  await screen.findByText('BGB AT');
  expect(entry?.isOnPage()).toBe(true);

  void router.navigate({ to: '/dashboard' });
  // The navigation is not awaited, as it would never finish, so the answer is polled.
  await expect.poll(() => entry?.isOnPage()).toBe(false);
  expect(screen.queryByText('BGB AT')).not.toBeNull(); // it stays until the next one has loaded
});
