/*
 * Leads this address to the library's overview of rulings.
 */
import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/recent-ruling-cases/')({
  beforeLoad: () => {
    throw redirect({ to: '/library/recht-aktuell' });
  },
});
