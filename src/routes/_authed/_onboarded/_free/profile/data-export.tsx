/*
 * Puts the page for the data export at its address in the profile.
 */
import { createFileRoute } from '@tanstack/react-router';

import { DataExportPage } from '@/components/account/profile/DataExportPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/data-export')({
  component: DataExportPage,
});
