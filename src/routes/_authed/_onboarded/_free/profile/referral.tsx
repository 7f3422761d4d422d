/*
 * Puts the referral page at its address in the profile.
 */
import { createFileRoute } from '@tanstack/react-router';

import { ReferralPage } from '@/components/account/profile/ReferralPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/referral')({
  component: ReferralPage,
});
