import { keepPreviousData, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { type ForumListView, FORUM_SEARCH_HIT_LIMIT } from '@veltrana/shared/forum/inputs';
import { SEARCH_INDEXES } from '@veltrana/shared/search/indexes';
import { use } from 'react';

import { accountQueries } from '@/lib/account/queries';
import { isMissing } from '@/lib/api/loadable';
import { runMultiSearch } from '@/lib/search/runMultiSearch';
import { MeilisearchContext } from '@/lib/search/searchContext';

import { forumKeys } from './cache';
import { type ForumListSearch, resolveForumSort, searchTermOf } from './listSearch';
import { forumQueries, forumQueryFreshness, useForumOverview } from './queries';
import { forumSearchFilter } from './searchFilter';

type ForumQuestionsRequest = { enabled?: boolean; search: ForumListSearch; view: ForumListView };

/** The questions of a list, page by page. A search asks the search service first, which knows the hits by their ids. */
export function useForumQuestions({ enabled = true, search, view }: ForumQuestionsRequest) {
  const overview = useForumOverview();
  const user = useQuery(accountQueries.userDetails());
  const searchTerm = searchTermOf(search);
  const isSearching = searchTerm !== '';

  const hits = useForumSearchHits({
    enabled: enabled && !overview.isLoading && !user.isLoading,
    filter: forumSearchFilter(view, search, {
      ownUniversity: overview.data?.viewer.university,
      userId: user.data?.id,
    }),
    searchTerm,
  });
  const { audience, status, subfield: subfieldId, topic: topicId } = search;
  const questionIds = isSearching ? hits.data?.ids : undefined;
  const questions = useInfiniteQuery({
    ...forumQueries.questions({
      filters: { audience, questionIds, status, subfieldId, topicId },
      sort: resolveForumSort(search),
      view,
    }),
    enabled: enabled && (!isSearching || questionIds !== undefined),
    placeholderData: keepPreviousData,
  });

  return {
    /** As it is: a copy would read all of it, and draw the list anew for all that happens to it. */
    list: questions,
    /** There are more hits than were asked for. */
    isSearchCapped: isSearching && Boolean(hits.data?.isCapped),
    isSearchError: isSearching && hits.isError,
    isSearchPending: isSearching && !hits.data && !hits.isError,
    /** The hits are those of the search before. */
    isSearchPlaceholder: isSearching && hits.isPlaceholderData,
  };
}

/** The ids as the search service orders them, and whether it knows more than it was asked for. */
type ForumSearchHits = { ids: string[]; isCapped: boolean };

type SearchHitsRequest = { enabled: boolean; filter: readonly string[]; searchTerm: string };

function useForumSearchHits({ enabled, filter, searchTerm }: SearchHitsRequest) {
  const {
    isTenantTokenError,
    meilisearchInstance: client,
    refreshMeilisearchInstance: refreshClient,
  } = use(MeilisearchContext);

  const query = useQuery({
    queryKey: [...forumKeys.searchHits, searchTerm, filter],
    enabled: enabled && searchTerm !== '' && client !== null,
    staleTime: forumQueryFreshness.staleTime,
    placeholderData: keepPreviousData,
    queryFn: async (): Promise<ForumSearchHits> => {
      if (!client) throw new Error('The search client is not ready');
      const search = {
        indexUid: SEARCH_INDEXES.forumQuestions,
        q: searchTerm,
        attributesToRetrieve: ['id'],
        filter: [...filter],
        limit: FORUM_SEARCH_HIT_LIMIT,
      };
      const { results } = await runMultiSearch({
        client,
        queries: [search],
        refreshClient,
        run: (current, queries) => current.multiSearch({ queries: [...queries] }),
      });
      const { estimatedTotalHits = 0, hits = [] } = results[0] ?? {};
      return {
        ids: hits.map(({ id }) => id as string),
        isCapped: estimatedTotalHits > FORUM_SEARCH_HIT_LIMIT,
      };
    },
  });
  return {
    data: query.data,
    isPlaceholderData: query.isPlaceholderData,
    isError: isMissing(query) || (client === null && isTenantTokenError),
  };
}
