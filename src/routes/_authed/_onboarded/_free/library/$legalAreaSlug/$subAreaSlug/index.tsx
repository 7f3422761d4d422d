import { createFileRoute } from '@tanstack/react-router';

import { SubAreaPage } from '@/components/library/LibraryAreaPages';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/$legalAreaSlug/$subAreaSlug/')({
  component: function SubArea() {
    return <SubAreaPage {...Route.useParams()} />;
  },
});
