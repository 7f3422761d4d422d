import { expect, test } from 'vitest';

import { buildSetTree } from './setTree';

const set = (id: string, parentId: string | null = null) => ({ id, name: id.toUpperCase(), parentId });

test('sets lie in each other as their parents say, in the order of the list', () => {
  const { byId, sets } = buildSetTree([
    set('c', 'b'),
    set('z'),
    set('b', 'a'),
    set('a'),
    set('lost', 'gone'),
  ]);
  expect(sets.map(({ id }) => id)).toEqual(['z', 'a', 'lost']);
  expect(byId.get('a')?.children).toEqual([byId.get('b')]);
  expect(byId.get('c')?.path).toEqual([
    { id: 'a', name: 'A' },
    { id: 'b', name: 'B' },
  ]);
  expect(byId.get('lost')?.path).toEqual([]);
});
