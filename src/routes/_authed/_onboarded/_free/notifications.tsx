/*
 * Puts the notifications page at its address, without a loader of its own.
 */
import { createFileRoute } from '@tanstack/react-router';

import { NotificationsPage } from '@/components/notifications/NotificationsPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/notifications')({
  component: NotificationsPage,
});
