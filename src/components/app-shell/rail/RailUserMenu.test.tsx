import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { AuthStateContext } from '@/hooks/useAuthState';
import type { UserDetails } from '@/lib/account/queries';
import { api, queryClient } from '@/lib/api';

import { RailUserMenu } from './RailUserMenu';

test('the menu stays when the profile could not be read once more', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  const queryKey = api.users.getUserDetails.queryKey();
  queryClient.setQueryDefaults(queryKey, { retry: false });
  queryClient.setQueryData(queryKey, { displayName: 'Lena Hoffmann', roles: [] } as unknown as UserDetails);
  render(
    <AuthStateContext value={{ isAuthenticated: true }}>
      <QueryClientProvider client={queryClient}>
        <RailUserMenu withNotifications={false} />
      </QueryClientProvider>
    </AuthStateContext>,
  );

  await act(() => queryClient.invalidateQueries({ queryKey }));
  expect(queryClient.getQueryState(queryKey)?.status).toBe('error');
  expect(screen.getByRole('button', { name: 'Benutzermenü öffnen' }).textContent).toBe('LH');
});
