import { useQueryErrorResetBoundary } from '@tanstack/react-query';
import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

/** Gives the error screen of a route its way out: the route loads again. */
export function useRouteRetry(resetRoute: () => void) {
  const router = useRouter();
  const queryErrors = useQueryErrorResetBoundary();

  // Failed queries are fetched again when their screens mount.
  useEffect(() => queryErrors.reset(), [queryErrors]);

  return () => {
    resetRoute();
    void router.invalidate();
  };
}
