/*
 * Renders the user menu on the app's shared query client, with a profile put into the cache by
 * hand and a fetch that always fails.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { AuthStateContext } from '@/hooks/useAuthState';
import type { UserDetails } from '@/lib/account/queries';
import { api, queryClient } from '@/lib/api';

import { RailUserMenu } from './RailUserMenu';

const queryKey = api.users.getUserDetails.queryKey();

function renderMenu(userDetails: object) {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  // Without retries the first rejected fetch settles the query as failed, so the test needn't wait
  // for further attempts.
  queryClient.setQueryDefaults(queryKey, { retry: false });
  queryClient.setQueryData(queryKey, userDetails as UserDetails);
  render(
    <AuthStateContext value={{ isAuthenticated: true }}>
      <QueryClientProvider client={queryClient}>
        <RailUserMenu withNotifications={false} />
      </QueryClientProvider>
    </AuthStateContext>,
  );
  return screen.getByRole('button', { name: 'Benutzermenü öffnen' });
}

test('the menu stays when the profile could not be read once more', async () => {
  const menu = renderMenu({ displayName: 'Lena Hoffmann', roles: [] });
  // The mounted menu keeps the query active, so invalidating it fetches again at once; the promise
  // resolves even though that fetch fails.
  await act(() => queryClient.invalidateQueries({ queryKey }));
  // Confirms the premise: the query has failed while its earlier data is still cached.
  expect(queryClient.getQueryState(queryKey)?.status).toBe('error');
  expect(menu.textContent).toBe('LH');
});

// It stands around every page.
test('the menu does with a profile that lacks nearly everything', () => {
  expect(renderMenu({}).isConnected).toBe(true);
});
