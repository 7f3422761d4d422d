import { createContext } from 'react';

import { useContextAndErrorIfNull } from './useContextAndErrorIfNull';

export type AuthState = { isAuthenticated: boolean };

export const AuthStateContext = createContext<AuthState | null>(null);

/** Whether anybody is signed in, for screens that visitors see too. */
export function useAuthState() {
  return useContextAndErrorIfNull(AuthStateContext);
}
