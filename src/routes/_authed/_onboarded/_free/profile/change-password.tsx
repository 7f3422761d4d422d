/*
 * Puts the page for changing the password at its address in the profile.
 */
import { createFileRoute } from '@tanstack/react-router';

import { ChangePasswordPage } from '@/components/account/profile/ChangePasswordPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/change-password')({
  component: ChangePasswordPage,
});
