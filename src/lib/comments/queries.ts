import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import type { CommentedContent, CommentSortOrder } from '@veltrana/shared/comments/inputs';

import { api } from '@/lib/api';

/** Comments, each with all its replies. */
const COMMENTS_PAGE_SIZE = 10;

/** What people say below a content, page by page. While another order is on its way, the last list stays. */
export function useContentComments(content: CommentedContent, sortBy: CommentSortOrder) {
  return useInfiniteQuery({
    ...api.comments.getComments.infiniteQueryOptions(
      { ...content, limit: COMMENTS_PAGE_SIZE, sortBy, withReplies: true },
      { getNextPageParam: (page) => page?.nextCursor, refetchOnMount: 'always' },
    ),
    placeholderData: keepPreviousData,
  });
}
