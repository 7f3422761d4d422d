import { getRouteApi, useRouter } from '@tanstack/react-router';
import { useCallback, useEffect } from 'react';

import { api, queryClient } from '@/lib/api';

const { id: REVIEW_ROUTE } = getRouteApi('/_authed/_onboarded/_free/flashcards/review/spaced-repetition');

/** Loads the cards that are due by now, and opens a session for them. */
function useOpenSession() {
  const router = useRouter();
  return useCallback(
    () => void router.invalidate({ filter: ({ routeId }) => routeId === REVIEW_ROUTE }),
    [router],
  );
}

export function useNewSessionWhen(isOutdated: boolean) {
  const openSession = useOpenSession();
  useEffect(() => {
    if (isOutdated) openSession();
  }, [isOutdated, openSession]);
}

/** For a page that has nothing more to learn. The sidebar and the menu lead to it again, maybe the next morning. */
export function useNewSessionOnNextVisit() {
  const { subscribe } = useRouter();
  const openSession = useOpenSession();
  useEffect(() => {
    const stop = subscribe('onBeforeLoad', ({ hrefChanged }) => {
      if (hrefChanged) return;
      stop(); // what follows is a load, too
      void queryClient.invalidateQueries({ queryKey: api.flashcards.sets.getDueCards.pathKey() });
      openSession();
    });
    return stop;
  }, [openSession, subscribe]);
}
