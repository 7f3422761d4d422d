import { QueryClientProvider } from '@tanstack/react-query';
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { cleanup, render } from '@testing-library/react';
import { SidebarProvider } from '@veltrana/design-system/sidebar';
import type { LernplanerData } from '@veltrana/shared/planner/records';
import { TODAY } from '@veltrana/shared/planner/samplePlan.testing';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { lernplanerQueryOptions } from '@/lib/planner/queries';
import { resetLernplanerUi } from '@/stores/lernplanerUi.store';

/** Planner screens on the day of the sample plan, with a backend that never answers: what shows is what shows at once. */
export function providePlanner() {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${TODAY}T12:00Z`) });
    vi.stubGlobal('fetch', () => new Promise(() => {}));
    resetLernplanerUi();
  });
  afterEach(() => {
    cleanup();
    queryClient.clear();
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  return (plan: LernplanerData, Screen: () => ReactNode) => {
    queryClient.setQueryData(lernplanerQueryOptions.queryKey, plan);
    const history = createMemoryHistory({ initialEntries: ['/lernplaner/plan'] });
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
  };
}
