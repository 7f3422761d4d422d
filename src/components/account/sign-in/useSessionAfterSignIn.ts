import { useEffect } from 'react';

import { webAuthClient } from '@/lib/auth/webAuthClient';

/**
 * The session of somebody who has just signed in here. Should the look at it fail, nothing would lead them on: then the
 * page starts anew and looks again.
 */
export function useSessionAfterSignIn(isSignedIn: boolean) {
  const { data: session, error } = webAuthClient.useSession();
  const isLost = isSignedIn && !session && error !== null;
  useEffect(() => {
    if (isLost) window.location.reload();
  }, [isLost]);
  return isSignedIn ? session : null;
}
