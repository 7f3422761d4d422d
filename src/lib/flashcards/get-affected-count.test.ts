import { expect, test } from 'vitest';

import { buildBulkSelectionPayload, getAffectedCount } from './get-affected-count';

const tag = { id: 't', name: 'Definition' };
const selected = {
  allSelected: true,
  filter: { search: 'Raub', tags: [tag] },
  scopeSetId: 's',
  selectedItems: new Set(['a', 'b']),
  singleSelectedId: null,
};
const filter = { search: 'Raub', setId: 's', tags: ['t'] };

test.each([
  ['all but two', selected, { allSelected: true, filter, ids: ['a', 'b'] }, 8],
  ['two', { ...selected, allSelected: false }, { allSelected: false, filter, ids: ['a', 'b'] }, 2],
  [
    'one row, whatever is selected',
    { ...selected, singleSelectedId: 'c' },
    { allSelected: false, filter, ids: ['c'] },
    0,
  ],
])('a write on %s', (_what, given, payload, count) => {
  expect(buildBulkSelectionPayload(given)).toEqual(payload);
  const { selectedItems, ...state } = given;
  expect(getAffectedCount({ ...state, selectedCount: selectedItems.size, totalCount: 10 })).toBe(count);
});
