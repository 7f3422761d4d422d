/*
 * Holds the planner's link targets: fixed paths as constants, and functions that pair a route
 * pattern with its parameters. `as const` keeps the paths as literal types instead of plain
 * strings. Callers of `taskContentRoute` must expect null and then offer no link.
 */
import type { Day } from '@veltrana/shared/planner/days';
import type { Lernpaket } from '@veltrana/shared/planner/records';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { getContentRoute } from '@/lib/library/libraryPaths';

/** The planner's fixed pages. */
export const LERNPLANER_PATHS = {
  root: '/lernplaner',
  anlegen: '/lernplaner/anlegen',
  einstellungen: '/lernplaner/einstellungen',
  plan: '/lernplaner/plan',
  planMonat: '/lernplaner/plan/monat',
  sonstige: '/lernplaner/sonstige',
  willkommen: '/lernplaner/willkommen',
  ziele: '/lernplaner/ziele',
} as const;

export function dayRoute(day: Day) {
  return { to: '/lernplaner/plan/tag/$date', params: { date: day } } as const;
}

export function goalRoute(lernzielId: string) {
  return { to: '/lernplaner/ziele/$lernzielId', params: { lernzielId } } as const;
}

export function lernpaketRoute(lernzielId: string, lernpaketId: string) {
  return {
    to: '/lernplaner/ziele/$lernzielId/pakete/$lernpaketId',
    params: { lernzielId, lernpaketId },
  } as const;
}

/** Where a task's content is read; null for tasks without one. */
export function taskContentRoute(
  { contentId, kind }: Pick<PlannerTask, 'contentId' | 'kind'>,
  lernpaket: Pick<Lernpaket, 'lernpfad'> | null | undefined,
) {
  // Tests are reached through the learning path of their package, so `contentId` plays no part;
  // without a package or a path there is no link.
  if (kind === 'test') {
    const learningPathId = lernpaket?.lernpfad?.learningPathId;
    return learningPathId
      ? ({ to: '/learning-paths/$learningPathId', params: { learningPathId } } as const)
      : null;
  }
  if (!contentId) return null;
  switch (kind) {
    case 'set':
      return { to: '/flashcards/sets/$setId', params: { setId: contentId } } as const;
    // These two kinds have no page here, even if a `contentId` is set.
    case 'abschnitt':
    case 'eigen':
      return null;
    default:
      return getContentRoute(kind, contentId);
  }
}
