/*
 * Sends a description of the page at a fixed interval while the page is visible and the person
 * isn't away. Each due tick describes the page at that moment, and `usePingUserActivity` adds the
 * client and, if known, its release before sending.
 */
import { useEffect, useEffectEvent } from 'react';

import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { getClientRelease, getCurrentAppClient } from '@/lib/currentAppClient';
import { environment } from '@/lib/environment';
import { watchPresence } from '@/utils/watchPresence';

const PING_INTERVAL_MS = environment.NEXT_PUBLIC_WEBAPP_USER_ACTIVITY_PING_INTERVAL_SECONDS * 1000;
const AWAY_AFTER_MS = 60_000;

/** Lets the platform count the time that somebody really spends here. */
export function ActivityPing() {
  const { mutate } = usePingUserActivity();
  // `mutate` is a new function at every render. As a dependency of the effect it would restart the
  // interval each time, and frequent renders could keep a ping from ever falling due.
  const ping = useEffectEvent(() => mutate(describePage()));

  useEffect(() => {
    const presence = watchPresence(AWAY_AFTER_MS);
    const pinging = setInterval(() => {
      if (document.visibilityState === 'visible' && !presence.isAway()) ping();
    }, PING_INTERVAL_MS);
    return () => {
      clearInterval(pinging);
      presence.stop();
    };
  }, []);

  return null;
}

type PageDescription = ReturnType<typeof describePage>;

const usePing = createMutation(api.userActivity.ping, { toast: { mode: 'silent' }, invalidateQueries: [] });

export function usePingUserActivity() {
  const { mutate } = usePing();
  return {
    mutate: (page: PageDescription) => {
      const clientVersion = getClientRelease();
      mutate({ ...page, client: getCurrentAppClient(), ...(clientVersion && { clientVersion }) });
    },
  };
}

/**
 * An empty query string is left out: `/forum` yields no `search` key at all, `/search?a=1` yields
 * `?a=1`.
 */
function describePage() {
  const { devicePixelRatio, innerHeight, innerWidth, location } = window;
  return {
    href: location.href,
    path: location.pathname,
    ...(location.search && { search: location.search }),
    screenInfo: { devicePixelRatio, height: innerHeight, width: innerWidth },
    timeZoneOffset: new Date().getTimezoneOffset(),
  };
}
