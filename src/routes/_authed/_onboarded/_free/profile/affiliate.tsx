/*
 * Shows the affiliate page to affiliates only.
 */
import { createFileRoute, notFound } from '@tanstack/react-router';

import { AffiliatePage } from '@/components/account/profile/AffiliatePage';
import { isAffiliate } from '@/lib/account/isAffiliate';
import { accountQueries } from '@/lib/account/queries';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/affiliate')({
  loader: async ({ context: { queryClient } }) => {
    // Details already in the cache are used without waiting; a failed request rejects the loader
    // instead of counting as "no affiliate".
    const user = await queryClient.ensureQueryData(accountQueries.userDetails());
    if (!isAffiliate(user)) throw notFound();
  },
  component: AffiliatePage,
});
