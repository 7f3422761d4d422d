/*
 * Works out where a first-steps task's button leads: to the catalogue's fixed target or, for tasks
 * flagged with targetsPathInProgress, to the learning path in progress with the latest activity.
 * The fixed target also stands in while the progress is loading, when it can't be had, and when no
 * path is under way.
 */
import { useQuery } from '@tanstack/react-query';
import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import type { LearningPathProgress } from '@veltrana/shared/learning-paths/records';

import { learningPathQueries } from '@/lib/learning-paths/queries';

import { FIRST_STEPS_TASKS, type FirstStepsLink } from './catalogue';

/** Where a task's button leads. */
export function useFirstStepsTaskTarget(id: FirstStepsTaskId): FirstStepsLink {
  const { target, targetsPathInProgress = false } = FIRST_STEPS_TASKS[id];
  // Hooks must run on every render, so a task with a fixed target disables the query instead of
  // skipping the call.
  const { data: progress } = useQuery({ ...learningPathQueries.progress(), enabled: targetsPathInProgress });
  const learningPathId = targetsPathInProgress && progress && findPathInProgress(progress);
  if (!learningPathId) return target;
  return {
    label: 'Dein Lernpfad',
    link: { to: '/learning-paths/$learningPathId', params: { learningPathId } },
  };
}

/** The path under way on which something happened last; of equal ones the first. */
export function findPathInProgress(progressByPath: Readonly<Record<string, LearningPathProgress>>) {
  let latest: { id: string; at: number } | undefined;
  for (const [id, path] of Object.entries(progressByPath)) {
    if (path.progress.progressState !== 'in-progress') continue;
    const at = lastActivityOf(path);
    if (!latest || at > latest.at) latest = { id, at };
  }
  return latest?.id;
}

function lastActivityOf({ progress, unitCompletions, unitEarlyStarts }: LearningPathProgress) {
  const times = [
    progress.updatedAt,
    ...unitCompletions.map(({ completedAt }) => completedAt),
    ...unitEarlyStarts.map(({ createdAt }) => createdAt),
  ];
  // A missing time counts as 0 as well. A single NaN or undefined among the times would turn the
  // whole maximum into NaN.
  return Math.max(...times.map((time) => time?.getTime() || 0)); // an unreadable date is NaN
}
