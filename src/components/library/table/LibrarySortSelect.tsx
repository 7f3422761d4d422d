/*
 * Offers the sort orders as one select, translating between its string values and the
 * `LibrarySort` of the table. No sorting at all stands for the order of learning.
 */
import { SortSelect } from '@/components/page/SortSelect';
import type { LibrarySort } from '@/lib/library/tableRows';

const SORT_OPTIONS = [
  { value: 'order', label: 'Lernreihenfolge' },
  { value: 'title-asc', label: 'Titel A–Z' },
  { value: 'title-desc', label: 'Titel Z–A' },
  { value: 'status-asc', label: 'Offene zuerst' },
  { value: 'status-desc', label: 'Erledigte zuerst' },
];

type LibrarySortSelectProps = {
  sort: LibrarySort | undefined;
  onSortChange: (sort: LibrarySort | undefined) => void;
  variant: 'field' | 'inline';
};

export function LibrarySortSelect({ sort, onSortChange, variant }: LibrarySortSelectProps) {
  // "title-desc" becomes `{ id: 'title', desc: true }`, and "order" becomes undefined. Because of
  // the split, a column id in the options must not contain a hyphen.
  function change(value: string) {
    const [id = '', direction] = value.split('-');
    onSortChange(value === 'order' ? undefined : { id, desc: direction === 'desc' });
  }

  return (
    <SortSelect
      variant={variant}
      value={sort ? `${sort.id}-${sort.desc ? 'desc' : 'asc'}` : 'order'}
      options={SORT_OPTIONS}
      onChange={change}
    />
  );
}
