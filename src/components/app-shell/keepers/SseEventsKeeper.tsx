/*
 * Wires the platform's event stream to the query cache for one user. `shareStream` gets the
 * handlers for events and for catching up, and a `follow` function that opens the actual
 * connection with the listeners it is given. Timers, network state and the reachability check are
 * passed into that connection from here. A change of user ends the effect and starts it again
 * under another name.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';

import { apiClient } from '@/lib/api';
import { dispatchUnauthorizedResponse } from '@/lib/api/apiFailure';
import { eventSourceObserver } from '@/lib/api/eventSourceObserver';
import { followOtherWindows } from '@/lib/api/otherWindows';
import {
  applySseEvent,
  catchUpOnEvents,
  catchUpOnSlowStart,
  type SseEvent,
} from '@/lib/events/applySseEvent';
import { createKeepAliveProbe } from '@/lib/events/keepAliveProbe';
import { shareStream } from '@/lib/events/shareStream';
import { createSseConnection, SSE_PROCEDURE } from '@/lib/events/sseConnection';
import { logger, reportError } from '@/lib/logger';
import { supportViewBackendUrl } from '@/lib/support-view/support-view';

const KEEP_ALIVE_PATH = '/api/trpc/internalUseOnly_utils.keepAlive';
const KEEP_ALIVE_TIMEOUT_MS = 10_000;

/** Has the page follow what happens on the platform, for as long as this person is signed in. */
export function SseEventsKeeper({ userId }: { userId: string }) {
  const queryClient = useQueryClient();
  useEffect(followOtherWindows, []);

  useEffect(() => {
    const setTimer = (callback: () => void, delayMs: number) => window.setTimeout(callback, delayMs);
    const clearTimer = (timer: number) => window.clearTimeout(timer);

    // What this returns becomes the effect's cleanup, so the old stream is let go before one for
    // another user begins.
    return shareStream({
      name: `veltrana:events:${userId}`,
      onBegun: () => catchUpOnSlowStart(queryClient),
      onData: (event: SseEvent) => applySseEvent(queryClient, event),
      onRestored: () => catchUpOnEvents(queryClient),
      follow: (listeners) =>
        createSseConnection({
          ...listeners,
          checkReachable: createKeepAliveProbe({
            // Wrapped, because the browser's `fetch` throws when it is called as a method of some
            // other object.
            fetch: (url, init) => fetch(url, init),
            setTimer,
            clearTimer,
            timeoutMs: KEEP_ALIVE_TIMEOUT_MS,
            url: supportViewBackendUrl(KEEP_ALIVE_PATH),
          }),
          // A function and not a value: the connection outlasts changes of network and visibility
          // and has to read them afresh.
          environment: () => ({ online: navigator.onLine, visible: document.visibilityState === 'visible' }),
          logger,
          now: Date.now,
          onUnauthorized: () => dispatchUnauthorizedResponse('subscription', SSE_PROCEDURE),
          probe: eventSourceObserver,
          reportError,
          setTimer,
          clearTimer,
          setInterval: (callback, periodMs) => window.setInterval(callback, periodMs),
          clearInterval: (interval) => window.clearInterval(interval),
          subscribe: (callbacks) => apiClient.sse.onEvent.subscribe(undefined, callbacks),
        }),
    });
  }, [queryClient, userId]);

  return null;
}
