import { AFFILIATE_PAGE_SIZE, type CommissionStatus } from '@/lib/account/affiliate';
import { api } from '@/lib/api';

const limit = AFFILIATE_PAGE_SIZE;

/** The newest first, page by page; of every status, or of one. */
export function commissionsQuery(status?: CommissionStatus) {
  return api.affiliate.getMyCommissions.infiniteQueryOptions(
    { limit, ...(status && { status }) },
    { getNextPageParam: (page) => page.nextCursor },
  );
}

export const payoutRequestsQuery = api.affiliate.getMyPayoutRequests.infiniteQueryOptions(
  { limit },
  { getNextPageParam: (page) => page.nextCursor },
);
