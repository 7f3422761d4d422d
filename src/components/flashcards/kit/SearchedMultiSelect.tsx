import { Combobox } from '@veltrana/design-system/combobox';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import type { ReactElement } from 'react';

import { getIds } from '@/lib/flashcards/selection';

import { toggleChosen } from './toggleChosen';
import { toOption } from './useMultiSelectSearch';

type SearchedMultiSelectProps = {
  /** What there is to choose: "Tags". */
  label: string;
  options: readonly FlashcardTagRef[];
  chosen: readonly FlashcardTagRef[];
  /** Gets each one that is added or removed. */
  onToggle: (item: FlashcardTagRef) => void;
  search: {
    fetchNextPage: () => unknown;
    hasNextPage: boolean;
    isError: boolean;
    isSearching: boolean;
    setSearch: (text: string) => void;
  };
  /** Also with the empty text, when the list opens. */
  onSearch: () => void;
  closesOnChoice?: boolean;
  /** The trigger. */
  children: ReactElement;
};

/** Tags or sets, which the backend looks up while somebody types. */
export function SearchedMultiSelect({
  label,
  options,
  chosen,
  onToggle,
  search,
  onSearch,
  closesOnChoice,
  children,
}: SearchedMultiSelectProps) {
  return (
    <Combobox
      multiple
      closesOnChoice={closesOnChoice}
      label={label}
      phone="fullscreen"
      searchPlaceholder={`${label} durchsuchen`}
      emptyText={search.isError ? `Die ${label} konnten nicht geladen werden.` : `Keine ${label} gefunden.`}
      options={options.map(toOption)}
      selectedOptions={chosen.map(toOption)}
      value={getIds(chosen)}
      onValueChange={(ids) => toggleChosen(chosen, ids, options, onToggle)}
      loading={search.isSearching}
      hasMore={search.hasNextPage}
      onLoadMore={() => void search.fetchNextPage()}
      onSearch={(text) => {
        onSearch();
        search.setSearch(text);
      }}
    >
      {children}
    </Combobox>
  );
}
