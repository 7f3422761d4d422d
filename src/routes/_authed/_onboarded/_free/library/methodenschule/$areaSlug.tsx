/*
 * Hands the area's slug from the address to the page of that method area.
 */
import { createFileRoute } from '@tanstack/react-router';

import { MethodAreaPage } from '@/components/library/LibraryMethodSchoolPages';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/methodenschule/$areaSlug')({
  component: function MethodArea() {
    return <MethodAreaPage {...Route.useParams()} />;
  },
});
