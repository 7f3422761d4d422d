import { SelectionBar, SelectionBarAction } from '@veltrana/design-system/selection-bar';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';
import type { ComponentProps, ReactNode } from 'react';

import { PageError } from '@/components/page/PageError';
import type { FlashcardDialogKind, FlashcardListStore } from '@/stores/flashcards/common.store';

import { FlashcardsFilterBar } from './FlashcardsFilterBar';
import { LIST_ACTIONS } from './RowActionsMenu';
import type { FilteredList } from './useFilteredList';

type FilteredListViewProps<SortKey extends FlashcardSortKey> = Pick<
  ComponentProps<typeof FlashcardsFilterBar<SortKey>>,
  'placeholder' | 'set' | 'sortOptions'
> & {
  store: FlashcardListStore<SortKey>;
  list: Omit<FilteredList, 'table'>;
  /** What could not be loaded. */
  failure: string;
  /** What can be done with all that is chosen. Each opens its dialog. */
  actions: readonly FlashcardDialogKind[];
  /** The table. */
  children: ReactNode;
};

/** A list with its filters above, and what can be done with the chosen entries floating over it. */
export function FilteredListView<SortKey extends FlashcardSortKey>({
  store,
  list,
  failure,
  actions,
  children,
  set,
  ...filterBar
}: FilteredListViewProps<SortKey>) {
  const { search, sortBy, tags } = store.currentSelection.selectionFilters;
  const { clearSelection, handleActionWithDialog, setFilter } = store;

  function reset() {
    if (set?.value) set.onChange(null);
    setFilter({ search: '', tags: [] });
  }

  return (
    // With room to scroll the last rows out from under the bar.
    <div className={mergeClassNames('flex flex-col gap-4', list.selectedCount > 0 && 'pb-16')}>
      <FlashcardsFilterBar
        {...filterBar}
        search={search}
        onSearchChange={(text) => setFilter({ search: text })}
        sortBy={sortBy}
        onSortChange={(key) => setFilter({ sortBy: key })}
        tags={tags}
        onTagsChange={(chosen) => setFilter({ tags: chosen })}
        set={set}
        count={list.count}
        onReset={reset}
      />
      {list.failure ? <PageError title={failure} {...list.failure} /> : children}
      <SelectionBar count={list.selectedCount} onClear={clearSelection}>
        {actions.map((kind) => {
          const { icon: Icon, label } = LIST_ACTIONS[kind];
          return (
            <SelectionBarAction key={kind} icon={<Icon />} onClick={() => handleActionWithDialog(kind)}>
              {label}
            </SelectionBarAction>
          );
        })}
      </SelectionBar>
    </div>
  );
}
