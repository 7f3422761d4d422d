/*
 * Puts the profile's own history page at its address, apart from the library's.
 */
import { createFileRoute } from '@tanstack/react-router';

import { ProfileHistoryPage } from '@/components/account/profile/ProfileHistoryPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/history')({
  component: ProfileHistoryPage,
});
