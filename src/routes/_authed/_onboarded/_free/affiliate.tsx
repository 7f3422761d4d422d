import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/affiliate')({
  beforeLoad: () => {
    throw redirect({ to: '/profile/affiliate' });
  },
});
