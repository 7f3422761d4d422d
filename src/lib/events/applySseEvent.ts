import type { QueryClient } from '@tanstack/react-query';
import type { SseEventKind } from '@veltrana/shared/live-events';

import { type ApiPath, procedureAt } from '@/lib/api/procedureAt';
import { logger } from '@/lib/logger';

/** One message of the live event stream. A newer backend may send kinds that this page doesn't know. */
export type SseEvent = { data: { eventId: string } };

/** What each event outdates, every cached call of it. */
const OUTDATED_PROCEDURES: Record<SseEventKind, readonly ApiPath[]> = {
  'new-badge': ['badges.getBadges'],
  'new-notification': ['notifications', 'forum.getOverview'],
  'new-streak': ['streak.getWeeklyStreak'],
  'onboarding-tasks-progress': ['users.getFirstStepsState'],
};

/** Has the screens show what has just happened on the platform. */
export function applySseEvent(queryClient: QueryClient, { data: { eventId } }: SseEvent) {
  logger.debug({ feature: eventId }, 'SSE event received');
  if (isKnown(eventId)) invalidate(queryClient, OUTDATED_PROCEDURES[eventId]);
  else logger.warn('Unhandled SSE event');
}

/** After a break any event may have been missed, and a screen may show that its request failed meanwhile. */
export function catchUpOnEvents(queryClient: QueryClient) {
  invalidate(queryClient, Object.values(OUTDATED_PROCEDURES).flat());
  void queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });
}

function isKnown(eventId: string): eventId is SseEventKind {
  return Object.hasOwn(OUTDATED_PROCEDURES, eventId);
}

function invalidate(queryClient: QueryClient, procedures: readonly ApiPath[]) {
  for (const path of procedures)
    void queryClient.invalidateQueries({ queryKey: procedureAt(path).pathKey() });
}
