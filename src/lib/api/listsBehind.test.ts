import { expect, test } from 'vitest';

import { showKnownChange } from './listsBehind';
import { queryClient } from './queryClient';

test('a record that ends a page leaves it, and the next page begins where it did', () => {
  const place = { id: 'b', value: 'Bereicherung' };
  const next = { nextCursor: null, items: [{ id: 'c' }] };
  const list = {
    pageParams: [null, place],
    pages: [{ items: [{ id: 'a' }, place], nextCursor: place }, next],
  };
  queryClient.setQueryData(['list'], list);
  showKnownChange(['list'], ['b'], null);
  expect(queryClient.getQueryData(['list'])).toEqual({
    pageParams: [null, place],
    pages: [{ items: [{ id: 'a' }], nextCursor: place }, next],
  });
});
