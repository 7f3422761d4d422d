import { afterEach, expect, test, vi } from 'vitest';

import { createSearchClient } from './searchClient';

afterEach(() => vi.unstubAllGlobals());

test('a refusal tells by its cause what the service objects to', async () => {
  const refusal = { code: 'invalid_api_key', message: 'The provided API key is invalid.' };
  const fetch = vi.fn(async () => Response.json(refusal, { status: 403 }));
  vi.stubGlobal('fetch', fetch);

  const answer = createSearchClient('token').multiSearch({
    queries: [{ indexUid: 'cases', q: 'Diebstahl' }],
  });
  await expect(answer).rejects.toMatchObject({ cause: refusal });
  expect(fetch).toHaveBeenCalledWith(
    expect.stringMatching(/\/multi-search$/),
    expect.objectContaining({ headers: expect.objectContaining({ authorization: 'Bearer token' }) }),
  );
});
