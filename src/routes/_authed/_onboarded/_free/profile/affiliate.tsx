import { createFileRoute, notFound } from '@tanstack/react-router';

import { AffiliatePage } from '@/components/account/profile/AffiliatePage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/affiliate')({
  loader: async ({ context: { api, queryClient } }) => {
    const { roles } = await queryClient.ensureQueryData(api.users.getUserDetails.queryOptions());
    if (!roles.some(({ identifier }) => identifier === 'affiliate')) throw notFound();
  },
  component: AffiliatePage,
});
