/*
 * Puts the page for changing the email at its address in the profile.
 */
import { createFileRoute } from '@tanstack/react-router';

import { ChangeEmailPage } from '@/components/account/profile/ChangeEmailPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/change-email')({
  component: ChangeEmailPage,
});
