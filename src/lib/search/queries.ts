/*
 * Gathers the query options for the search token and the categories, with a hook for the
 * categories.
 */
import { useQuery } from '@tanstack/react-query';

import { api } from '@/lib/api';

export const searchQueries = {
  tenantToken: () => api.search.getTenantToken.queryOptions(),
  categories: () => api.search.getAllCategories.queryOptions(),
};

export function useSearchCategories() {
  return useQuery(searchQueries.categories());
}
