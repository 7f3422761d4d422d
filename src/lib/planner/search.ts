import { z } from 'zod';

import { optionalSearchParam, optionalSearchParams } from '@/lib/searchParams';

/** Content opened from the plan knows the task that it belongs to, and the planner page to return to. */
export const LERNPLAN_SEARCH_SCHEMA = optionalSearchParams({
  lernplan: z.string().min(1),
  lernplanVon: z.string().regex(/^\/lernplaner(\/|$)/),
});

/** The day from which a plan view starts. */
export const planSearch = z.object({ ab: optionalSearchParam(z.iso.date()) });
