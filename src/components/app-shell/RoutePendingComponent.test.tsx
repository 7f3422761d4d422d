import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { cleanup, render, screen } from '@testing-library/react';
import { SidebarProvider } from '@veltrana/design-system/sidebar';
import type { ReactNode } from 'react';
import { afterEach, expect, test } from 'vitest';

import { RoutePendingComponent } from './RoutePendingComponent';
import { LevelTwoSidebarProvider, LevelTwoSidebarSlot } from './sidebar/LevelTwoSidebarSlot';

type Frame = (props: { children: ReactNode }) => ReactNode;

afterEach(() => localStorage.clear());

const AppFrame: Frame = ({ children }) => (
  <LevelTwoSidebarProvider>
    <SidebarProvider>
      <LevelTwoSidebarSlot />
      {children}
    </SidebarProvider>
  </LevelTwoSidebarProvider>
);

async function showPending(path: string, Frame: Frame = AppFrame) {
  const rootRoute = createRootRoute({
    component: () => (
      <Frame>
        <RoutePendingComponent />
      </Frame>
    ),
  });
  const history = createMemoryHistory({ initialEntries: [path] });
  const router = createRouter({ routeTree: rootRoute, history, defaultNotFoundComponent: () => null });
  await router.load();
  const { container } = render(<RouterProvider router={router as never} />);
  return Array.from(container.querySelectorAll('[data-slot$=-skeleton], [data-slot$=-skeleton-sidebar]')).map(
    (element) => element.getAttribute('data-slot'),
  );
}

const NoFrame: Frame = ({ children }) => children;

test.each([
  ['/library/cases/7', ['app-shell-skeleton', 'app-shell-skeleton-sidebar', 'page-skeleton']],
  ['/dashboard', ['app-shell-skeleton', 'page-skeleton']],
  ['/register', ['brand-split-page-skeleton']],
  ['/admin/crm', ['standalone-page-skeleton']],
  ['/demo/einfuehrungsfall', []],
])('%s gets the skeleton of its frame', async (path, expected) => {
  expect(await showPending(path, NoFrame)).toEqual(expected);
});

test('a closed sidebar stays closed, and an open one keeps its width', async () => {
  localStorage.setItem('app-sidebar-open', 'false');
  expect(await showPending('/forum', NoFrame)).not.toContain('app-shell-skeleton-sidebar');
  cleanup();

  localStorage.clear();
  localStorage.setItem('app-sidebar-open-width', '320');
  await showPending('/forum', NoFrame);
  expect(screen.getByLabelText('Veltrana wird geladen').style.getPropertyValue('--sidebar-width')).toBe(
    '320px',
  );
});

test('inside the signed-in frame only the page is drawn, with its sidebar where it brings one', async () => {
  expect(await showPending('/library')).toEqual(['app-shell-skeleton-sidebar', 'page-skeleton']);
  cleanup();
  expect(await showPending('/dashboard')).toEqual(['page-skeleton']);
});
