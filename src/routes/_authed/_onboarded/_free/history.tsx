import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/history')({
  beforeLoad: () => {
    throw redirect({ to: '/profile/history' });
  },
});
