import { createFileRoute } from '@tanstack/react-router';

import { LernzielPage } from '@/components/planner/LernzielPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/ziele/$lernzielId/')({
  component: function LernzielRoute() {
    const { lernzielId } = Route.useParams();
    return <LernzielPage key={lernzielId} lernzielId={lernzielId} />;
  },
});
