import { idSchema } from '@veltrana/shared/common.validation';
import { FORUM_AUDIENCES, FORUM_QUESTION_STATUSES } from '@veltrana/shared/forum/records';
import { z } from 'zod';

import { optionalSearchParam, optionalSearchParams } from '@/lib/searchParams';

/** An address reads the search for "2024" as a number. */
const searchText = z.union([z.string(), z.number(), z.boolean()]).transform(String);
export const MAX_SEARCH_LENGTH = 200;
const sortSchema = z.enum(['newest', 'relevance', 'upvotes']);

/** What every list of questions keeps in its address. */
export const forumListSearchSchema = z.object(
  optionalSearchParams({
    q: searchText.pipe(z.string().trim().max(MAX_SEARCH_LENGTH)),
    sort: sortSchema,
    status: z.enum(FORUM_QUESTION_STATUSES),
  }),
);

export const forumAudienceListSearchSchema = forumListSearchSchema.extend({
  audience: optionalSearchParam(z.enum(FORUM_AUDIENCES)),
});

export const forumAreaListSearchSchema = forumListSearchSchema.extend(
  optionalSearchParams({ subfield: idSchema, topic: idSchema }),
);

export type ForumListSort = z.output<typeof sortSchema>;
export type ForumListSearch = Partial<
  z.output<typeof forumAudienceListSearchSchema> & z.output<typeof forumAreaListSearchSchema>
>;

export function searchTermOf({ q = '' }: ForumListSearch) {
  return q.trim();
}

/** Hits of a search come by relevance, as long as nothing else is chosen. */
export function resolveForumSort(search: ForumListSearch): ForumListSort {
  const { sort } = search;
  if (searchTermOf(search)) return sort ?? 'relevance';
  return sort === undefined || sort === 'relevance' ? 'newest' : sort;
}

export function hasActiveForumFilters({ audience, q, status, subfield, topic }: ForumListSearch) {
  return Boolean(audience ?? status ?? subfield ?? topic) || Boolean(q);
}

/** A new search takes the place of the last one, and the list stays where it is. */
export const FORUM_SEARCH_NAVIGATE_OPTIONS = {
  replace: true,
  resetScroll: false,
  viewTransition: false,
} as const;
