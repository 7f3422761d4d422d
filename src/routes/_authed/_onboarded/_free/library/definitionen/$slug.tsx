/*
 * Hands the slug of the address to the definition page, which gets no data loaded ahead here.
 */
import { createFileRoute } from '@tanstack/react-router';

import { DefinitionPage } from '@/components/library/DefinitionPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/definitionen/$slug')({
  component: function Definition() {
    return <DefinitionPage {...Route.useParams()} />;
  },
});
