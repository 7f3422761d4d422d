import { createFileRoute, redirect } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/trash-bin')({
  beforeLoad: ({ location }) => {
    if (location.pathname === '/flashcards/trash-bin') throw redirect({ to: '/flashcards/trash-bin/cards' });
  },
});
