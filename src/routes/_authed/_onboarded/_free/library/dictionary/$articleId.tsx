/*
 * Loads an article and shows it at its address in the library. The article itself must arrive,
 * while a failed answer on whether it was read doesn't stop the page. Entering and leaving also
 * tidy the layout and detail state in the stores.
 */
import { createFileRoute } from '@tanstack/react-router';

import { ArticlePage } from '@/components/detail/ArticlePage';
import { DetailPageSkeleton } from '@/components/detail/DetailSkeletons';
import { IF_MISSING } from '@/lib/api';
import { libraryQueries } from '@/lib/library/queries';
import { resetContentDetailState, useDetailLayoutStore } from '@/stores/caseDetail.store';
import { onEachLeave } from '@/utils/onEachLeave';

import { detailSearchSchema } from '../-detailSearchSchema';

/**
 * Kept by name because the onEnter below replaces the one that is spread into the route, and has
 * to call it itself.
 */
const leaving = onEachLeave(resetContentDetailState);

export const Route = createFileRoute('/_authed/_onboarded/_free/library/dictionary/$articleId')({
  validateSearch: detailSearchSchema,
  ...leaving,
  // Must stand after the spread, or the spread would overwrite it.
  onEnter: (match) => {
    leaving.onEnter(match);
    const { secondColumnContent, setSecondColumnContent } = useDetailLayoutStore.getState();
    if (secondColumnContent === 'facts') setSecondColumnContent('toc'); // only cases have facts
  },
  loader: async ({ context: { queryClient }, params: { articleId } }) => {
    await Promise.all([
      queryClient.ensureQueryData(libraryQueries.article(articleId)),
      // Without it a finished article looks begun at first.
      queryClient.prefetchQuery({ ...libraryQueries.articleHasRead(articleId), ...IF_MISSING }),
    ]);
  },
  // A change of articleId mounts the page anew.
  remountDeps: ({ params }) => params,
  component: function Article() {
    const { 'referring-learning-path': referringLearningPath } = Route.useSearch();
    return <ArticlePage {...Route.useParams()} referringLearningPath={referringLearningPath} />;
  },
  pendingComponent: () => <DetailPageSkeleton kind="article" />,
});
