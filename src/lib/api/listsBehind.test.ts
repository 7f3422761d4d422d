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

test.each([
  [
    'page',
    [
      { items: [{ id: 'a' }, { id: 'b' }], totalCount: 3 },
      { items: [{ id: 'c' }], totalCount: 3 },
    ],
  ],
  [
    'record',
    [
      {
        items: [
          { id: 'a', totalCount: 3 },
          { id: 'b', totalCount: 3 },
        ],
      },
      { items: [] },
    ],
  ],
])('a list whose total stands with each %s counts without those that have left it', (_, pages) => {
  queryClient.setQueryData(['list'], { pages, pageParams: [null, { id: 'b' }] });
  showKnownChange(['list'], ['b', 'elsewhere'], null);
  expect(JSON.stringify(queryClient.getQueryData(['list']))).toMatch(/^(?!.*"totalCount":3).*"totalCount":2/);
});
