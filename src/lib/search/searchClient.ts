import { environment } from '@/lib/environment';

export type SearchClient = {
  /** Asks several indexes in one request; with `federation` their hits come as one list. */
  multiSearch: <Answer>(search: MultiSearch, signal?: AbortSignal) => Promise<Answer>;
};

type MultiSearch = {
  queries: readonly ({ indexUid: string } & Record<string, unknown>)[];
  federation?: { limit: number; offset: number };
};

/** A client of the hosted search service, for the user that the token stands for. */
export function createSearchClient(token: string): SearchClient {
  return {
    async multiSearch<Answer>(search: MultiSearch, signal?: AbortSignal) {
      const response = await fetch(`${environment.NEXT_PUBLIC_WEBAPP_MEILISEARCH_PUBLIC_URL}/multi-search`, {
        method: 'POST',
        headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
        body: JSON.stringify(search),
        signal,
      });
      if (response.ok) return (await response.json()) as Answer;
      // The cause tells by `code` and `message` what the service objects to.
      const refusal: unknown = await response.json().catch(() => undefined);
      throw new Error(`The search service answered ${response.status}`, { cause: refusal });
    },
  };
}
