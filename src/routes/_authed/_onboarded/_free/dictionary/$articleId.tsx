import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/dictionary/$articleId')({
  beforeLoad: ({ params }) => {
    throw redirect({ to: '/library/dictionary/$articleId', params, search: true });
  },
});
