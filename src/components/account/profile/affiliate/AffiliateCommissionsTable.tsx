/*
 * Lists the user's commissions with a select that narrows them to one status. The chosen filter
 * goes into the query options, and the result is handed as a whole to AffiliateTable, which shares
 * its booking columns with the payout history.
 */
import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import type { Tone } from '@veltrana/design-system/tone';
import type { CommissionStatus } from '@veltrana/shared/account/affiliate';
import { useState } from 'react';

import { accountQueries } from '@/lib/account/queries';
import type { api } from '@/lib/api';

import { AffiliateTable, bookingColumns } from './AffiliateTable';

const COMMISSION_STATUS_LABELS: Record<CommissionStatus, { label: string; tone: Tone }> = {
  available: { label: 'Verfügbar', tone: 'clover' },
  held: { label: 'Ausstehend', tone: 'apricot' },
  paid_out: { label: 'Ausgezahlt', tone: 'neutral' },
  pending: { label: 'Offen', tone: 'slate' },
  reversed: { label: 'Storniert', tone: 'scarlet' },
};

/**
 * The statuses on offer as a filter, in the order of the menu; 'pending' has a label but is not
 * among them. Both the Filter type and the options derive from this list, so a new entry here is
 * enough to extend them.
 */
const FILTERS = ['held', 'available', 'paid_out', 'reversed'] as const;
type Filter = 'all' | (typeof FILTERS)[number];
const FILTER_OPTIONS = [
  { value: 'all', label: 'Alle' },
  ...FILTERS.map((status) => ({ value: status, label: COMMISSION_STATUS_LABELS[status].label })),
];

type AffiliateCommission = inferOutput<typeof api.affiliate.getMyCommissions>['items'][number];

/**
 * Built once outside the component, so the columns keep the same identity across renders.
 */
const columns = bookingColumns<AffiliateCommission>(COMMISSION_STATUS_LABELS);

export function AffiliateCommissionsTable() {
  const [filter, setFilter] = useState<Filter>('all');
  // 'all' is not a status, so it becomes undefined in the query options. keepPreviousData leaves
  // the old rows in place until those for the new filter arrive, which means that for a moment the
  // select is ahead of the table.
  const commissions = useInfiniteQuery({
    ...accountQueries.commissions(filter === 'all' ? undefined : filter),
    placeholderData: keepPreviousData,
  });

  return (
    <AffiliateTable
      id="affiliate-commissions"
      title="Provisionen"
      columns={columns}
      empty="Keine Provisionen vorhanden."
      failure="Die Provisionen konnten nicht geladen werden."
      list={commissions}
      actions={
        <Select value={filter} onValueChange={(value) => setFilter(value as Filter)}>
          <SelectTrigger variant="inline" aria-label="Status filtern" className="-mr-3">
            <span className="text-muted-foreground font-normal">Status:</span>
            <SelectValue />
          </SelectTrigger>
          <SelectOptions align="end" options={FILTER_OPTIONS} />
        </Select>
      }
    />
  );
}
