import { signOutByChoice } from '@/lib/auth/performSignOut';
import { logger } from '@/lib/logger';

import { usePending } from './usePending';

/** Signs out, or leaves the support view. Buttons show that it runs, and pressing them again does nothing. */
export function useSignout() {
  const [isLoading, run] = usePending();

  async function handleSignOut() {
    if (isLoading) {
      logger.debug({ operation: 'auth.signOut' }, 'Sign out already in progress, duplicate call ignored');
      return;
    }
    await run(signOutByChoice);
  }

  return { handleSignOut, isLoading };
}
