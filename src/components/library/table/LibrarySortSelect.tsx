import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@veltrana/design-system/select';

import type { LibrarySort } from '@/lib/library/tableRows';

const SORTS = {
  order: 'Lernreihenfolge',
  'title-asc': 'Titel A–Z',
  'title-desc': 'Titel Z–A',
  'status-asc': 'Offene zuerst',
  'status-desc': 'Erledigte zuerst',
};

type LibrarySortSelectProps = {
  sort: LibrarySort | undefined;
  onSortChange: (sort: LibrarySort | undefined) => void;
  variant: 'field' | 'inline';
};

export function LibrarySortSelect({ sort, onSortChange, variant }: LibrarySortSelectProps) {
  function change(value: string) {
    const [id = '', direction] = value.split('-');
    onSortChange(value === 'order' ? undefined : { id, desc: direction === 'desc' });
  }

  return (
    <Select value={sort ? `${sort.id}-${sort.desc ? 'desc' : 'asc'}` : 'order'} onValueChange={change}>
      <SelectTrigger
        variant={variant}
        aria-label="Sortieren"
        className={variant === 'inline' ? '-mr-3' : undefined}
      >
        {variant === 'inline' && <span className="text-muted-foreground font-normal">Sortieren:</span>}
        <SelectValue />
      </SelectTrigger>
      <SelectContent align="end">
        {Object.entries(SORTS).map(([value, label]) => (
          <SelectItem key={value} value={value}>
            {label}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  );
}
