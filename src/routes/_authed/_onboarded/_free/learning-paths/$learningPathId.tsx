import { createFileRoute, notFound } from '@tanstack/react-router';
import { z } from 'zod';

import { LearningPathPage } from '@/components/learning-paths/LearningPathPage';
import { IF_MISSING } from '@/lib/api';
import { learningPathQueries } from '@/lib/learning-paths/queries';
import { libraryQueries } from '@/lib/library/queries';
import { LERNPLAN_SEARCH_SCHEMA } from '@/lib/planner/search';

export const Route = createFileRoute('/_authed/_onboarded/_free/learning-paths/$learningPathId')({
  validateSearch: z.object(LERNPLAN_SEARCH_SCHEMA),
  loader: async ({ context: { queryClient }, params: { learningPathId } }) => {
    const [path] = await Promise.all([
      queryClient.ensureQueryData(learningPathQueries.path(learningPathId)),
      // Without these a path looks as if nobody had begun it. The page does without those that fail.
      queryClient.prefetchQuery({ ...learningPathQueries.progress(), ...IF_MISSING }),
      queryClient.prefetchQuery({ ...libraryQueries.casesProgress(), ...IF_MISSING }),
      queryClient.prefetchQuery({ ...libraryQueries.rulingsProgress(), ...IF_MISSING }),
      queryClient.prefetchQuery({ ...libraryQueries.readArticles(), ...IF_MISSING }),
      queryClient.prefetchQuery({ ...libraryQueries.seenArticles(), ...IF_MISSING }),
    ]);
    if (!path) throw notFound();
  },
  component: function LearningPath() {
    return <LearningPathPage {...Route.useParams()} />;
  },
});
