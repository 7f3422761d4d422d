/*
 * Renders a titled section around one paged table of bookings, and builds the columns such tables
 * can share. The pages loaded so far are flattened into one list of rows for a single table
 * instance, which serves both the loading view and the loaded one. The list goes whole to Loaded,
 * which gets a view for loading, for failure and for content, and to the notice below the table.
 * The footer asks that same list for its next page, so new rows arrive through the query and not
 * through state kept here.
 */
import { Badge } from '@veltrana/design-system/badge';
import {
  DataTable,
  type DataTableColumn,
  DataTableMore,
  useDataTableInstance,
} from '@veltrana/design-system/data-table';
import type { Tone } from '@veltrana/design-system/tone';
import { formatCents, formatShortDate } from '@veltrana/shared/account/affiliateFormats';
import { type ReactNode, useMemo } from 'react';

import { NextPageError, type PagedList } from '@/components/page/ListEnd';
import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import type { Loadable } from '@/lib/api/loadable';

/** What commissions and payout requests have in common. */
type Booking = { id: number; createdAt: Date; amountCents: number; status: string };

type AffiliateTableProps<Row extends Booking> = {
  id: string;
  title: string;
  /** Beside the title. */
  actions?: ReactNode;
  columns: DataTableColumn<Row>[];
  empty: string;
  failure: string;
  /**
   * The whole query, not just its rows: the paging members drive the footer, and the loading state
   * decides which view shows.
   */
  list: PagedList & Loadable<{ pages: { items: Row[] }[] }>;
};

export function AffiliateTable<Row extends Booking>({
  id,
  title,
  actions,
  columns,
  empty,
  failure,
  list,
}: AffiliateTableProps<Row>) {
  const pages = list.data?.pages;
  // Memoised on the pages, so the array keeps its identity between renders until the query brings
  // other pages. Before the first answer it is empty; pages of 20 and 5 items give 25 rows in
  // loading order.
  const rows = useMemo(() => pages?.flatMap(({ items }) => items) ?? [], [pages]);
  const table = useDataTableInstance<Row>({
    columns,
    data: rows,
    // Rows are told apart by booking id instead of position, so an id must not occur twice in one
    // list.
    getRowId: (row) => String(row.id),
  });

  return (
    <section aria-labelledby={id}>
      <div className="mb-4 flex min-h-8 flex-wrap items-center justify-between gap-3">
        <h2 id={id} className="type-section-title">
          {title}
        </h2>
        {actions}
      </div>
      <div className="flex flex-col gap-4">
        <Loaded
          query={list}
          loading={<DataTable table={table} label={title} loading />}
          failure={(retry) => <PageError {...retry}>{failure}</PageError>}
        >
          {() => (
            <DataTable
              table={table}
              label={title}
              empty={empty}
              footer={
                list.hasNextPage && (
                  <DataTableMore loading={list.isFetchingNextPage} onClick={() => list.fetchNextPage()}>
                    Mehr anzeigen
                  </DataTableMore>
                )
              }
            />
          )}
        </Loaded>
        <NextPageError list={list} />
      </div>
    </section>
  );
}

type StatusLabels = Record<string, { label: string; tone: Tone }>;

/** Date, amount and status; a status from a newer platform shows under its own name. */
export function bookingColumns<Row extends Booking>(
  labels: StatusLabels,
  /** Below the status, where there is no room for a column. */
  readNotes?: (row: Row) => string | null,
): DataTableColumn<Row>[] {
  return [
    {
      id: 'date',
      header: 'Datum',
      cell: ({ row }) => formatShortDate(row.original.createdAt),
      meta: { className: 'tabular-nums' },
    },
    {
      id: 'amount',
      header: 'Betrag',
      cell: ({ row }) => formatCents(row.original.amountCents),
      meta: { className: 'text-right tabular-nums' },
    },
    {
      id: 'status',
      header: 'Status',
      cell: ({ row }) => {
        // Looking up an unlisted status gives undefined, which can't be destructured; the fallback
        // keeps the cell rendering, in the neutral tone.
        const { label, tone } = labels[row.original.status] ?? {
          label: row.original.status,
          tone: 'neutral',
        };
        // Undefined without readNotes, null when a row has nothing to say; both leave out the
        // paragraph and the padding. The padding applies only in a narrow page container, the same
        // width at which the note is visible.
        const notes = readNotes?.(row.original);
        return (
          <div className={notes ? '@max-page-sm/page:py-3' : undefined}>
            <Badge variant={tone}>{label}</Badge>
            {notes && <p className="@page-sm/page:hidden text-muted-foreground mt-1">{notes}</p>}
          </div>
        );
      },
    },
  ];
}
