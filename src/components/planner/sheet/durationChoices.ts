/*
 * Turns a planned length into nearby lengths within the limits for a task, shortest first, each
 * labelled by its offset from the plan.
 */
import { LONGEST_TASK_MINUTES, SHORTEST_TASK_MINUTES } from '@veltrana/shared/planner/drafts';

const DURATION_OFFSETS = [-15, -5, 0, 5, 15];

/** Quick answers around the planned duration, each length once. */
export function durationChoices(planned: number) {
  const choices = new Map<number, string>();
  for (const offset of DURATION_OFFSETS) {
    const minutes = Math.min(Math.max(planned + offset, SHORTEST_TASK_MINUTES), LONGEST_TASK_MINUTES);
    if (!choices.has(minutes)) choices.set(minutes, durationOffsetLabel(offset));
  }
  // A Map keeps insertion order, so rising offsets come out as rising minutes.
  return [...choices].map(([minutes, label]) => ({ minutes, label }));
}

function durationOffsetLabel(offset: number) {
  if (offset === 0) return 'geplant';
  return offset < 0 ? `−${-offset} min` : `+${offset} min`;
}
