import { type SearchClient, searchRefusalOf } from './searchClient';

type MultiSearchRun<Query, Answer> = {
  client: SearchClient;
  queries: readonly Query[];
  run: (client: SearchClient, queries: readonly Query[]) => Promise<Answer>;
  /** Gets a client with a new token. */
  refreshClient: () => Promise<SearchClient>;
  /** Hears of each query that the answer does without. One alone is never dropped. */
  onDrop?: (query: Query, error: unknown) => void;
};

/**
 * Searches, and gets over the service's usual refusals: a token that has expired is renewed once, and a query that the
 * service objects to costs only its own hits.
 */
export async function runMultiSearch<Query, Answer>({
  client,
  queries,
  run,
  refreshClient,
  onDrop,
}: MultiSearchRun<Query, Answer>): Promise<Answer> {
  let isRenewed = false;
  for (;;) {
    try {
      return await run(client, queries);
    } catch (error) {
      const refusal = searchRefusalOf(error);
      if (!refusal) throw error;
      if (refusal.code === 'invalid_api_key' && !isRenewed) {
        isRenewed = true;
        client = await refreshClient();
        continue;
      }
      const position = DROPPING_CODES.has(refusal.code) ? positionIn(refusal.message) : -1;
      const refused = queries[position];
      if (refused === undefined || queries.length < 2) throw error;
      onDrop?.(refused, error);
      queries = queries.toSpliced(position, 1);
    }
  }
}

const DROPPING_CODES = new Set(['invalid_api_key', 'index_not_found', 'invalid_search_filter']);

function positionIn(message: string) {
  return Number(/\.queries\[(\d+)\]/.exec(message)?.[1] ?? -1);
}
