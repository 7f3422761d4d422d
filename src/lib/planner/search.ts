import { isValidDay } from '@veltrana/shared/planner/days';
import { z } from 'zod';

import { optionalSearchParam, optionalSearchParams } from '@/lib/searchParams';

const PLANNER_PATH = /^\/lernplaner(\/|$)/;

/** Content opened from the plan knows the task that it belongs to, and the planner page to return to. */
export const LERNPLAN_SEARCH_SCHEMA = optionalSearchParams({
  lernplan: z.string().min(1),
  lernplanVon: z.string().regex(PLANNER_PATH),
});

/** Opens a task's content with the way back. */
export function lernplanSearchParams(taskId: string, path: string) {
  return { lernplan: taskId, lernplanVon: PLANNER_PATH.test(path) ? path : '/lernplaner' };
}

/** The day from which a plan view starts. */
export const planSearch = z.object({ ab: optionalSearchParam(z.string().refine(isValidDay)) });
