/*
 * Puts the privacy page at its address in the profile.
 */
import { createFileRoute } from '@tanstack/react-router';

import { PrivacyPage } from '@/components/account/profile/PrivacyPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/privacy')({
  component: PrivacyPage,
});
