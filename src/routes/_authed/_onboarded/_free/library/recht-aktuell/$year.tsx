/*
 * Hands the year from the address, still a string, to the page of that year's rulings.
 */
import { createFileRoute } from '@tanstack/react-router';

import { RulingYearPage } from '@/components/library/LibraryRulingsPages';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/recht-aktuell/$year')({
  component: function RulingYear() {
    return <RulingYearPage {...Route.useParams()} />;
  },
});
