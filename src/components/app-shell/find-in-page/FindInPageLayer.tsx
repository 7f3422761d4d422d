import { useRouterState } from '@tanstack/react-router';

import { useFindInPageStore } from '@/stores/findInPage.store';

import { FindInPageController } from './FindInPageController';

/** The search bar, while it is open on the page that is on screen. */
export function FindInPageLayer() {
  // Nothing to search on the way to a page: the old one is about to go.
  const path = useRouterState({
    select: ({ location, resolvedLocation }) =>
      location.pathname === resolvedLocation?.pathname ? location.pathname : undefined,
  });
  const openedOnPath = useFindInPageStore((state) => state.openedOnPath);
  return path !== undefined && openedOnPath === path ? <FindInPageController key={path} path={path} /> : null;
}
