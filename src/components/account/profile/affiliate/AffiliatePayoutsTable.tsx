/*
 * Lists the user's payout requests in the same table and with the same booking columns as the
 * commissions, followed by a column for notes. There is no filter here, so the component only
 * passes the query on.
 */
import { useInfiniteQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import type { DataTableColumn } from '@veltrana/design-system/data-table';
import type { Tone } from '@veltrana/design-system/tone';
import type { PayoutRequestStatus } from '@veltrana/shared/account/affiliate';

import { accountQueries } from '@/lib/account/queries';
import type { api } from '@/lib/api';

import { AffiliateTable, bookingColumns } from './AffiliateTable';

const PAYOUT_STATUS_LABELS: Record<PayoutRequestStatus, { label: string; tone: Tone }> = {
  pending: { label: 'Ausstehend', tone: 'apricot' },
  processed: { label: 'Verarbeitet', tone: 'clover' },
  rejected: { label: 'Abgelehnt', tone: 'scarlet' },
};

type AffiliatePayoutRequest = inferOutput<typeof api.affiliate.getMyPayoutRequests>['items'][number];

const columns: DataTableColumn<AffiliatePayoutRequest>[] = [
  ...bookingColumns<AffiliatePayoutRequest>(PAYOUT_STATUS_LABELS, ({ notes }) => notes),
  {
    id: 'notes',
    header: 'Notizen',
    // With || an empty note shows the dash as well, where ?? would leave the cell blank.
    cell: ({ row }) => row.original.notes || '–',
    meta: { className: 'hidden min-w-56 text-muted-foreground @page-sm/page:table-cell' },
  },
];

export function AffiliatePayoutsTable() {
  const payouts = useInfiniteQuery(accountQueries.payoutRequests());

  return (
    <AffiliateTable
      id="affiliate-payouts"
      title="Auszahlungshistorie"
      columns={columns}
      empty="Keine Auszahlungen vorhanden."
      failure="Die Auszahlungen konnten nicht geladen werden."
      list={payouts}
    />
  );
}
