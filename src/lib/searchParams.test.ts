import { describe, expect, expectTypeOf, test } from 'vitest';
import { z } from 'zod';

import { createSearchParamsCodec, optionalSearchParam, optionalSearchParams } from './searchParams';

const { parseSearch, stringifySearch } = createSearchParamsCodec(['ref_code', 'utm_campaign', 'utm_source']);

const unitId = { id: 'pfad', unitId: 'einheit' };

// Both ways: what an address says, and how the same record is written again.
test.each([
  ['', {}, ''],
  ['?ref_code=12345', { ref_code: '12345' }],
  ['?ref_code=1.50', { ref_code: '1.50' }],
  ['?ref_code=00123', { ref_code: '00123' }],
  ['?utm_campaign=true', { utm_campaign: 'true' }],
  ['?utm_campaign=null', { utm_campaign: 'null' }],
  ['?utm_campaign=a&utm_campaign=b', { utm_campaign: ['a', 'b'] }, '?utm_campaign=%5B%22a%22%2C%22b%22%5D'],
  ['?utm_source=%22news%22', { utm_source: 'news' }, '?utm_source=news'],
  ['?redirected-from=123', { 'redirected-from': 123 }],
  ['?find=%22123%22', { find: '123' }],
  ['?find=%22news%22', { find: 'news' }, '?find=news'],
  ['?find=1.50', { find: 1.5 }, '?find=1.5'],
  ['?find=M%C3%BCller+%26+Co', { find: 'Müller & Co' }],
  ['?ids=1&ids=x&ids=1.50', { ids: [1, 'x', '1.50'] }, '?ids=%5B1%2C%22x%22%2C%221.50%22%5D'],
  [
    `?referring-learning-path=${encodeURIComponent(JSON.stringify(unitId))}`,
    { 'referring-learning-path': unitId },
  ],
])('%s', (query, search, written = query) => {
  expect({ ...parseSearch(query) }).toEqual(search);
  expect(stringifySearch(search)).toBe(written);
});

test('a key without a value leaves no trace in the address', () => {
  expect(stringifySearch({ find: undefined, ref_code: undefined })).toBe('');
});

describe('optional search parameters', () => {
  const schema = z.object({
    tab: optionalSearchParam(z.enum(['a', 'b'])),
    ...optionalSearchParams({ find: z.string(), page: z.number() }),
  });

  test.each([
    [{}, {}],
    [{ tab: 'c', find: 123, page: 2 }, { page: 2 }],
    [
      { tab: 'a', find: 'Anspruch', page: '2' },
      { tab: 'a', find: 'Anspruch' },
    ],
  ])('%o reads as %o', (search, expected) => {
    expect(schema.parse(search)).toEqual(expected);
  });

  test('links may leave them out and are checked otherwise', () => {
    expectTypeOf<z.input<typeof schema>>().toEqualTypeOf<{ tab?: 'a' | 'b'; find?: string; page?: number }>();
    expectTypeOf<z.output<typeof schema>>().toEqualTypeOf<{
      tab?: 'a' | 'b';
      find?: string;
      page?: number;
    }>();
  });
});
