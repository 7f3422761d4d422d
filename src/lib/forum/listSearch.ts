import { idSchema } from '@veltrana/shared/common.validation';
import { FORUM_AUDIENCES } from '@veltrana/shared/forum/audiences';
import { z } from 'zod';

import { optionalSearchParam, optionalSearchParams } from '@/lib/searchParams';

/** An address reads the search for "2024" as a number. */
const searchText = z.union([z.string(), z.number(), z.boolean()]).transform(String);

/** What every list of questions keeps in its address. */
export const forumListSearchSchema = z.object(
  optionalSearchParams({
    q: searchText.pipe(z.string().trim().max(200)),
    sort: z.enum(['newest', 'relevance', 'upvotes']),
    status: z.enum(['open', 'answered', 'correct']),
  }),
);

export const forumAudienceListSearchSchema = forumListSearchSchema.extend({
  audience: optionalSearchParam(z.enum(FORUM_AUDIENCES)),
});

export const forumAreaListSearchSchema = forumListSearchSchema.extend(
  optionalSearchParams({ subfield: idSchema, topic: idSchema }),
);
