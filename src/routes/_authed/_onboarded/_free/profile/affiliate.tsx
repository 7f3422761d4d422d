import { createFileRoute, notFound } from '@tanstack/react-router';

import { AffiliatePage } from '@/components/account/profile/AffiliatePage';
import { isAffiliate } from '@/lib/account/isAffiliate';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/affiliate')({
  loader: async ({ context: { api, queryClient } }) => {
    const user = await queryClient.ensureQueryData(api.users.getUserDetails.queryOptions());
    if (!isAffiliate(user)) throw notFound();
  },
  component: AffiliatePage,
});
