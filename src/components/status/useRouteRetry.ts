import { useQueryErrorResetBoundary } from '@tanstack/react-query';
import { type ErrorComponentProps, useRouter, useRouterState } from '@tanstack/react-router';
import { TRPCClientError } from '@trpc/client';
import { apiErrorFactsOf } from '@veltrana/client-logger';
import { useEffect, useEffectEvent } from 'react';

import { useWindowEvent } from '@/hooks/useWindowEvent';
import { isPassing } from '@/lib/api/queryClient';
import { isOutageOver } from '@/lib/api/retryFailedQueries';

const NEXT_LOOK_MS = 10_000;

/** Gives the error screen of a route its way out: the route loads again. After an outage it does so by itself. */
export function useRouteRetry({ error, reset }: Pick<ErrorComponentProps, 'error' | 'reset'>) {
  const router = useRouter();
  const isRetrying = useRouterState({ select: ({ isLoading }) => isLoading });
  const queryErrors = useQueryErrorResetBoundary();

  // Failed queries are fetched again when their screens mount.
  useEffect(() => queryErrors.reset(), [queryErrors]);

  function retry() {
    reset();
    void router.invalidate();
  }

  const lookAgain = useEffectEvent(async () => {
    if (!document.hidden && (await isOutageOver())) retry();
  });
  // The guard that waits no longer for an answer fails in the backend's form.
  const isAboutBackend = error instanceof TRPCClientError || apiErrorFactsOf(error) !== undefined;
  const isOutage = isAboutBackend && isPassing(error as Error);
  useEffect(() => {
    if (!isOutage) return undefined;
    const timer = setInterval(() => void lookAgain(), NEXT_LOOK_MS);
    return () => clearInterval(timer);
  }, [isOutage]);

  // Without a connection parts of the page itself may be missing, too, which no look at the backend tells.
  useWindowEvent('online', retry);

  return { isRetrying, onRetry: retry };
}
