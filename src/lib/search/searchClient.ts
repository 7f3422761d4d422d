import type {
  FederatedMultiSearchParams,
  MeilisearchErrorResponse,
  MultiSearchParams,
  MultiSearchResponseOrSearchResponse,
} from 'meilisearch';

import { fetchWithPatience } from '@/lib/api/patience';
import { environment } from '@/lib/environment';

/** The one operation that the page needs of the service's own client, which would make the first page larger. */
export type SearchClient = {
  /** Asks several indexes in one request; with `federation` their hits come as one list. */
  multiSearch: <Search extends FederatedMultiSearchParams | MultiSearchParams>(
    search: Search,
    signal?: AbortSignal,
  ) => Promise<MultiSearchResponseOrSearchResponse<Search>>;
};

/** A client of the hosted search service, for the user that the token stands for. */
export function createSearchClient(token: string): SearchClient {
  return {
    async multiSearch(search, signal) {
      const url = `${environment.NEXT_PUBLIC_WEBAPP_MEILISEARCH_PUBLIC_URL}/multi-search`;
      const response = await fetchWithPatience(url, {
        method: 'POST',
        headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
        body: JSON.stringify(search),
        signal,
      });
      if (response.ok) return response.json();
      const refusal: unknown = await response.json().catch(() => undefined);
      throw new Error(`The search service answered ${response.status}`, { cause: refusal });
    },
  };
}

/** What the service objects to; nothing when it did not answer in its own words. */
export function searchRefusalOf(error: unknown): Pick<MeilisearchErrorResponse, 'code' | 'message'> | null {
  const { code, message } = Object(error instanceof Error ? error.cause : undefined) as Record<
    string,
    unknown
  >;
  return typeof code === 'string' && typeof message === 'string' ? { code, message } : null;
}
