/*
 * Hands the given sign-in flag down through context, memoised so that a new render of the provider
 * with the same flag gives consumers no new value.
 */
import { type ReactNode, useMemo } from 'react';

import { AuthStateContext } from '@/hooks/useAuthState';

type AuthStateProviderProps = { children: ReactNode; isAuthenticated: boolean };

export function AuthStateProvider({ children, isAuthenticated }: AuthStateProviderProps) {
  const authState = useMemo(() => ({ isAuthenticated }), [isAuthenticated]);
  return <AuthStateContext value={authState}>{children}</AuthStateContext>;
}
