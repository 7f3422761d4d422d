/*
 * Lays out the controls above the item table: kind switch, search, sorting and the selection
 * toggle. Search, kind and selection are controlled by the parent through props, whereas the
 * sorting is read from and written to a store directly. The page width picks one of two layouts
 * built from the same small components, so behaviour belongs in those components and placement in
 * the layouts.
 */
import { Button } from '@veltrana/design-system/button';
import { FilterBar, FilterBarEnd, FilterBarRow, FilterSearch } from '@veltrana/design-system/filter-bar';
import { Segmented } from '@veltrana/design-system/toggle-group';
import type { CollectionItemType, CollectionSortKey } from '@veltrana/shared/personal-space/records';
import { CircleCheck, X } from 'lucide-react';
import { useRef } from 'react';

import { SortSelect } from '@/components/page/SortSelect';
import { useIsNarrowPage } from '@/hooks/usePageWidth';
import { COLLECTION_ITEM_KIND_DISPLAY } from '@/lib/personal-space/collectionItemKinds';
import {
  usePersonalSpaceSortBy,
  usePersonalSpaceSortingActions,
} from '@/stores/personal-space/personalSpaceItemsSorting.store';

/**
 * 'all' exists only in the interface; the table leaves the item type out of its filter for it.
 */
export type ChosenKind = CollectionItemType | 'all';

type KindSwitchProps = {
  kind: ChosenKind;
  kinds: readonly CollectionItemType[];
  onKindChange: (kind: ChosenKind) => void;
};

/**
 * Independent of how many items are chosen: isSelecting says that the mode is on, even with
 * nothing ticked yet.
 */
type SelectionToggleProps = {
  isSelecting: boolean;
  /** Whether there is anything to choose. */
  canSelect: boolean;
  onSelectingChange: (isSelecting: boolean) => void;
};

type CollectionItemsFilterBarProps = KindSwitchProps &
  SelectionToggleProps & {
    search: string;
    searchPlaceholder: string;
    onSearchChange: (search: string) => void;
  };

export function CollectionItemsFilterBar({
  search,
  searchPlaceholder,
  onSearchChange,
  ...props
}: CollectionItemsFilterBarProps) {
  // Both layouts attach this ref, so the width hook has an element whichever one is rendered. It
  // is null until the first commit.
  const bar = useRef<HTMLDivElement>(null);
  const isNarrow = useIsNarrowPage(bar);
  // With a single kind the switch would offer "Alle" and that kind, which give the same list, so
  // it appears only from two kinds on.
  const hasKinds = props.kinds.length > 1;
  // The raw text goes into the field; trimming and debouncing happen in the table, so typing is
  // not held back.
  const searchField = { value: search, onValueChange: onSearchChange, placeholder: searchPlaceholder };

  if (isNarrow) {
    return (
      <FilterBar ref={bar}>
        {hasKinds && (
          <FilterBarRow scroll>
            <KindSwitch {...props} />
          </FilterBarRow>
        )}
        <FilterBarRow>
          <FilterSearch {...searchField} className="flex-1 basis-40" />
          <ItemSortSelect />
          <FilterBarEnd>
            <SelectionToggle {...props} />
          </FilterBarEnd>
        </FilterBarRow>
      </FilterBar>
    );
  }

  // On a wide page the sorting sits beside the kind switch. Without that switch its row is gone,
  // and the sorting moves down next to the selection toggle; the two conditions must stay
  // opposites, or it would show twice or not at all.
  return (
    <FilterBar ref={bar}>
      {hasKinds && (
        <FilterBarRow>
          <KindSwitch {...props} />
          <FilterBarEnd>
            <ItemSortSelect />
          </FilterBarEnd>
        </FilterBarRow>
      )}
      <FilterBarRow>
        <FilterSearch {...searchField} className="w-72" />
        <FilterBarEnd>
          {!hasKinds && <ItemSortSelect />}
          <SelectionToggle {...props} />
        </FilterBarEnd>
      </FilterBarRow>
    </FilterBar>
  );
}

/**
 * Puts 'all' in front of the offered kinds, so two kinds give three options, in the order the
 * caller passed them.
 */
function KindSwitch({ kind, kinds, onKindChange }: KindSwitchProps) {
  return (
    <Segmented
      variant="pill"
      label="Art"
      className="flex-nowrap"
      value={kind}
      options={[
        { label: 'Alle', value: 'all' },
        ...kinds.map((offered) => ({ label: COLLECTION_ITEM_KIND_DISPLAY[offered].pill, value: offered })),
      ]}
      onChange={onKindChange}
    />
  );
}

const PERSONAL_SPACE_SORT_OPTIONS: readonly { label: string; value: CollectionSortKey }[] = [
  { label: 'Name', value: 'name' },
  { label: 'Erstelldatum', value: 'createdAt' },
  { label: 'Zuletzt aktualisiert', value: 'updatedAt' },
];

/**
 * Takes no props because the choice is shared: the table and prefetchView read the same store, so
 * a change here applies to each of them.
 */
function ItemSortSelect() {
  const sortBy = usePersonalSpaceSortBy();
  const { setSortBy } = usePersonalSpaceSortingActions();
  return <SortSelect value={sortBy} options={PERSONAL_SPACE_SORT_OPTIONS} onChange={setSortBy} />;
}

/**
 * Reports the opposite of the current mode. It is disabled only when the mode is off and nothing
 * can be chosen; if the list runs empty during selection, the button still works as the way out.
 */
function SelectionToggle({ canSelect, isSelecting, onSelectingChange }: SelectionToggleProps) {
  const Icon = isSelecting ? X : CircleCheck;
  return (
    <Button
      type="button"
      variant="ghost"
      size="sm"
      className="-mr-3"
      disabled={!isSelecting && !canSelect}
      onClick={() => onSelectingChange(!isSelecting)}
    >
      <Icon aria-hidden />
      {isSelecting ? 'Abbrechen' : 'Auswählen'}
    </Button>
  );
}
