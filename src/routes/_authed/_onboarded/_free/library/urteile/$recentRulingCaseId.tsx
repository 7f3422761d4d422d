/*
 * Loads a recent ruling and shows it in the library much as a case is shown. The ruling and two
 * kinds of progress are asked for at once, but only the ruling can make the loader fail. Leaving
 * resets the detail state in its store.
 */
import { createFileRoute, notFound } from '@tanstack/react-router';

import { DetailPageSkeleton } from '@/components/detail/DetailSkeletons';
import { RecentRulingCasePage } from '@/components/detail/RecentRulingCasePage';
import { IF_MISSING } from '@/lib/api';
import { casesQueries } from '@/lib/cases/queries';
import { libraryQueries } from '@/lib/library/queries';
import { resetContentDetailState } from '@/stores/caseDetail.store';
import { onEachLeave } from '@/utils/onEachLeave';

import { detailSearchSchema } from '../-detailSearchSchema';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/urteile/$recentRulingCaseId')({
  validateSearch: detailSearchSchema,
  ...onEachLeave(resetContentDetailState),
  // Another ruling mounts the page anew, so no component state carries over.
  remountDeps: ({ params }) => params,
  loader: async ({ context: { queryClient }, params: { recentRulingCaseId } }) => {
    // Only the first result is read: prefetchQuery fills the cache and resolves to nothing.
    const [ruling] = await Promise.all([
      queryClient.ensureQueryData(libraryQueries.ruling(recentRulingCaseId)),
      // With these the text is there at once, and with it the place where its reader was. The page tells if they fail.
      queryClient.prefetchQuery({ ...casesQueries.rulingProgress(recentRulingCaseId), ...IF_MISSING }),
      queryClient.prefetchQuery({
        ...casesQueries.gamesProgress({ queryType: 'byRecentRulingCaseId', recentRulingCaseId }),
        ...IF_MISSING,
      }),
    ]);
    // An empty answer is no error for the query, so the route itself has to turn it into "not
    // found".
    if (!ruling) throw notFound();
  },
  component: function Ruling() {
    const { 'referring-learning-path': referringLearningPath } = Route.useSearch();
    return <RecentRulingCasePage {...Route.useParams()} referringLearningPath={referringLearningPath} />;
  },
  pendingComponent: () => <DetailPageSkeleton kind="ruling" />,
});
