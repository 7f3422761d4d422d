/*
 * Takes a router with one ordinary page and one whose script never arrives through three stages:
 * at rest, waiting, and gone elsewhere. The offer to reload may show only in the second.
 */
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  lazyRouteComponent,
} from '@tanstack/react-router';
import { toast as shown } from 'sonner';
import { afterEach, expect, test, vi } from 'vitest';

import { openToasts } from '@/lib/errorHandling/toasts';

import { watchWaiting } from './watchWaiting';

afterEach(() => void vi.useRealTimers());

test('whoever waits for the scripts of a page is offered to load it again, until they go elsewhere', async () => {
  vi.useFakeTimers();
  openToasts(shown);
  const root = createRootRoute();
  const home = createRoute({ getParentRoute: () => root, path: '/' });
  // Its import never settles, so a navigation to this route starts but cannot resolve.
  const silent = createRoute({
    getParentRoute: () => root,
    path: '/forum',
    component: lazyRouteComponent(() => new Promise<never>(() => {})),
  });
  const router = createRouter({
    routeTree: root.addChildren([home, silent]),
    history: createMemoryHistory(),
  });
  watchWaiting(router);
  await router.load();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(shown.getToasts()).toEqual([]);

  // Not awaited, as the test would hang with the page; the faked clock is moved on instead.
  void router.navigate({ to: '/forum' });
  await vi.advanceTimersByTimeAsync(20_000);
  expect(shown.getToasts()).toMatchObject([{ action: { label: 'Seite neu laden' } }]);

  // The new path begins another load, which has to withdraw the offer that is already showing.
  void router.navigate({ to: '/' });
  await vi.advanceTimersByTimeAsync(20_000);
  expect(shown.getToasts()).toEqual([]);
});
