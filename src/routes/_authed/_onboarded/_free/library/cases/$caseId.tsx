/*
 * Loads a case and shows it at its address in the library. The loader asks for the case and for
 * two kinds of progress at once, and the page reads its parameters and the referring learning path
 * from the route. Leaving resets the detail state, which lives in a store and would otherwise
 * outlast the page.
 */
import { createFileRoute } from '@tanstack/react-router';

import { CasePage } from '@/components/cases/CasePage';
import { DetailPageSkeleton } from '@/components/detail/DetailSkeletons';
import { IF_MISSING } from '@/lib/api';
import { casesQueries } from '@/lib/cases/queries';
import { resetContentDetailState } from '@/stores/caseDetail.store';
import { onEachLeave } from '@/utils/onEachLeave';

import { detailSearchSchema } from '../-detailSearchSchema';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/cases/$caseId')({
  validateSearch: detailSearchSchema,
  ...onEachLeave(resetContentDetailState),
  // Going from one case to another mounts the page anew, so no component state carries over.
  remountDeps: ({ params }) => params,
  // Only the case can make this fail: ensureQueryData rejects, while prefetchQuery swallows its
  // error.
  loader: ({ context: { queryClient }, params: { caseId } }) =>
    Promise.all([
      queryClient.ensureQueryData(casesQueries.case(caseId)),
      // With these the text is there at once, and with it the place where its reader was. The page tells if they fail.
      queryClient.prefetchQuery({ ...casesQueries.progress(caseId), ...IF_MISSING }),
      queryClient.prefetchQuery({
        ...casesQueries.gamesProgress({ queryType: 'byCaseId', caseId }),
        ...IF_MISSING,
      }),
    ]),
  component: function CaseOfLibrary() {
    const { 'referring-learning-path': referringLearningPath } = Route.useSearch();
    return <CasePage {...Route.useParams()} referringLearningPath={referringLearningPath} />;
  },
  pendingComponent: () => <DetailPageSkeleton kind="case" />,
});
