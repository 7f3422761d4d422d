/*
 * Combines query, filter bar, rows and selection bar for one place of the personal space. The
 * search text and the sorting come from stores, while kind and selection are local state; together
 * with the caller's filter they form the query. Its result flows down into the rows, and the ticks
 * come back up as a map of ids from which the chosen items are derived. Changing the search or the
 * kind empties that map first, so that no batch action covers items chosen under another filter.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { CollectionItemsFilter } from '@veltrana/shared/personal-space/inputs';
import type { CollectionItemType } from '@veltrana/shared/personal-space/records';
import { type ReactNode, useCallback, useState } from 'react';

import { ListEnd } from '@/components/page/ListEnd';
import { NoHits } from '@/components/page/NoHits';
import { PageError } from '@/components/page/PageError';
import { useDebounce } from '@/hooks/useDebounce';
import { useFocusKeeper } from '@/hooks/useFocusKeeper';
import { isMissing, retryOf } from '@/lib/api/loadable';
import { useCollectionItems } from '@/lib/personal-space/queries';
import { usePersonalSpaceSearchStore } from '@/stores/personal-space/itemsSearch.store';
import { usePersonalSpaceSortBy } from '@/stores/personal-space/personalSpaceItemsSorting.store';

import type { CollectionItemsContext } from '../actions/useCollectionItemActions';
import { type ChosenKind, CollectionItemsFilterBar } from './CollectionItemsFilterBar';
import { CollectionItemsRows } from './CollectionItemsRows';
import { CollectionItemsSelectionBar } from './CollectionItemsSelectionBar';

type CollectionItemsTableProps = {
  context: CollectionItemsContext;
  filter: CollectionItemsFilter;
  /** What can be asked for alone. */
  kinds: readonly CollectionItemType[];
  /** Accessible name. */
  label: string;
  searchPlaceholder: string;
  /** Where there is nothing at all. */
  empty: ReactNode;
  /** Above the table. There is no count before the first answer. */
  header: (count: number | undefined, isSelecting: boolean) => ReactNode;
};

/**
 * Time without typing, in milliseconds, before a new search text reaches the query.
 */
const SEARCH_PAUSE_MS = 300;

/** What lies in one place of the personal space, with its search and all that can be done with several items. */
export function CollectionItemsTable({
  context,
  filter,
  kinds,
  label,
  searchPlaceholder,
  empty,
  header,
}: CollectionItemsTableProps) {
  const { clearSearch, searchQuery, setSearchQuery } = usePersonalSpaceSearchStore();
  // Trimmed first, so "  plan " asks for "plan" and mere spaces count as no search. The field
  // itself shows the untrimmed searchQuery.
  const search = useDebounce(searchQuery.trim(), SEARCH_PAUSE_MS);
  const [kind, setKind] = useState<ChosenKind>('all');
  const [isSelecting, setIsSelecting] = useState(false);
  const [selection, setSelection] = useState<Record<string, true>>({});

  // Spread after the caller's filter, so a chosen kind takes the place of any itemType given
  // there. An empty search and 'all' add no key at all.
  const list = useCollectionItems({
    filter: {
      ...filter,
      ...(search !== '' && { search }),
      ...(kind !== 'all' && { itemType: [kind] }),
    },
    sortBy: usePersonalSpaceSortBy(),
  });
  // isPending means there is no data yet; isPlaceholderData means rows are on screen that do not
  // belong to the current query, which is why they are dimmed and marked busy.
  const { isPending, isPlaceholderData, items } = list;
  // Uses the debounced search, so the message for an empty result names the text that was really
  // asked for.
  const isFiltered = search !== '' || kind !== 'all';
  // Derived from the items at hand, not stored: an id whose item has left the list drops out of
  // the count and of the batch actions by itself.
  const selectedItems = items.filter(({ id }) => selection[id]);

  const focusKeeper = useFocusKeeper('tbody [aria-haspopup]'); // a row goes with its menu

  // Removes the ticks but stays in selection mode, unlike endSelecting, which leaves it as well.
  const clearSelection = () => setSelection({});
  // Shared by the toggle, the selection bar and the rows after a move. useCallback keeps it the
  // same function, so it does not by itself make the memoized rows render again.
  const endSelecting = useCallback(() => {
    setIsSelecting(false);
    setSelection({});
  }, []);
  // Offered when a filtered list is empty. It has to reset search and kind together, since either
  // one alone can be what hides the items.
  function resetFilters() {
    clearSelection();
    clearSearch();
    setKind('all');
  }

  // The header falls back to the number of loaded items when the answer has no total. A failed
  // load replaces only the rows, so the filter bar stays usable; ListEnd waits until the first
  // load is over.
  return (
    <>
      {header(list.totalCount ?? list.data?.items.length, isSelecting)}
      {/* With room to scroll the last rows out from under what floats over them. */}
      <div
        ref={focusKeeper}
        className={mergeClassNames('flex flex-col gap-4 max-lg:pb-16', isSelecting && 'pb-16')}
      >
        <CollectionItemsFilterBar
          kind={kind}
          kinds={kinds}
          onKindChange={(chosen) => {
            clearSelection();
            setKind(chosen);
          }}
          search={searchQuery}
          searchPlaceholder={searchPlaceholder}
          onSearchChange={(text) => {
            clearSelection();
            setSearchQuery(text);
          }}
          isSelecting={isSelecting}
          canSelect={items.length > 0}
          onSelectingChange={(starts) => (starts ? setIsSelecting(true) : endSelecting())}
        />
        {isMissing(list) ? (
          <PageError title="Die Inhalte konnten nicht geladen werden" {...retryOf(list)} />
        ) : (
          <div
            aria-busy={isPlaceholderData || undefined}
            className={mergeClassNames('transition-opacity', isPlaceholderData && 'opacity-60 delay-500')}
          >
            <CollectionItemsRows
              context={context}
              items={items}
              label={label}
              loading={isPending}
              empty={
                items.length === 0 &&
                (isFiltered ? (
                  <NoHits onReset={resetFilters}>
                    {search === ''
                      ? 'Hier liegt nichts von dieser Art.'
                      : `Zu „${search}“ passt hier nichts.`}
                  </NoHits>
                ) : (
                  empty
                ))
              }
              isSelecting={isSelecting}
              selection={selection}
              onSelectionChange={setSelection}
              onMoved={endSelecting}
            />
            {!isPending && (
              <ListEnd
                list={list}
                loading="Weitere Elemente werden geladen"
                failure="Weitere Elemente konnten nicht geladen werden"
              />
            )}
          </div>
        )}
        <CollectionItemsSelectionBar context={context} items={selectedItems} onEnd={endSelecting} />
      </div>
    </>
  );
}
