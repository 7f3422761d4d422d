import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/cases/$caseId')({
  beforeLoad: ({ params }) => {
    throw redirect({ to: '/library/cases/$caseId', params, search: true });
  },
});
