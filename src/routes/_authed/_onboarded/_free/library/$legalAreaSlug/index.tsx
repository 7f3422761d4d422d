import { createFileRoute } from '@tanstack/react-router';

import { LegalAreaPage } from '@/components/library/LibraryAreaPages';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/$legalAreaSlug/')({
  component: function LegalArea() {
    return <LegalAreaPage {...Route.useParams()} />;
  },
});
