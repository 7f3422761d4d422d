import type { Query, QueryClient, QueryKey } from '@tanstack/react-query';
import type { SseEventKind } from '@veltrana/shared/live-events';

import { api } from '@/lib/api';
import { isWriting } from '@/lib/api/sendWrite';
import { logger } from '@/lib/logger';

/** One message of the live event stream. A newer backend may send some that this page can't read. */
export type SseEvent = { data?: { eventId?: string } | null } | null;

/** What each event outdates, every cached call of it. */
const OUTDATED_QUERIES: Record<SseEventKind, readonly QueryKey[]> = {
  'new-badge': [api.badges.getBadges.pathKey()],
  'new-notification': [api.notifications.pathKey(), api.forum.getOverview.pathKey()],
  'new-streak': [api.streak.getWeeklyStreak.pathKey()],
  'onboarding-tasks-progress': [api.users.getFirstStepsState.pathKey()],
};

/** Has the screens show what has just happened on the platform. */
export function applySseEvent(queryClient: QueryClient, event: SseEvent) {
  const eventId = event?.data?.eventId ?? 'unreadable';
  logger.debug({ feature: eventId }, 'SSE event received');
  // This page's own doing comes back as news.
  if (eventId === 'new-notification' && isWriting('notifications')) return;
  if (isKnown(eventId)) invalidate(queryClient, OUTDATED_QUERIES[eventId]);
  else logger.warn('Unhandled SSE event');
}

const QUICK_START_MS = 2000;

/**
 * What was read long before the page heard of its first event may lack some. On a good line that is half a second, and
 * nothing is asked for twice.
 */
export function catchUpOnSlowStart(queryClient: QueryClient) {
  const isOld = ({ state: { data, dataUpdatedAt } }: Query) =>
    data !== undefined && dataUpdatedAt < Date.now() - QUICK_START_MS;
  invalidate(queryClient, Object.values(OUTDATED_QUERIES).flat(), isOld);
}

/** After a break any event may have been missed, and a screen may show that its request failed meanwhile. */
export function catchUpOnEvents(queryClient: QueryClient) {
  invalidate(queryClient, Object.values(OUTDATED_QUERIES).flat());
  void queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });
}

function isKnown(eventId: string): eventId is SseEventKind {
  return Object.hasOwn(OUTDATED_QUERIES, eventId);
}

function invalidate(
  queryClient: QueryClient,
  outdated: readonly QueryKey[],
  predicate?: (query: Query) => boolean,
) {
  for (const queryKey of outdated) void queryClient.invalidateQueries({ queryKey, predicate });
}
