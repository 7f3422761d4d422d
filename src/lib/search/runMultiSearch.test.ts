import { expect, test } from 'vitest';

import { runMultiSearch } from './runMultiSearch';
import type { SearchClient } from './searchClient';

const refusal = (code: string, position?: number) => {
  const place = position === undefined ? '' : `Inside \`.queries[${position}]\`: `;
  return new Error('refused', { cause: { code, message: `${place}no` } });
};

test.each<[string, Error[], string]>([
  ['renews an expired token once', [refusal('invalid_api_key')], 'abc with a new client'],
  [
    'then does without the query that stays refused',
    [refusal('invalid_api_key'), refusal('invalid_api_key', 2)],
    'ab with a new client',
  ],
  [
    'does without every query that is refused',
    [refusal('index_not_found', 0), refusal('invalid_search_filter', 1)],
    'b with the old client',
  ],
  ['gives up on a whole request that is refused', [refusal('invalid_search_filter')], 'failed'],
  ['gives up on a query that is not there', [refusal('index_not_found', 5)], 'failed'],
  ['gives up on other refusals', [refusal('invalid_search_limit', 1)], 'failed'],
  ['gives up without an answer', [new TypeError('Failed to fetch')], 'failed'],
  [
    'gives up on the last query',
    [refusal('index_not_found', 0), refusal('index_not_found', 0), refusal('index_not_found', 0)],
    'failed',
  ],
])('%s', async (_rule, refusals, outcome) => {
  const [oldClient, newClient] = [{} as SearchClient, {} as SearchClient];
  const answer = runMultiSearch({
    client: oldClient,
    queries: ['a', 'b', 'c'],
    refreshClient: () => Promise.resolve(newClient),
    run: async (client, queries) => {
      const error = refusals.shift();
      if (error) throw error;
      return `${queries.join('')} with ${client === newClient ? 'a new' : 'the old'} client`;
    },
  });
  await expect(answer.catch(() => 'failed')).resolves.toBe(outcome);
});
