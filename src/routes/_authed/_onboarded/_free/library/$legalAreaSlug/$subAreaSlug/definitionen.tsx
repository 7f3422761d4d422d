import { createFileRoute } from '@tanstack/react-router';

import { LibraryDefinitionsPage } from '@/components/library/LibraryDefinitionsPage';

export const Route = createFileRoute(
  '/_authed/_onboarded/_free/library/$legalAreaSlug/$subAreaSlug/definitionen',
)({
  component: function Definitions() {
    return <LibraryDefinitionsPage {...Route.useParams()} />;
  },
});
