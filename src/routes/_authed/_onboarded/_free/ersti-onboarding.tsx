import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/ersti-onboarding')({
  beforeLoad: () => {
    throw redirect({ to: '/guides/erstis' });
  },
});
