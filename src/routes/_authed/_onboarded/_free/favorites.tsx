import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/favorites')({
  beforeLoad: () => {
    throw redirect({ to: '/library/favorites' });
  },
});
