/*
 * Leads this address to the same ruling in the library, with its search kept.
 */
import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/recent-ruling-cases/$recentRulingCaseId')({
  beforeLoad: ({ params }) => {
    throw redirect({ to: '/library/urteile/$recentRulingCaseId', params, search: true });
  },
});
