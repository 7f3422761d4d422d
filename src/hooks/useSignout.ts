import { useState } from 'react';

import { signOutByChoice } from '@/lib/auth/performSignOut';
import { logger } from '@/lib/logger';

/** Signs out, or leaves the support view. Buttons show that it runs, and pressing them again does nothing. */
export function useSignout() {
  const [isLoading, setIsLoading] = useState(false);

  async function handleSignOut() {
    if (isLoading) {
      logger.debug({ operation: 'auth.signOut' }, 'Sign out already in progress, duplicate call ignored');
      return;
    }
    setIsLoading(true);
    try {
      await signOutByChoice();
    } finally {
      setIsLoading(false);
    }
  }

  return { handleSignOut, isLoading };
}
