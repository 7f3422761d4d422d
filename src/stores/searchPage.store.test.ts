import { expect, test } from 'vitest';

import { useSearchPageStore } from './searchPage.store';

test('resetting the filters leaves text and tab, which are filters of their own', () => {
  const { setQuery, setTab, toggleFilterId, resetFilters, getAreFiltersActive } =
    useSearchPageStore.getState();
  expect(getAreFiltersActive()).toBe(false);

  setTab('cases');
  for (const id of ['a', 'b', 'a', 'a']) toggleFilterId('topic', id);
  expect(useSearchPageStore.getState().getFilter('topic')).toEqual(['b', 'a']);
  expect(getAreFiltersActive()).toBe(true);

  setQuery(' ');
  resetFilters();
  expect(useSearchPageStore.getState()).toMatchObject({ query: ' ', tab: 'cases' });
  expect(getAreFiltersActive()).toBe(true); // blanks are what somebody typed
});
