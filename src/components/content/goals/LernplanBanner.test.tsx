/*
 * Renders the banner below a heading on a page with a real router in memory, and checks when it
 * appears, where its link leads and when the plan is requested. Tests that need a plan put it into
 * the query cache beforehand; the others see a network that fails. The heading stands for the
 * content, which has to stay visible whatever happens to the plan.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { act, render, screen } from '@testing-library/react';
import { planOf, taskOf, toDoOf } from '@veltrana/shared/planner/samplePlan.testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { z } from 'zod';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { lernplanerQueryOptions } from '@/lib/planner/queries';
import { LERNPLAN_SEARCH_SCHEMA } from '@/lib/planner/search';

import { LernplanBanner } from './LernplanBanner';

/**
 * Replaces the global fetch, so that requests can be both refused and counted.
 */
const fetchPlan = vi.fn<typeof fetch>();

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Every request fails unless a test says otherwise, so a plan can come from the cache only.
  fetchPlan.mockReset().mockRejectedValue(new TypeError('Failed to fetch'));
  vi.stubGlobal('fetch', fetchPlan);
  // The client is shared by the whole module; without this, a plan from one test would still be
  // known in the next.
  queryClient.clear();
  // Without retries the first failure is final, and each attempt to load the plan makes one call
  // to count.
  queryClient.setDefaultOptions({ queries: { ...queryClient.getDefaultOptions().queries, retry: false } });
});
afterEach(() => vi.unstubAllGlobals());

async function openContent(search: string) {
  // The root route validates the search with the planner's own schema, so the banner receives the
  // parameters as that schema leaves them.
  const rootRoute = createRootRoute({
    validateSearch: z.object(LERNPLAN_SEARCH_SCHEMA),
    component: () => (
      <>
        <h1>Inhalt</h1>
        <LernplanBanner />
      </>
    ),
  });
  const history = createMemoryHistory({ initialEntries: [`/${search}`] });
  const router = createRouter({ routeTree: rootRoute, history, defaultNotFoundComponent: () => null });
  render(<RouterProvider router={router as never} />, { wrapper: ApiProvider });
  // The router loads its first match asynchronously; before that there is nothing to look for.
  await screen.findByRole('heading', { name: 'Inhalt' });
  return history;
}

/**
 * Gives null when the banner is absent, whereas the helper for the link throws.
 */
const banner = () => screen.queryByText('Aus deinem Lernplan');
const wayBack = () => screen.getByRole('link', { name: 'Zurück zum Lernplaner' }).getAttribute('href');

test('whoever comes from the plan finds the way back, as long as the task is open', async () => {
  const { queryKey } = lernplanerQueryOptions;
  queryClient.setQueryData(queryKey, planOf([taskOf('a')]));
  await openContent('?lernplan=a&lernplanVon=%2Flernplaner%2Fplan');
  expect(wayBack()).toBe('/lernplaner/plan');
  screen.getByText('Zivilrecht');

  // Completing the task in the cache has to remove the banner without any navigation. The void
  // keeps act from receiving the returned plan.
  act(() => void queryClient.setQueryData(queryKey, planOf([taskOf('a', { status: 'erledigt' })])));
  await vi.waitFor(() => expect(banner()).toBeNull());
});

test('a to-do has no goal to show, and a way out of the planner leads to its first page', async () => {
  queryClient.setQueryData(lernplanerQueryOptions.queryKey, planOf([toDoOf('a')]));
  await openContent('?lernplan=a&lernplanVon=%2Fforum');
  // The banner falls back to the planner's root only when no return path is given, so it is the
  // search schema that has to drop a path outside the planner.
  expect(wayBack()).toBe('/lernplaner');
  expect(screen.queryByText('Zivilrecht')).toBeNull();
});

test('a content that was found elsewhere asks for no plan', async () => {
  await openContent('');
  expect(banner()).toBeNull();
  // Without a task in the address the part that queries is never mounted.
  expect(fetchPlan).not.toHaveBeenCalled();
});

test('a plan that fails to load leaves the content alone, and is asked for again with another task', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const history = await openContent('?lernplan=a');
  const hasFailed = () => queryClient.getQueryState(lernplanerQueryOptions.queryKey)?.status === 'error';
  // The failure has to be settled before the next navigation, or the second task would join the
  // request still running.
  await act(() => vi.waitFor(() => expect(hasFailed()).toBe(true)));
  screen.getByRole('heading', { name: 'Inhalt' });

  act(() => history.push('/?lernplan=b'));
  // One call for each task: the new id remounts the banner by its key, and a query that failed
  // without data is fetched again on mount.
  await vi.waitFor(() => expect(fetchPlan).toHaveBeenCalledTimes(2));
  screen.getByRole('heading', { name: 'Inhalt' });
});
