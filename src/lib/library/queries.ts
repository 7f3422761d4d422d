import type { inferInput } from '@trpc/tanstack-react-query';

import { api } from '@/lib/api';

export type ViewedItemType = NonNullable<inferInput<typeof api.views.getViewsHistory>['itemTypes']>[number];

const VIEWS_HISTORY_INITIAL_PAGE_SIZE = 15;
const VIEWS_HISTORY_PAGE_SIZE = 10;

export const libraryQueries = {
  articles: () => api.caisy.app.getAllArticles.queryOptions(),
  cases: () => api.caisy.app.getAllCases.queryOptions(),
  recentRulings: () => api.caisy.app.getAllRecentRulingCasesRechtAktuell.queryOptions(),
  methodSchool: () => api.caisy.app.getAllRecentRulingCasesMethodSchool.queryOptions(),
  mainCategories: () => api.caisy.app.getAllMainCategories.queryOptions(),

  /** Of all kinds, or of those given. */
  viewsHistory: (itemTypes?: readonly ViewedItemType[]) =>
    api.views.getViewsHistory.infiniteQueryOptions(
      {
        initialPageSize: VIEWS_HISTORY_INITIAL_PAGE_SIZE,
        loadMorePageSize: VIEWS_HISTORY_PAGE_SIZE,
        itemTypes: itemTypes && [...itemTypes],
      },
      { getNextPageParam: ({ nextCursor }) => nextCursor, refetchOnMount: 'always' },
    ),
};
