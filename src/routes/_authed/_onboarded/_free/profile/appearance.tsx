/*
 * Puts the page for the appearance settings at its address in the profile.
 */
import { createFileRoute } from '@tanstack/react-router';

import { AppearancePage } from '@/components/account/profile/AppearancePage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/appearance')({
  component: AppearancePage,
});
