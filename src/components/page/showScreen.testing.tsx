import { QueryClientProvider } from '@tanstack/react-query';
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { render } from '@testing-library/react';
import { SidebarProvider } from '@veltrana/design-system/sidebar';
import type { ReactNode } from 'react';

import { queryClient } from '@/lib/api';

/** Shows a screen with what the app puts around each of them. The history it answers leads elsewhere. */
export function showScreen(Screen: () => ReactNode, address = '/') {
  const history = createMemoryHistory({ initialEntries: [address] });
  const routeTree = createRootRoute({ component: Screen });
  const router = createRouter({ routeTree, history, defaultNotFoundComponent: () => null });
  render(
    <QueryClientProvider client={queryClient}>
      <SidebarProvider>
        <RouterProvider router={router as never} />
      </SidebarProvider>
    </QueryClientProvider>,
  );
  return history;
}
