import type { inferOutput } from '@trpc/tanstack-react-query';
import { AFFILIATE_PAGE_SIZE, type CommissionStatus } from '@veltrana/shared/account/affiliate';

import { api, CHANGES_ELSEWHERE } from '@/lib/api';

export type UserDetails = inferOutput<typeof api.users.getUserDetails>;

const affiliatePages = {
  getNextPageParam: (page: { nextCursor?: number | null }) => page.nextCursor,
  ...CHANGES_ELSEWHERE,
};

export const accountQueries = {
  userDetails: () => api.users.getUserDetails.queryOptions(undefined, CHANGES_ELSEWHERE),
  passwordLoginStatus: () => api.authentication.getPasswordLoginStatus.queryOptions(),
  ownReferralCode: () => api.referral.getOwnReferralCode.queryOptions(),
  ownReferrer: () => api.referral.getOwnReferrer.queryOptions(),

  affiliateDashboard: () => api.affiliate.getMyDashboard.queryOptions(undefined, CHANGES_ELSEWHERE),
  /** The newest first; of every status, or of one. */
  commissions: (status?: CommissionStatus) =>
    api.affiliate.getMyCommissions.infiniteQueryOptions(
      { limit: AFFILIATE_PAGE_SIZE, ...(status && { status }) },
      affiliatePages,
    ),
  payoutRequests: () =>
    api.affiliate.getMyPayoutRequests.infiniteQueryOptions({ limit: AFFILIATE_PAGE_SIZE }, affiliatePages),

  demoSeedStatus: () => api.demoSeed.status.queryOptions(),
};
