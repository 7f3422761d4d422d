import { createContext, useContext } from 'react';

export type AuthState = { isAuthenticated: boolean };

export const AuthStateContext = createContext<AuthState | null>(null);

/** Whether anybody is signed in, for screens that visitors see too. */
export function useAuthState(): AuthState {
  const authState = useContext(AuthStateContext);
  if (!authState) throw new Error('Context has not been Provided!');
  return authState;
}
