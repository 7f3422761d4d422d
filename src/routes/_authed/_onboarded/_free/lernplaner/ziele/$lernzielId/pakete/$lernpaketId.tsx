import { createFileRoute } from '@tanstack/react-router';

import { LernpaketPage } from '@/components/planner/LernpaketPage';

export const Route = createFileRoute(
  '/_authed/_onboarded/_free/lernplaner/ziele/$lernzielId/pakete/$lernpaketId',
)({
  component: function LernpaketRoute() {
    const params = Route.useParams();
    return <LernpaketPage key={`${params.lernzielId}/${params.lernpaketId}`} {...params} />;
  },
});
