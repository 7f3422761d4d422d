/*
 * Defines the columns of the library table and what their cells show. Each cell reads the content
 * from `row.original`. Width and visibility depend on the width of the page container: tags and
 * level drop out on narrower pages, while title, status and actions stay.
 */
import { Link } from '@tanstack/react-router';
import { type DataTableColumn, SortableColumnHeader, TableRowLink } from '@veltrana/design-system/data-table';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { TagList } from '@veltrana/design-system/tag-list';

import type { LibraryItem } from '@/lib/library/catalog';
import { getItemRoute } from '@/lib/library/libraryPaths';

import { BookmarkToggle } from './BookmarkToggle';
import { ContentKindChip } from './ContentKindChip';
import { LibraryRowActions } from './LibraryRowActions';
import { ProgressStatusBadge } from './ProgressStatusBadge';

/**
 * The ids are used elsewhere: `LibraryRows` leaves out "level" by its id, and the sort select
 * sends "title" and "status".
 */
export const LIBRARY_COLUMNS: DataTableColumn<LibraryItem>[] = [
  {
    id: 'title',
    header: ({ column }) => <SortableColumnHeader column={column} title="Titel" />,
    // The column takes all the width that is left. `max-w-0` keeps a long title from widening the
    // table, so it wraps and is clamped instead.
    cell: ({ row }) => <LibraryTitleCell item={row.original} />,
    meta: { className: 'w-full max-w-0 min-w-40' },
  },
  {
    id: 'level',
    header: 'Wissensstufe',
    // Contents without a level show a dash. Where no item has one, `LibraryRows` drops the column
    // altogether.
    cell: ({ row }) => <span className="text-foreground-secondary">{row.original.level ?? '–'}</span>,
    meta: { className: 'hidden min-w-47 whitespace-nowrap @page-xl/page:table-cell' },
  },
  {
    id: 'status',
    // In a narrow table the column is as wide as an icon, and the filters offer the order.
    header: ({ column }) => (
      <>
        <span className="@page-sm/page:hidden sr-only">Status</span>
        <span className="@page-sm/page:inline hidden">
          <SortableColumnHeader column={column} title="Status" />
        </span>
      </>
    ),
    cell: ({ row }) => <ProgressStatusBadge inTable status={row.original.status} />,
    meta: { className: '@max-page-sm/page:px-0 @page-sm/page:min-w-40' },
  },
  {
    id: 'tags',
    header: 'Tags',
    cell: ({ row }) => (row.original.tags.length > 0 ? <TagList tags={row.original.tags} /> : '–'),
    meta: { className: 'hidden text-muted-foreground @page-2xl/page:table-cell' },
  },
  {
    id: 'actions',
    // The column has no visible heading, but screen readers still get a name for it.
    header: () => <span className="sr-only">Aktionen</span>,
    cell: ({ row }) => (
      <div className="flex justify-end max-lg:gap-2">
        <BookmarkToggle item={row.original} />
        <LibraryRowActions item={row.original} />
      </div>
    ),
    meta: { className: '@max-page-sm/page:pl-1' },
  },
];

/**
 * Soft hyphens let long words break in the narrow column. The `aria-label` carries the title
 * without them, so they don't get into the name of the link. A title may take two lines on narrow
 * pages and one from `page-sm` up.
 */
function LibraryTitleCell({ item }: { item: LibraryItem }) {
  return (
    <div className="flex items-center gap-3">
      <ContentKindChip kind={item.kind} />
      <TableRowLink
        asChild
        className="@page-sm/page:line-clamp-1 my-2 line-clamp-2 font-medium wrap-anywhere hyphens-auto"
      >
        <Link {...getItemRoute(item)} aria-label={item.title}>
          {withSoftHyphens(item.title)}
        </Link>
      </TableRowLink>
    </div>
  );
}
