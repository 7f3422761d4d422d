/*
 * Loads the introductory case and shows it outside the signed-in routes, so their guards don't
 * run. The detail state is reset on leaving.
 */
import { createFileRoute } from '@tanstack/react-router';

import { IntroCasePage } from '@/components/cases/IntroCasePage';
import { IntroCaseRouteError } from '@/components/cases/IntroCaseRouteError';
import { IntroCaseSkeleton } from '@/components/detail/DetailSkeletons';
import { casesQueries } from '@/lib/cases/queries';
import { resetContentDetailState } from '@/stores/caseDetail.store';

export const Route = createFileRoute('/demo/einfuehrungsfall')({
  onLeave: resetContentDetailState,
  // A case in the cache is used as it is; a failed request shows the route's error component.
  loader: ({ context: { queryClient } }) => queryClient.ensureQueryData(casesQueries.introCase()),
  component: IntroCasePage,
  pendingComponent: IntroCaseSkeleton,
  errorComponent: IntroCaseRouteError,
});
