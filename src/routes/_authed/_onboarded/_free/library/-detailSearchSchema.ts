import { idSchema } from '@veltrana/shared/common.validation';
import { z } from 'zod';

import { LERNPLAN_SEARCH_SCHEMA } from '@/lib/planner/search';
import { optionalSearchParam } from '@/lib/searchParams';

/** What an article, a ruling or a case knows of the way that led to it: a planner task, a learning path. */
export const detailSearchSchema = z.object({
  ...LERNPLAN_SEARCH_SCHEMA,
  'referring-learning-path': optionalSearchParam(z.object({ id: idSchema, unitId: idSchema })),
});
