import { createFileRoute, notFound } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/review')({
  beforeLoad: ({ location }) => {
    // The router takes a frame without a page for a page of its own, an empty one.
    if (/\/review\/?$/i.test(location.pathname)) throw notFound();
  },
});
